using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The screen over a battle in the tower: it asks to be let in, shows how the battle goes, and leads on to its result or back
/// to the lobby.
/// </summary>
public sealed partial class UI_GodMain : UI_MonoBase
{
    const float StartSeconds = 0.5f, LostSeconds = 0.5f;

    // Bound by name from the layout.
    public UILabel? titleLabel, remainTimeLabel, waitingLabel;
    public UIProgressBar? charHpProgress, dGodHpProgress;
    public Node? StartFX, SuccessFX, Waiting;
    public Countdown? impossibleAttack;
    public GodSkillButton[] specialSkills = [];

    DGodScene? dGodScene;
    bool isPlayingWinEffect, hasResult;
    int currentTimeSec;

    /// <summary>Leads the party from the lobby into the tower, for a battle on the present floor.</summary>
    public static void Enter(CharacterArea god)
    {
        MBattleScene.Instant?.Exit();
        Screens.SetActiveUI(goToMainBattle: false);
        Screens.RequestOpenUI(UI_TYPE.DGOD_SCENE);
        Tower.SetSelectGod(god);
        (Screens.RequestOpenUI(UI_TYPE.UI_GOD_MAIN) as UI_GodMain)?.ReStartBattle();
    }

    /// <summary>Another battle, on the floor that is next now.</summary>
    public void ReStartBattle()
    {
        dGodScene?.Exit();
        Journey.BattleType = K75BattleType.DGodBattle; // or the back key would leave the lobby
        (isPlayingWinEffect, hasResult) = (false, false);
        GeneralUtils.PlayButtonClickSound_Type2(0);
        GeneralUtils.PlayBgmDGod();
        SuccessFX.Show(false);
        StartFX.Show(false);
        Waiting.Show(false);
        ResetUI();
        Run(Open());
    }

    /// <summary>Leaves the tower. The road goes on.</summary>
    public override void UI_Close()
    {
        Screens.Request_UIClose(UI_TYPE.DGOD_SCENE);
        MBattleScene.Instant?.Enter();
        base.UI_Close();
        if (Screens.GetItem(UI_TYPE.UI_SELECT_DGOD_BUFF) != null) Screens.Request_UIClose(UI_TYPE.UI_SELECT_DGOD_BUFF);
    }

    /// <summary>Leads back to the lobby.</summary>
    internal static void Leave()
    {
        Screens.SetActiveUI(goToMainBattle: true);
        Screens.Request_UIClose(UI_TYPE.UI_GOD_MAIN);
    }

    protected override void OnEnableUI()
    {
        foreach (var button in specialSkills) button.Arena = DGodScene.Instant;
        if (DGodScene.Instant is { } scene) // it opens first
        {
            dGodScene = scene;
            Events.Add(scene.BattleResultNotice, NoticeBattleResult);
            Events.Add(scene.changeSceneState, state =>
            {
                // A victory is celebrated first.
                if (state == ArenaState.BattleFinish && scene.BattleResult != ArenaResult.Win) WaitForResult();
            });
            Events.Add(scene.NoTargetNotify.Step, seconds => impossibleAttack?.Show(seconds));
        }
        Events.Add(Tower.BattleStarted, OnBattleStarted);
        Events.Add(Tower.BattleRefused, Leave);
        Events.Add(Tower.BattleEnded, ReceiveResult);
        Events.Add(Tower.dgod_kill_point, SetKillPoint);
        Events.Add(ReferenceManager.Instant.DGodBackButtonPause, PauseDGod);
    }

    protected override void OnFrame()
    {
        if (dGodScene is not { SceneState: ArenaState.Battle } scene) return;
        charHpProgress.SetValue(Part(scene.Party), 1);
        dGodHpProgress.SetValue(Part(scene.Monsters), 1);
        CheckUseDgodSkills((int)(100 * Part(scene.Monsters)));
        ShowTransformation();
        if ((int)scene.CurrentBattleTime is var time && time != currentTimeSec) remainTimeLabel.SetNumber(currentTimeSec = time);

        static float Part(ArenaSide side) => (float)(side.SumCurrHP / side.SumTotalHP).ToDouble();
    }

