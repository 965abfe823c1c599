using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The battle against the boss of the guild's raid. Few bring him down in a minute: what counts is the damage, which wears
/// him down for the whole guild.
/// </summary>
public sealed class RaidScene : ArenaScene, IBattlefield
{
    const float BossFromRightEdge = 225, SecondsToBoss = 1.5f;

    /// <summary>Where the bosses live, by rarity.</summary>
    static readonly string[] sceneries = ["ember", "shore", "cavern"];

    public RaidScene() => (Party, Monsters) = (new(this), new(this));

    /// <summary>None before it first opens.</summary>
    public static RaidScene? Instant => Host.IsRunning ? Host.Current.FindSingle<RaidScene>() : null;

    public override RaidK75CharManager Party { get; }
    public override RaidMonsterManager Monsters { get; }

    internal override float Pace => K75PAM.Instant.RaidMoveWeightScale;
    internal override K75CharacterData? GodData => Raids.CurrGodCharData;
    internal override GodSkills GodSkills => Raids.GodSkills;
    protected override K75BattleType Kind => K75BattleType.RaidBattle;
    protected override float Speed => Journey.GetFinalGameSpeedDefaultWeightValue();

    public override float GetResetBattleTime() => Raids.BattleTime;

    public override void Exit()
    {
        if (SceneState == ArenaState.None) return;
        K75UIActionManager.Instant.raid_battle_exit.Call(this);
        base.Exit();
    }

    /// <summary>The battle goes on until the server has heard of it.</summary>
    public override void OnUIForceBattleGiveUp() => Raids.EndBattle();

    void IBattlefield.CreateSummonPet(double value, float lifeTime) => Monsters.CreateSummonPet((int)value);

    internal override void OnGod(bool isHere) => Raids.ProcGodTransformation(isHere);
    protected override void UseGodSpecialSkill(int index) => Raids.UseGodSpecialSkill(index);

    protected override void OnStartUI()
    {
        Host.SetSingle(this);
        Events.Add(ReferenceManager.Instant.RaidEnd, isWon =>
        {
            // Others may have struck the last blow.
            if (isWon) Monsters.FallDown();
            Finish(isWon ? ArenaResult.Win : ArenaResult.Lose);
        });
        Events.Add(Host.PauseChanged, isPaused =>
        {
            if (isPaused) Pause();
        });
        Events.Add(Host.Woken, Pause);
    }

    void Pause()
    {
        if (SceneState != ArenaState.None) ReferenceManager.Instant.RaidBackButtonPause.Call(this);
    }

    protected override void OnEnableUI() => Backdrop!.Scenery = sceneries[(int)Raids.CurrentActiveRaidTypeIndex];

    protected override void OnDestroyUI()
    {
        if (Instant == this) Host.SetSingle<RaidScene>(null);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (SceneState != ArenaState.None) Monsters.Wait(Host.Clock.Delta);
    }

    protected override void Prepare()
    {
        K75UIActionManager.Instant.raid_battle_enter.Call(this);
        Raids.AllocateKnights();
        Raids.AssignGodSkill();
    }

    protected override void UpdateBattle(float seconds) => Raids.UpdateBattle(seconds);

    protected override void Conclude(ArenaResult result)
    {
        if (result == ArenaResult.TimeOut) ReferenceManager.Instant.RaidBattleTimeOut.Call(this);
        Raids.EndBattle(hasFallen: result == ArenaResult.Win);
    }

    /// <summary>Runs after the first of the party, the faster the faster he is, until the boss comes into sight.</summary>
    protected override float NextView(float elapsed)
    {
        var (to, seconds) = (Party.FarCharPosX, Math.Clamp(1.2f - 0.2f * Party.CharFastSpeed, 0.2f, 1));
        if (Monsters.Boss is { } boss && boss.GetPosition().X - boss.GetBodySize().X / 2 < ViewX + HalfView)
            (to, seconds) = (boss.GetPosition().X + K75PAM.Instant.RaidBossCameraOffsetX + BossFromRightEdge - HalfView, SecondsToBoss);
        return Math.Max(0, float.Lerp(ViewX, to, Math.Min(1, elapsed / seconds)));
    }
}
