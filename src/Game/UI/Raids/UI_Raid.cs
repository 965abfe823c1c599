using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The screen over the battle in a raid, open from the moment when the server lets the player in: it begins the battle, shows
/// how it goes, and leads on to its result.
/// </summary>
public sealed class UI_Raid : UI_MonoBase
{
    const float StartSeconds = 0.5f, BeforeWinSeconds = 1, WinSeconds = 1.5f, LostSeconds = 0.5f, AnswerSeconds = 3;
    const int TowerSounds = 3;

    // Bound by name from the layout.
    public UILabel? FloorLabel, GameTimeLabel, BossHPLabel, UpgradePointLabel;
    public UIProgressBar? BossHPProgressBar;
    public UISprite? UpgradePointProgressSprite;
    public RaidAngerGauge? AngerGauge;
    public RaidUpgradeButton[] upgrades = [];
    public GodSkillButton[] specialSkills = [];
    public DamageMeter? Meter;
    public Node? StartFX, SuccessFX;

    RaidScene raidScene = null!;
    (BigDecimal Left, BigDecimal Full) shownHP;
    int shownTime;
    bool? isWon; // what the server says; none before it does

    /// <summary>The server has let the player in once more.</summary>
    public void ReStartBattle()
    {
        raidScene.Exit();
        StartRaid();
    }

    /// <summary>Leads back to the lobby. The road goes on.</summary>
    public override void UI_Close()
    {
        Screens.SetActiveUI(goToMainBattle: true);
        raidScene.OrNone()?.UI_Close();
        MBattleScene.Instant?.Enter();
        base.UI_Close();
    }

    protected override void OnEnableUI()
    {
        MBattleScene.Instant?.Exit();
        raidScene = (RaidScene)Screens.RequestOpenUI(UI_TYPE.RAID_SCENE)!;
        foreach (var button in specialSkills) button.Arena = raidScene;
        var tell = ReferenceManager.Instant;
        Events.Add(raidScene.BattleResultNotice, result => Run(ShowResult(result == ArenaResult.Win)));
        Events.Add(Raids.raid_gain_upgrade_point, ShowPoints);
        Events.Add(Raids.Feats.Changed, () => Meter?.Renew());
        Events.Add(tell.RaidBattleUpgrade, OnRaidBattleUpgrade);
        Events.Add(tell.RaidBackButtonPause, OnPauseRaid);
        Events.Add(tell.RaidEnd, SetRaidEnd);
        Events.Add(tell.RaidClose, () => Screens.Request_UIClose(uiType));
        StartRaid();
    }

    protected override void OnFrame()
    {
        if (raidScene.SceneState is ArenaState.None or ArenaState.BattleFinish) return;
        ShowTime(raidScene.CurrentBattleTime);
        // After a lost line the next boss may be known before the end of this battle.
        if (Raids.CurrentRaid.LevelTable == Raids.Fought) ShowBossHP(Raids.CurrentRaid.CurrentHP, Raids.CurrentRaid.MaxHP);
        AngerGauge?.SetAngerGauge(raidScene.Monsters.Anger);
    }

