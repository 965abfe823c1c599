using Hourgate.Engine;

namespace Hourgate.Game;

// Before the altar stands who may come out of it, another one every few seconds.
public sealed partial class UITabMenu_Gacha
{
    const double rollingTime = 5;

    [Sprite] static readonly string[] defaultBanner = ["ui_original_summon_01partner", "ui_original_summon_02equipment", "ui_original_summon_03legacy"];

    static readonly GachaRewardType[] kinds = [GachaRewardType.CHARACTER, GachaRewardType.EQUIPMENT, GachaRewardType.ARTIFACT];

    // Bound by name from the layout.
    public UISprite? eventBanner;
    public UITexture? eventPicture;
    public UICharIconBGController? Scene;
    public SummonView? Showcase;
    public Node? EventTimer;
    public UILabel? eventTimeLabel;

    // One for each altar.
    readonly List<Summoned>[] rollingData = [[], [], []];
    readonly List<EventData>[] eventDataList = [[], [], []];
    readonly int[] rollingOrder = new int[3];
    double nextRoll;
    long eventSeconds;

    /// <summary>The picture of an altar.</summary>
    public static string BannerOf(SummonTab altar) => defaultBanner[(int)altar];

    /// <summary>The events that bring somebody to an altar more often, from the first to end.</summary>
    public static List<EventData> EventsOf(SummonTab altar) =>
        [.. Models.mlEvent.GetEventDataList(EventType.PROBABILITY).Where(one => one.isStart && one.param3 == (int)altar + 1 && Summoned.Find(altar, one.param1) != null).OrderBy(one => one.remainTime)];

    /// <summary>The event for the altar that shows; several take turns.</summary>
    EventData? summonEventData => eventDataList[(int)tabMode] is { Count: > 0 } events ? events[rollingOrder[(int)tabMode] % events.Count] : null;

    void CreateRollingData()
    {
        foreach (var altar in Enum.GetValues<SummonTab>())
        {
            var box = Summons.GetType2GachaData(altar).RollingGachaIndex.LastOrDefault(box => box > 0);
            rollingData[(int)altar] =
            [
                .. CGacha_Manager.Instance.GetInfoList().Where(row => row.GachaIndex == box && row.RewardType == kinds[(int)altar])
                    .Select(row => Summoned.Find(altar, row.RewardTypeParam)).OfType<Summoned>(),
            ];
        }
    }

    void GetEventData()
    {
        foreach (var altar in Enum.GetValues<SummonTab>()) eventDataList[(int)altar] = EventsOf(altar);
    }

    void SetRollingOrder(int order) => Array.Fill(rollingOrder, order);

    void Roll()
    {
        if (Host.Clock.Time >= nextRoll)
        {
            rollingOrder[(int)tabMode]++;
            ShowRolling();
        }
        if (summonEventData is not { } current) return;
        if (current.remainTime <= 0)
        {
            current.isStart = false;
            GetEventData();
            ShowRolling();
        }
        else if (eventSeconds != (long)current.remainTime)
        {
            eventSeconds = (long)current.remainTime;
            eventTimeLabel.SetText(GeneralUtils.ParseTimeEvent(eventSeconds));
        }
    }

    void ShowRolling()
    {
        nextRoll = Host.Clock.Time + rollingTime;
        eventBanner.SetSprite(BannerOf(tabMode));
        ShowEvent();
        var all = rollingData[(int)tabMode];
        var shown = summonEventData is { } current ? Summoned.Find(tabMode, current.param1) : all.Count > 0 ? all[rollingOrder[(int)tabMode] % all.Count] : null;
        if (shown == null) return;
        Showcase?.SetData(shown);
        Scene?.SetImage(shown.Grade);
    }

    void ShowEvent()
    {
        var visit = summonEventData;
        EventTimer.Show(visit != null);
        premiumDescLabel.SetText(visit != null ? K75Text.Get("summon.event", Summoned.Find(tabMode, visit.param1)?.Name) : K75Text.Get(TextOf(tabMode) + 2));
        var picture = visit != null ? K75EventModel.PictureOf(visit) : null;
        eventPicture.Show(picture != null); // over that of the altar
        eventPicture?.Texture = picture;
    }

    /// <summary>The event's large picture opens by itself on the first visit of a day, or on the first after it has come.</summary>
    void CheckOneTimeFullBanner()
    {
        var key = $"CheckOneTimeFullBanner_{tabMode}";
        if (TutorialManagerEx.IsTutorialActive || Host.Clock.Now.Ticks < Host.Preferences.Get(key, 0L) || !OpenFullBanner()) return;
        Host.Preferences.Set(key, Host.Clock.Now.Date.AddDays(1).Ticks);
    }

    void ShowFullBanner()
    {
        if (summonEventData is { title: not "" } && !OpenFullBanner()) Toast("events.picture.late");
    }

    /// <summary>False if there is no picture, or not yet.</summary>
    bool OpenFullBanner()
    {
        if (summonEventData is not { } visit || K75EventModel.PictureOf(visit, isLarge: true) is not { } picture) return false;
        Popups.RequestOpenPopUpUI<UI_PopupEventBanner>(UI_TYPE.UI_POPUP_EVENT_BANNER)?.ShowFullBanner(picture);
        return true;
    }

    void OnClickCharacterDetailInfoBtn() => Showcase?.Shown?.ShowDetail();
}
