using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A small field on a screen, where a knight shows on his like what he can do. It is a battle of its own, by the rules of
/// all others, which nobody counts and nobody loses.
/// </summary>
public sealed class SkillStage : Component, IBattlefield
{
    /// <summary>From the middle, so that both are seen whole.</summary>
    const float Nearest = 65, Farthest = 150;

    /// <summary>Of those who fly: lower than elsewhere, or their leaps would end above the picture.</summary>
    const float FlightHeight = 75;

    readonly List<K75Character> mine = [], theirs = [];
    K75EntityManager? battle;
    K75SkillType skill;

    /// <summary>Set by the layout: cuts in as on the road.</summary>
    public SkillEventManager? CutIns { get; set; }

    public Node WeaponLayer => Node;

    /// <summary>Puts up the knight, and somebody who looks like him.</summary>
    public void SetData(BS_BASE_CHARACTER row, K75SkillType skill)
    {
        Clear();
        this.skill = skill;
        battle = new() { Events = new(), Field = this };
        var (knight, target) = (Put(row, isMine: true), Put(row, isMine: false));
        // As far apart as they would fight. Who can't strike upwards has them come down to him.
        var reach = knight.AttackDistance * Math.Max(1, knight.GetSkill(skill).SkillRange);
        var way = Math.Clamp((reach + knight.GetBodySize().X) / 2, Nearest, Farthest);
        var height = knight.isAirEntity() ? FlightHeight : 0;
        knight.SetPosition(new(-way, height));
        target.SetPosition(new(way, K75BattleLogic.Reaches(knight, target, skill) ? height : 0));
    }

    public void Perform()
    {
        if (mine is [{ FSM: Actor knight }]) knight.Perform(skill, theirs[0]);
    }

    public void SetAlpha(float alpha)
    {
        foreach (var fighter in mine.Concat(theirs)) fighter.SetAlpha(alpha);
    }

    public void Clear()
    {
        battle?.ReleaseAll();
        battle = null;
        mine.Clear();
        theirs.Clear();
    }

    protected override void OnFrame() => battle?.UpdateFrame(Host.Clock.Delta, GameSpeedType.X1, 1);
    protected override void OnDisabled() => Clear();

    K75Character Put(BS_BASE_CHARACTER row, bool isMine)
    {
        var data = new K75CharacterData { goldLv = 1, promotionLv = 1 };
        data.SetForm(row);
        data.mainStat.totalHp *= 1e6; // nobody falls
        data.mainStat.totalAvoidRatio = -1; // or dodges what is to be seen
        var fighter = battle!.CreateCharacter(new Actor(), data, Vec3.Zero, leftToRight: isMine, Node);
        fighter.CharAttr.myChar = isMine;
        if (fighter.Spine?.GetSkeletonAnimation() is { } figure) figure.HasShadow = !fighter.isAirEntity();
        fighter.SortingOrder = GameRenderLayer.K75CharLOrder + (isMine ? GameRenderLayer.K75CharGapLOrder : 0);
        fighter.Spawn(data.mainStat.totalHp);
        fighter.FSM.ChangeState(K75EntityState.Idle);
        (isMine ? mine : theirs).Add(fighter);
        return fighter;
    }

    /// <summary>All between this popup and the next one above it, which are ten apart.</summary>
    int IBattlefield.OrderOf(int sortingOrder) => Node.GetAbove<UIPanel>()!.SortingOrder + sortingOrder switch
    {
        < GameRenderLayer.K75CharLOrder => 1,
        GameRenderLayer.K75CharLOrder => 2,
        < GameRenderLayer.K75CharLOrder + GameRenderLayer.K75CharGapLOrder => 3,
        GameRenderLayer.K75CharLOrder + GameRenderLayer.K75CharGapLOrder => 4,
        < GameRenderLayer.K75MBUILOrder => 5,
        _ => 6,
    };

    Vec3 IBattlefield.GetBattleCenterPos() => Vec3.Zero;
    bool IBattlefield.isPtInCameraArea(K75Entity entity) => true;
    List<K75Character> IBattlefield.GetMyTeam(K75Character of) => of.CharAttr.myChar ? mine : theirs;
    List<K75Character> IBattlefield.GetEnemies(K75Character of) => of.CharAttr.myChar ? theirs : mine;
    void IBattlefield.OnSkill(K75Character by) => CutIns?.OnEvent(SkillEventManager.EventType.Skill, by.CharAttr.charData.tableIndex);

    /// <summary>Does what he is told, and what befalls him.</summary>
    sealed class Actor : K75CharacterFSM
    {
        internal override float Altitude => Entity.GetPosition().Y;

        public void Perform(K75SkillType skill, K75Character at)
        {
            (Enemy, UseSkillType) = (at, skill);
            ChangeState(skill == K75SkillType.Normal ? K75EntityState.Attack : K75EntityState.Skill);
        }

        /// <summary>Reels, unless something holds him already.</summary>
        internal override void ActionDamageNotify(K75EntityDamageStuff? attack)
        {
            base.ActionDamageNotify(attack);
            if (State is K75EntityState.Idle or K75EntityState.AttackWait) ChangeAnim("hit", false);
        }
    }
}
