using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The battle for a floor of the tower: all monsters of its room, within a minute. The destruction god looks on, and casts as
/// they fall. Whoever can't reach the last of them has lost before the minute is over.
/// </summary>
public sealed class DGodScene : ArenaScene
{
    const float FollowSpeed = 50;

    public DGodScene() => (Party, Monsters) = (new(this), new(this));

    /// <summary>None before it first opens.</summary>
    public static DGodScene? Instant => Host.IsRunning ? Host.Current.FindSingle<DGodScene>() : null;

    public override DGodK75CharManager Party { get; }
    public override DGodMonsterManager Monsters { get; }

    internal override bool IsOpen => true;
    internal override K75CharacterData? GodData => Tower.CurrGodCharData;
    internal override GodSkills GodSkills => Tower.GodSkills;
    protected override K75BattleType Kind => K75BattleType.DGodBattle;

    /// <summary>A minute is a minute, however fast the player goes on the road.</summary>
    protected override float Speed => K75PAM.Instant.MBDefaultSpeedWeight;

    public override float GetResetBattleTime() =>
        UsualSeconds + Math.Max(0, (float)K75SysEffectManager.Instant.HeroTotalSysFinal[K75SysEffectFinalType.DGod].GetFinalIncreaseOnlyValue(SysEffectType.INCREASE_DGOD_TIME));

    public override void Exit()
    {
        if (SceneState == ArenaState.None) return;
        K75UIActionManager.Instant.dgod_battle_exit.Call(this);
        base.Exit();
    }

    public override void OnUIForceBattleGiveUp() => Finish(ArenaResult.Lose, isTold: false);

    internal override void OnGod(bool isHere) => Tower.ProcGodTransformation(isHere);
    protected override void UseGodSpecialSkill(int index) => Tower.UseGodSpecialSkill(index);

    protected override void OnStartUI()
    {
        Host.SetSingle(this);
        Backdrop!.Scenery = "temple"; // while the party is on its way the place shows already
        Events.Add(K75UIActionManager.Instant.die_action, OnDeath);
    }

    protected override void OnDestroyUI()
    {
        if (Instant == this) Host.SetSingle<DGodScene>(null);
    }

    protected override void Prepare()
    {
        K75UIActionManager.Instant.dgod_battle_enter.Call(this);
        Characters.SetDGodPartyList();
        Tower.AssignGodSkill();
        Monsters.Fill(Tower);
    }

    protected override void UpdateBattle(float seconds)
    {
        Tower.UpdateGodData(seconds);
        if (Monsters.IsAirOnly && Party.IsMeleeOnly) NoTargetNotify.Start();
    }

    protected override void Conclude(ArenaResult result)
    {
        if (result == ArenaResult.Win) Tower.ResultTimeSaveKillPoint(CurrentBattleTime);
    }

    protected override float NextView(float elapsed) => Math.Max(0, ViewX + Math.Clamp(Party.CentreX - ViewX, -FollowSpeed * elapsed, FollowSpeed * elapsed));

    void OnDeath(K75Entity fallen)
    {
        // What was under way may still fell some of them after the end, when the points are reported.
        if (SceneState == ArenaState.Battle && fallen is K75Character { CharAttr: { myChar: false, monsterGrade: var grade } }) Tower.AddKillPoint(grade);
    }
}
