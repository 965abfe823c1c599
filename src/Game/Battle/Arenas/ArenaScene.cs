using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How far a battle in an arena has come. First those are there who live there, then the party comes.</summary>
public enum ArenaState { None, Create, SpawnWait, MyCharSpawn, BattleWait, Battle, BattleFinish }

public enum ArenaResult { None, TimeOut, Lose, Win }

/// <summary>
/// A battle against the clock on a field of its own, while the road waits: the party and a god against all who live there.
/// The tower and the raids of guilds are such arenas. Screens begin and end it, and hear from it how it goes.
/// </summary>
public abstract partial class ArenaScene : UI_MonoBase, IBattlefield
{
    const float CreateSeconds = 0.05f, WaitSeconds = 0.5f;

    protected const float UsualSeconds = 60;

    // Bound by name from the layout. The root is what moves as the party goes on.
    public Node? objRoot, objCharLayer, objWeaponLayer;
    public Backdrop? Backdrop;

    readonly ElapsedTimer stateTimer = new();

    public ArenaState SceneState { get; private set; }
    public ArenaResult BattleResult { get; private set; }

    /// <summary>Seconds that are left. They pass at the pace of the battle, and while it is fought only.</summary>
    public float CurrentBattleTime { get; private set; } = UsualSeconds;

    public bool gamePause { get; private set; }

    public readonly Handlers<ArenaState> changeSceneState = new();

    /// <summary>The battle is decided. Told once, and not to whoever gives up.</summary>
    public readonly Handlers<ArenaResult> BattleResultNotice = new();

    /// <summary>Nobody who is left can be struck. Raids never say so.</summary>
    public ArenaCountdown NoTargetNotify { get; } = new();

    public abstract ArenaParty Party { get; }
    public abstract ArenaSide Monsters { get; }

    /// <summary>Seconds that a battle lasts at most.</summary>
    public virtual float GetResetBattleTime() => UsualSeconds;

    protected abstract K75BattleType Kind { get; }

    /// <summary>How much faster than the clock it goes.</summary>
    protected abstract float Speed { get; }

    /// <summary>How often everybody walks his usual way.</summary>
    internal virtual float Pace => 1;

    /// <summary>Whether the ground is open, so that fighters also walk up and down, and not along rows.</summary>
    internal virtual bool IsOpen => false;

    /// <summary>The god whom the player has chosen for it; none if he has no such god.</summary>
    internal abstract K75CharacterData? GodData { get; }

    internal abstract GodSkills GodSkills { get; }

    protected static K75EntityManager Entities => K75EntityManager.Instant;

    internal ArenaSide SideOf(K75Character fighter) => fighter.CharAttr.myChar ? Party : Monsters;
    internal ArenaSide Against(K75Character fighter) => fighter.CharAttr.myChar ? Monsters : Party;

    /// <summary>Begins a battle, in place of one that may still be there.</summary>
    public void Enter()
    {
        Exit();
        Journey.BattleType = Kind;
        Entities.Field = this;
        Prepare();
        Characters.UpdateActivePartyStats();
        NoTargetNotify.Reset();
        (BattleResult, gamePause, CurrentBattleTime) = (ArenaResult.None, false, GetResetBattleTime());
        ShowFrom(0);
        ChangeSceneState(ArenaState.Create);
    }

    /// <summary>Clears the field, for another battle here or elsewhere.</summary>
    public virtual void Exit()
    {
        if (SceneState == ArenaState.None) return;
        CutIns.OrNone()?.Clear();
        Party.Clear();
        Monsters.Clear();
        Entities.ReleaseAllBattleChange();
        if (Entities.Field == this) Entities.Field = null;
        Journey.DGodForceDisableGod();
        ChangeSceneState(ArenaState.None);
    }

    public void Retry() => Enter();

    public void GamePause(bool enable) => gamePause = enable;

    /// <summary>The player doesn't want to go on.</summary>
    public abstract void OnUIForceBattleGiveUp();

