using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The knights whose soul stones lay on the way in this life: each is celebrated when the player gets there, and a button
/// lists them.
/// </summary>
public sealed class StageRewardView : Listener
{
    /// <summary>Whether the player has looked at the list in this life, and whether he was ever told where the soul stones are.</summary>
    const string SeenKey = "StageRewardRebirth", ToldKey = "StageRewardAdd";

    const float CelebrationSeconds = 2, TellSeconds = 5;

    readonly List<int> knights = [];
    Routine? celebration, telling;

    /// <summary>Celebrates on every such stage, also somebody who is listed already.</summary>
    public bool isTest;

    // Bound by name from the layout.
    public Node? stoneButton, rewardListView, breakLimtView, stageRewardGuide, BesideButton, BelowList;
    public UILabel? stageRewardGuideLabel, knightLabel;
    public Figure? figure;
    public KnightView[] icons = [];

    // A battle that hides them also ends the time after which they would have gone.
    protected override void OnEnabled()
    {
        stageRewardGuide.Show(false);
        ShowList();
    }

    protected override void OnStarted()
    {
        Events.Add(Journey.ml_change_play_stage_event, CheckStage);
        Events.Add(NetworkEvent.Instance.On<rs_warrior_rebirth>(), OnRebirth);
        CheckStage(Journey.PlayStage);
    }

    // What cuts into the battle shows a face just there.
    protected override void OnLateFrame() => stageRewardGuide?.Get<UIPanel>()?.Alpha = MBattleScene.Instant?.CutIns is { IsPlaying: true } ? 0 : 1;

    /// <summary>Lists whom the player has passed, also while nobody looked. Only who waits on this very stage is celebrated.</summary>
    void CheckStage(int stage)
    {
        if (!K75TableUtil.Instant.dicNextLevelStage.TryGetValue(Journey.HeroLevel, out var rebirth)) return;
        var (known, first) = (knights.Count, Math.Max(rebirth + 1, Journey.FirstStage) + 1);
        for (var passed = first; passed < stage; passed++) Add(passed);
        if (stage >= first && (Add(stage) || isTest) && CCharacter_Manager.Instance.GetInfo(KnightOf(stage)) is { } knight) Celebrate(knight);
        else if (knights.Count > known) ShowList();
    }

    bool Add(int stage)
    {
        if (KnightOf(stage) is not (> 0 and var knight) || knights.Contains(knight)) return false;
        knights.Add(knight);
        return true;
    }

    /// <summary>0 where nobody waits.</summary>
    static int KnightOf(int stage) => CStageInfo_Manager.Instance.GetInfo(stage)?.RewardCharIndex ?? 0;

    void Celebrate(BS_BASE_CHARACTER knight)
    {
        stoneButton.Show(false);
        OpenList(false);
        stageRewardGuide.Show(false);
        breakLimtView.Show();
        if (figure != null) figure.FigureName = K75CharacterUtil.NameAt(knight.ImageName, 0);
        knightLabel.SetText(K75Text.Get("stage.found", K75Text.Get(knight.LocalNameIndex)));
        celebration?.Stop();
        celebration = After(CelebrationSeconds, ShowList);
    }

    /// <summary>The latest first, as many as there is room for.</summary>
    void ShowList()
    {
        breakLimtView.Show(false);
        stoneButton.Show(knights.Count > 0);
        if (knights.Count == 0) OpenList(false);
        else if (!Host.Preferences.Get(SeenKey, false)) ShowGuide("stage.friend");
        for (var i = 0; i < icons.Length; i++)
        {
            icons[i].Show(i < knights.Count);
            if (i < knights.Count && CCharacter_Manager.Instance.GetInfo(knights[^(i + 1)]) is { } knight) icons[i].SetData(knight);
        }
    }

    /// <summary>The bubble points at the list, and at its button while that is closed.</summary>
    void OpenList(bool isOpen)
    {
        rewardListView.Show(isOpen);
        BelowList.Show(isOpen);
        BesideButton.Show(!isOpen);
    }

    /// <summary>Stays until something else has to be said: he may have left the battle to itself.</summary>
    void ShowGuide(string text)
    {
        telling?.Stop();
        stageRewardGuideLabel.SetText(K75Text.Get(text));
        stageRewardGuide.Show();
    }

    void OnClickSoulStoneButton()
    {
        var isShown = rewardListView is { ActiveSelf: false };
        OpenList(isShown);
        if (!isShown) return;
        Host.Preferences.Set(SeenKey, true);
        stageRewardGuide.Show(false);
        if (Host.Preferences.Get(ToldKey, false)) return;
        Host.Preferences.Set(ToldKey, true);
        ShowGuide("stage.friends");
        telling = After(TellSeconds, () => stageRewardGuide.Show(false));
    }

    void OnRebirth(rs_warrior_rebirth answer)
    {
        if (answer.result != 0) return;
        celebration?.Stop();
        knights.Clear();
        ShowList();
        Host.Preferences.Set(SeenKey, false);
        stageRewardGuide.Show(false);
    }
}
