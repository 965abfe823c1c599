using Hourgate.Engine;

namespace Hourgate.Game;

public enum MBSceneState { Entry, BattleIn, Battle, BattleOut }

public enum K75MBResult { Win, Fail, Rebirth }

/// <summary>
/// The battle that never stops, behind the lobby. A won one leads to the next stage, a lost one back. Dungeons and duels are
/// fought here too: then the battle ends with a word to the server, and screens lead back to the road.
/// </summary>
public sealed partial class MBattleScene : UI_MonoBase, IBattlefield
{
    const float BATTLE_FADE_IN_TIME = 0.6f, BATTLE_FADE_OUT_TIME = 0.8f, WORLD_CENTER_Y = -120, ViewWidth = 640;

    // Bound by name from the layout. The root is what moves as the party goes on.
    public Node? objRoot, objCharLayer, objWeaponLayer, uiTGMyTex, uiTGEnemyTex, MyTimeStoneGO, EnemyTimeStoneGO;
    public Backdrop? Backdrop;

    MBSceneState sceneState;
    K75MBResult result;
    int battlePlayStage;
    double pooledSince;

    /// <summary>None before the lobby.</summary>
    public static MBattleScene? Instant => Host.IsRunning ? Host.Current.FindSingle<MBattleScene>() : null;

    public MBattleK75CharGroup Group { get; private set; } = null!;
    public MBSceneState SceneState => sceneState;

    /// <summary>Whether the player sees somebody of either side.</summary>
    public bool HaveBothSidesEntered => sceneState == MBSceneState.Battle && Group.MyGroupAttr.ActiveCharacters.Exists(IsInView) && Group.EnemyGroupAttr.ActiveCharacters.Exists(IsInView);

    /// <summary>Runs while the party leaves a battle or enters one.</summary>
    public readonly ElapsedTimer BattleTransitionTimer = new();

    static K75EntityManager Entities => K75EntityManager.Instant;

    Node IBattlefield.WeaponLayer => objWeaponLayer!;
    Vec3 IBattlefield.GetBattleCenterPos() => new(-objRoot!.Position.X, WORLD_CENTER_Y);
    bool IBattlefield.isPtInCameraArea(K75Entity entity) => IsInView(entity);
    List<K75Character> IBattlefield.GetMyTeam(K75Character of) => Group.SideOf(of).ActiveCharacters;
    List<K75Character> IBattlefield.GetEnemies(K75Character of) => Group.Against(of).ActiveCharacters;
    IReadOnlyList<int> IBattlefield.GetValidGodSpecialSkill() =>
        Journey.MainBattleType == K75BattleType.MainBattle ? Journey.GodSkills.GetValidGodSpecialSkill(Characters.GodCharData) : [];
    void IBattlefield.AddGodSkillBuff(in K75Buff buff, bool myTeam) => Group.AddGodSkillBuff(buff, myTeam);

    /// <summary>Starts from the stage on which the player is, also after battles elsewhere.</summary>
    public void Enter()
    {
        Entities.Field = this;
        (Journey.BattleType, Journey.MainBattleType) = (K75BattleType.MainBattle, K75BattleType.MainBattle);
        ChangeState(MBSceneState.BattleIn);
        Characters.UpdateActivePartyStats();
        Journey.UpdatePlayStageEvent(); // an absence may have led the player on meanwhile
        GeneralUtils.PlayBgmMainBattle();
    }

    /// <summary>Makes room for a battle elsewhere.</summary>
    public void Exit() => Group.Clear();

    /// <summary>Goes over to a dungeon, a duel or back to the road. What is fought now counts for nothing.</summary>
    public void ChangeBattleType(K75BattleType type)
    {
        if (Journey.MainBattleType != type && (Journey.MainBattleType == K75BattleType.MainBattle || type == K75BattleType.MainBattle))
        {
            Journey.MainBattleType = type;
            CutIns.OrNone()?.Clear();
            if (type == K75BattleType.DungeonBattle && Dungeons.PlayDungeon is { } dungeon)
            {
                Characters.SetDungeonPartyList(dungeon);
                K75SysEffectManager.Instant.UpdateDungeonPassive();
            }
            Characters.UpdateActivePartyStats();
        }
        ChangeState(MBSceneState.BattleIn);
        Journey.UpdatePlayStageEvent();
    }

    public void ReturnToStoryMode()
    {
        Journey.ResumeGame();
        ChangeBattleType(K75BattleType.MainBattle);
    }