    /// <summary>The player asks for one of his god's skills; answers whether it will come.</summary>
    public bool OnUIGodSpecialSkillCkick(int skillIndex) => Party.God?.FSM.OnUIGodSpecialSkillCkick(skillIndex) == true;

    /// <summary>Whether a skill that he has asked for is still to come.</summary>
    public bool IsGodSkillAsked(int skillIndex) => Party.God?.FSM.IsAsked(skillIndex) == true;

    /// <summary>The god has come, or is gone.</summary>
    internal abstract void OnGod(bool isHere);

    protected abstract void UseGodSpecialSkill(int index);

    /// <summary>Chooses who fights, and what happens before the first of them comes.</summary>
    protected abstract void Prepare();

    /// <summary>One frame of the fight itself, while it is undecided.</summary>
    /// <param name="seconds">By the clock. What rests or is reported by them comes no sooner because the battle is fast.</param>
    protected virtual void UpdateBattle(float seconds) { }

    /// <summary>The battle is decided by itself.</summary>
    protected virtual void Conclude(ArenaResult result) { }

    /// <summary>Ends the fight. All stand still until the screen leads elsewhere.</summary>
    protected void Finish(ArenaResult result, bool isTold = true)
    {
        if (SceneState is ArenaState.None or ArenaState.BattleFinish) return;
        BattleResult = result;
        ChangeSceneState(ArenaState.BattleFinish);
        if (isTold) BattleResultNotice.Call(this, result);
    }

    protected override void OnDisableUI() => Exit();

    protected override void OnFrame()
    {
        if (SceneState == ArenaState.None) return;
        var speed = Speed;
        var elapsed = gamePause ? 0 : Host.Clock.Delta * speed;
        UpdateState(elapsed);
        Entities.UpdateFrame(elapsed, GameSpeedType.X1, speed);
        if (elapsed == 0) return;
        Party.UpdateFrame(elapsed);
        Monsters.UpdateFrame(elapsed);
        K75BattleLogic.SortHeight(characters);
        if (SceneState == ArenaState.Battle) ShowFrom(NextView(elapsed));
    }

    void UpdateState(float elapsed)
    {
        stateTimer.UpdateFrame(elapsed);
        switch (SceneState)
        {
            case ArenaState.Create when stateTimer.isFinish:
                ChangeSceneState(ArenaState.SpawnWait);
                break;
            case ArenaState.SpawnWait when Monsters.ActiveCharacters.Count > 0:
                ChangeSceneState(ArenaState.MyCharSpawn);
                break;
            // The tables lack them. Nobody is to wait for what never comes, nor to lose his ticket without a word.
            case ArenaState.SpawnWait:
                Conclude(ArenaResult.Lose);
                Finish(ArenaResult.Lose);
                break;
            case ArenaState.MyCharSpawn when stateTimer.isFinish:
                ChangeSceneState(ArenaState.BattleWait);
                break;
            case ArenaState.BattleWait when stateTimer.isFinish:
                ChangeSceneState(ArenaState.Battle);
                break;
            case ArenaState.Battle when elapsed > 0:
                CurrentBattleTime = Math.Max(0, CurrentBattleTime - elapsed);
                UpdateBattle(Host.Clock.Delta);
                if (NoTargetNotify.Advance(elapsed)) Finish(ArenaResult.Lose);
                if (SceneState == ArenaState.Battle && Judge() is not ArenaResult.None and var result)
                {
                    Conclude(result);
                    Finish(result);
                }
                break;
        }
    }

    /// <summary>Whoever is late has lost, even if he wins in that moment.</summary>
    ArenaResult Judge() => CurrentBattleTime <= 0 ? ArenaResult.TimeOut
        : Monsters.IsDiedOut ? ArenaResult.Win
        : Party.IsDiedOut ? ArenaResult.Lose
        : ArenaResult.None;

    void ChangeSceneState(ArenaState next)
    {
        stateTimer.StartTimer(next == ArenaState.Create ? CreateSeconds : WaitSeconds);
        Party.OnState(next);
        Monsters.OnState(next);
        SceneState = next;
        changeSceneState.Call(this, next);
    }
}