    void StartRaid()
    {
        Journey.BattleType = K75BattleType.RaidBattle; // or the back key would leave the lobby
        GeneralUtils.PlayBgmRaid();
        isWon = null;
        FloorLabel.SetText(K75Text.Get("260804", Raids.Fought?.RaidLevel, K75Text.Get($"{260217 + (int)Raids.CurrentActiveRaidTypeIndex}")));
        ShowTime(Raids.BattleTime);
        ShowBossHP(Raids.CurrentRaid.CurrentHP, Raids.CurrentRaid.MaxHP);
        for (var i = 0; i < upgrades.Length; i++) upgrades[i].SetData(i);
        ShowPoints();
        AngerGauge?.SetAngerGaugeNoAnimation(0);
        Meter?.Close();
        StartFX.Show(false);
        SuccessFX.Show(false);
        Run(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Seconds(StartSeconds);
        if (isWon is { } over)
        {
            // The raid is over before the battle has begun.
            Run(ShowResult(over));
            yield break;
        }
        StartFX.Show();
        raidScene.Enter();
    }

    void ShowTime(float seconds)
    {
        if ((int)MathF.Ceiling(seconds) is var time && time == shownTime) return;
        shownTime = time;
        GameTimeLabel.SetText(GeneralUtils.ParseTimeMarket(time));
    }

    void ShowBossHP(BigDecimal left, BigDecimal full)
    {
        BossHPProgressBar.SetValue(full > 0 ? (left / full).ToDouble() : 0, 1);
        if ((left, full) == shownHP) return;
        shownHP = (left, full);
        BossHPLabel.SetText($"{Short(left)} / {Short(full)}");
    }

    void ShowPoints()
    {
        UpgradePointLabel.SetText($"{Raids.UpgradePoint}P");
        foreach (var upgrade in upgrades) upgrade.ShowPoints();
        if (UpgradePointProgressSprite != null) UpgradePointProgressSprite.FillAmount = (float)Raids.UpgradePointHitCount / Raids.CurrentRaid.UpgradePointRequiredAttackCount;
    }

    void OnRaidBattleUpgrade(int type, bool isSuccess)
    {
        if (!isSuccess) raidScene.Monsters.UIRaidBuffUpgradeFail();
        Toast(isSuccess ? "260807" : "260809");
        upgrades.ElementAtOrDefault(type)?.ShowOutcome(isSuccess);
    }

    void OnPauseRaid()
    {
        if (raidScene.SceneState is not (ArenaState.None or ArenaState.BattleFinish)) Popups.RequestOpenPopUpUI(UI_TYPE.UI_POPUP_RAID_PAUSE);
    }

    /// <summary>The server has said what the battle brings.</summary>
    void SetRaidEnd(bool isWon)
    {
        this.isWon = isWon;
        ShowTime(0);
        Popups.RequestClosePopUpUI(UI_TYPE.UI_POPUP_RAID_PAUSE, closeImmediately: true, isMuteCloseSound: true);
    }

    /// <param name="isWin">How it looks from here. Others strike the boss, too, so the server's word decides.</param>
    IEnumerator<Wait> ShowResult(bool isWin)
    {
        var (left, full) = shownHP;
        for (var waited = 0f; isWon == null && waited < AnswerSeconds; waited += Host.Clock.Delta) yield return Wait.Frame;
        isWin = isWon ?? isWin;
        if (isWin)
        {
            ShowBossHP(BigDecimal.ZERO, full);
            yield return Wait.Seconds(BeforeWinSeconds);
            SuccessFX.Show();
            yield return Wait.Seconds(WinSeconds);
        }
        else yield return Wait.Seconds(LostSeconds);
        JukeBox.Instant.StopBgm();
        if (isWin) GeneralUtils.PlayContentSuccessSound(TowerSounds); else GeneralUtils.PlayContentFailSound(TowerSounds);
        Popups.RequestOpenPopUpUI<UI_PopUpRaidResult>(UI_TYPE.UI_POPUP_RAID_RESULT, isMuteOpenSound: true)?.SetData(new(isWon ?? isWin, Raids.Fought, left, full));
    }

    static string Short(BigDecimal amount) => K75CommonUtil.GetUIDisplay1000Mark(amount, DamagePointType.Point2, needOnlyNaturalNum: false);
}

/// <summary>How a battle in a raid has ended.</summary>
/// <param name="Level">The boss, as strong as he was.</param>
/// <param name="HealthLeft">What he had left of <paramref name="Health"/> when the player had to stop.</param>
public sealed record RaidOutcome(bool IsWin, BS_BASE_RAID_LEVEL_INFO? Level, BigDecimal HealthLeft, BigDecimal Health);