    /// <summary>The hero is reborn: this life is over, won or not.</summary>
    public void ProcRebirth()
    {
        result = K75MBResult.Rebirth;
        ChangeState(MBSceneState.BattleOut);
    }

    protected override void OnStartUI()
    {
        Host.SetSingle(this);
        Group = new(this, Entities);
        pooledSince = Host.Clock.RealSeconds;
        Enter();
    }

    protected override void OnDestroyUI()
    {
        if (Instant != this) return;
        Host.SetSingle<MBattleScene>(null);
        if (K75EntityManager.Verify()) Entities.ReleaseAll();
    }

    protected override void OnFrame()
    {
        if (Journey.BattleType != K75BattleType.MainBattle) return;
        var speed = Journey.GetFinalGameSpeedDefaultWeightValue();
        var elapsed = Journey.MainBattlePause ? 0 : Host.Clock.Delta * speed;
        BattleTransitionTimer.UpdateFrame(elapsed);
        switch (sceneState)
        {
            case MBSceneState.BattleIn when elapsed > 0 && BattleTransitionTimer.isFinish:
                ChangeState(MBSceneState.Battle);
                break;
            case MBSceneState.Battle:
                // Not in a pause, or what follows it would be a frame ahead.
                if (elapsed > 0 && Group.isBattleFinish(out result))
                {
                    GeneralUtils.PlayPortalDestructionSound();
                    ChangeState(MBSceneState.BattleOut);
                    break;
                }
                Entities.UpdateFrame(elapsed, Journey.GetGameSpeedTypeOnOff(), speed);
                if (elapsed == 0) break;
                Group.UpdateFrame(elapsed);
                FollowParty();
                break;
            case MBSceneState.BattleOut:
                // Effects and missiles finish what they were at.
                Entities.UpdateFrame(elapsed, Journey.GetGameSpeedTypeOnOff(), speed);
                if (!BattleTransitionTimer.isFinish || elapsed == 0) break;
                BattleTransitionTimer.Active(false);
                Conclude();
                break;
        }
    }

    void ChangeState(MBSceneState next)
    {
        var events = K75UIActionManager.Instant;
        sceneState = next;
        // The time of the battle runs faster too: at high speed the next one follows at once.
        var pace = Journey.GetFinalGameSpeedValue();
        switch (next)
        {
            case MBSceneState.BattleIn:
                // Also if the player has left the last battle of his old life before it was over.
                if (Journey.IsLifeOver) Journey.RebirthPlayStage();
                battlePlayStage = Journey.PlayStage;
                events.main_battle_in.Call(this, Journey.PlayStage);
                Group.Clear();
                ResetView();
                BattleTransitionTimer.StartTimer(BATTLE_FADE_IN_TIME / pace);
                break;
            case MBSceneState.Battle:
                Group.Start();
                events.main_battle_start.Call(this);
                break;
            case MBSceneState.BattleOut:
                Group.Stop();
                events.main_battle_out.Call(this);
                BattleTransitionTimer.StartTimer(BATTLE_FADE_OUT_TIME / pace);
                break;
        }
    }

    bool IsInView(K75Entity entity) => Math.Abs(entity.GetPosition().X + objRoot!.Position.X) <= ViewWidth / 2;

    /// <summary>Draws the consequences of the battle, once the field is dark.</summary>
    void Conclude()
    {
        switch (Journey.MainBattleType)
        {
            case K75BattleType.PvPBattle:
                Journey.PauseGame();
                if (result != K75MBResult.Rebirth) Duels.End(result == K75MBResult.Win);
                return;
            case K75BattleType.DungeonBattle:
                Journey.PauseGame();
                if (result != K75MBResult.Rebirth) Dungeons.End(result == K75MBResult.Win);
                return;
        }
        if (result == K75MBResult.Fail) Journey.DecPlayStage(K75PAM.Instant.MBFailDecStageCount);
        else if (result == K75MBResult.Win && battlePlayStage == Journey.PlayStage) WinStage();
        // The server has moved the player meanwhile, of which not all who show the stage may have heard.
        else if (!Journey.IsLifeOver) Journey.UpdatePlayStageEvent();
        if (Host.Clock.RealSeconds - pooledSince >= K75PAM.Instant.UnloadUnusedCheckTime)
        {
            pooledSince = Host.Clock.RealSeconds;
            ResourceManager.Instant.ObjectPoolDicClear();
        }
        ChangeState(MBSceneState.BattleIn);
    }
}