    void ResetUI()
    {
        if (Tower.CurrFloor is not { tableFloor: { } floor }) return;
        titleLabel.SetText(K75Text.Get("210001", floor.FloorNum));
        remainTimeLabel.SetText(GeneralUtils.ParseTimeEvent(dGodScene?.GetResetBattleTime() ?? 60));
        currentTimeSec = -1;
        charHpProgress.SetValue(1, 1);
        dGodHpProgress.SetValue(1, 1);
        impossibleAttack.Show(false);
        InitDGodSkill(floor);
        ShowGods();
        ShowKillPoint(0);
    }

    IEnumerator<Wait> Open()
    {
        yield return Wait.Seconds(StartSeconds);
        StartFX.Show();
        if (Screens.RequestOpenUI(UI_TYPE.UI_SELECT_DGOD_BUFF) is UI_SelectDGodBuff pick) pick.SetCloseDelegate(CompleteSelectBuff);
    }

    void CompleteSelectBuff(BS_BASE_SYS_EFFECT? effect, int value)
    {
        if (!IsRunning) return; // he has turned back
        Tower.SetFloorBuff(effect, value);
        ShowWaiting("tower.waiting");
        Tower.RequestStart();
    }

    void OnBattleStarted()
    {
        Waiting.Show(false);
        dGodScene!.UI_Open();
        dGodScene.Enter();
        Tower.Feats.Begin(listsParty: false);
    }

    /// <summary>Pauses the battle. Whoever isn't let in yet goes home.</summary>
    void PauseDGod()
    {
        if (dGodScene is not { SceneState: not ArenaState.None and var state }) Leave();
        else if (state != ArenaState.BattleFinish) Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_DGOD_PAUSE);
    }

    /// <summary>Tells the server at once: whoever loses the line while he celebrates has won all the same.</summary>
    void NoticeBattleResult(ArenaResult result)
    {
        impossibleAttack.Show(false);
        if (result == ArenaResult.Win) Run(Celebrate());
        Tower.End(result == ArenaResult.Win);
    }

    /// <summary>Shows that there is something to wait for, unless it has come already.</summary>
    void WaitForResult()
    {
        if (hasResult) return;
        SuccessFX.Show(false);
        ShowWaiting("tower.leaving");
    }

    void ShowWaiting(string text)
    {
        waitingLabel.SetText(K75Text.Get(text));
        Waiting.Show();
    }

    void ReceiveResult(rs_dgod_challenge_end answer)
    {
        hasResult = true;
        Waiting.Show(false);
        dGodScene?.OnUIForceBattleGiveUp(); // after a lost line it may still be fought
        // What stays open would lie over the next battle.
        foreach (var type in new[] { UI_TYPE.UI_POPUP_DGOD_PAUSE, UI_TYPE.UI_SOUND_TEST_POPUP_TEMP })
            Popups.RequestClosePopUpUI(type, isMuteCloseSound: true);
        if (answer.result == 0) Run(ShowResult(answer)); else Leave();
    }

    IEnumerator<Wait> ShowResult(rs_dgod_challenge_end answer)
    {
        var isWin = answer.iswin == 1;
        while (isPlayingWinEffect) yield return Wait.Frame;
        JukeBox.Instant.StopBgm();
        if (isWin) GeneralUtils.PlayContentSuccessSound(3); else GeneralUtils.PlayContentFailSound(3);
        if (!isWin) yield return Wait.Seconds(LostSeconds);
        Tower.ResetFloorDataAllBuff();
        Popups.RequestOpenPopUpUI<UI_PouUpDGodResult>(UI_TYPE.UI_POPUP_DGOD_RESULT, isMuteOpenSound: true)?.SetData(answer, dGodScene!.Monsters);
    }
}
