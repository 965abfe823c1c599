using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Stands in for the lobby's own screens: what a player needs so that the battle and his estates are a game.</summary>
public sealed class ShowroomScreen : Component
{
    // Bound by name from the layout.
    public UserMoneyPosition? Purse;
    public UILabel? Stage, Income;
    public UIProgressBar? Progress;
    public UIWrapContentController? Estates;

    readonly Subscriptions events = new();
    bool isPurseOld = true;
    int shownEstates = -1;

    static K75ModelManager Models => K75ModelManager.Instant;

    /// <summary>Opens the lobby in place of the present scene, as after a login.</summary>
    public static void Open(Host host)
    {
        AGSceneManager.Instant.CurrScene = SceneType.LobbyScene;
        JukeBox.Instant.Load();
        host.Layouts.Find(AGSceneManager.TemplateOf(SceneType.LobbyScene))?.Build(host.SceneRoot);
    }

    protected override void OnStarted()
    {
        ReferenceManager.Instant.MoneyPosition = Purse;
        events.Add(Models.mlMoney.money_update_event, (_, _) => isPurseOld = true);
        events.Add(Models.mlCityGold.citygold_update_all, ShowEstates);
        events.Add(Models.mlGame.ml_change_play_stage_event, ShowStage);
        Estates?.SetOnItemUpdate<EstateRow>((row, index) => row.SetData(Models.mlCityGold.Cities[index]));
        ShowStage(Models.mlGame.PlayStage);
        ShowEstates();
    }

    protected override void OnDestroyed()
    {
        events.RemoveAll();
        ReferenceManager.Instant.MoneyPosition = null;
    }

    // Coins come by the dozen; once a frame is enough to count them.
    protected override void OnLateFrame()
    {
        if (!isPurseOld) return;
        isPurseOld = false;
        var money = Models.mlMoney;
        Purse?.GoldTransform?.Find<UILabel>("Value").SetText(K75CommonUtil.GetUIDisplay1000Mark(money.GetGold(), DamagePointType.Point2, true));
        Show(CurrencyType.PT_DIAMOND, Purse?.DiamondTransform);
        Show(CurrencyType.PT_STONE_CORE, Node.FindDeep("Cores"));
        Estates?.Renew();

        void Show(CurrencyType type, Node? capsule) => capsule?.Find<UILabel>("Value").SetNumber((int)Math.Max(0, money.GetValue(type)), "n0");
    }

    void ShowStage(int stage)
    {
        Stage.SetText(K75Text.Get("showroom.stage", stage));
        Progress.SetValue((stage - 1) % K75GameModel.WorldLength + 1, K75GameModel.WorldLength);
    }

    void ShowEstates()
    {
        Income.SetText(K75CommonUtil.GetUIDisplay1000Mark(Models.mlCityGold.totalincGold / K75CityGoldUtil.GetCityGoldRefreshTime(), DamagePointType.Point2, true));
        if (Models.mlCityGold.Cities.Count == shownEstates) Estates?.Renew();
        else Estates?.Reset(shownEstates = Models.mlCityGold.Cities.Count);
    }

    void OpenTalk() => PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_SHOWROOM_TALK);

    void Pause()
    {
        if (Models.mlGame.MainBattlePause) Models.mlGame.ResumeGame(); else Models.mlGame.PauseGame();
    }

    /// <summary>Speed comes from adverts, the shop and some knights; here only its switch.</summary>
    void Hurry() => Models.mlGame.GameSpeedOn = !Models.mlGame.GameSpeedOn;
}

/// <summary>One of the god's skills, which the hero casts.</summary>
public sealed class GodSkillButton : Component
{
    // Bound by name from the layout.
    public UISprite? Icon, Rest;

    int Index => Node.SiblingIndex;

    void Cast()
    {
        if (MBattleScene.Instant?.Group.OnUIGodSpecialSkillCkick(Index) == true) GeneralUtils.PlayButtonClickSound_Type2(0);
    }

    protected override void OnFrame()
    {
        var (god, skills) = (K75ModelManager.Instant.mlCharacter.GodCharData, K75ModelManager.Instant.mlGame.GodSkills);
        Icon.SetSprite(god?.tableSpecialSkill[Index]?.AIconName ?? "");
        if (Rest != null) Rest.FillAmount = GodSkills.isLockGodSpecialSkill(god, Index) ? 1 : skills.GetGodSpecialSkillFillAmount(Index);
    }
}
