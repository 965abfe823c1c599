using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

public enum EventType { START = 1, LEVEL = 1, COLLECT, REBIRTH, PROBABILITY, DIAMOND, PACKAGE, PVP, DUNGEON, WEEKEND3X, END }

/// <summary>An event that the server announces. What its parameters say depends on its type.</summary>
public sealed class EventData
{
    public bool isStart;
    public string title = ""; // of better odds the name of a picture
    public int param1; // what it is about: a product, a dungeon, somebody to summon
    public int param2; // of a rebirth event: how many rebirths it counts; for dungeons and duels: what it multiplies their pay with
    public int param3; // of a rebirth event: what it multiplies medals with
    public long beginDate, endDate; // by the servers' clock

    /// <summary>When it ends, in seconds of this run.</summary>
    internal double end;

    /// <summary>Seconds left.</summary>
    public double remainTime => end - Host.Current.Clock.RealSeconds;
}

/// <summary>The events that run, and the bonus for rebirths in a row.</summary>
public sealed class K75EventModel : K75Model
{
    public readonly Dictionary<EventType, List<EventData>> events = [];

    public int RebirthEventCompletedCount; // rebirths that counted for the event
    public int RepeatBonus; // on medals
    public int RepeatBonusOld; // before the last rebirth

    /// <summary>
    /// Seconds by which the server's clock is ahead of the player's, who may live in another zone. The end of an event tells it, which
    /// comes in both ways; no zone is a part of a quarter of an hour ahead.
    /// </summary>
    public long ServerAhead { get; private set; }

    /// <summary>What the player's clock shows when the server's shows a full hour: "19:00".</summary>
    public string HourHere(int hour) => DateTime.UnixEpoch.AddSeconds(hour * 3600 - ServerAhead).ToString("HH:mm", CultureInfo.InvariantCulture);

    public IReadOnlyList<EventData> GetEventDataList(EventType type) => events.GetValueOrDefault(type) ?? (IReadOnlyList<EventData>)[];

    public EventData? GetEventData(EventType type, int index) => events.GetValueOrDefault(type)?.ElementAtOrDefault(index);

    public bool IsEventStart(EventType type, int index) => GetEventData(type, index) is { isStart: true };

    /// <summary>The banners of what goes on now, as the player sees them from top to bottom.</summary>
    public List<EventBanner_Info> GetEventBannerList() =>
        [.. CEventBanner_Manager.Instance.GetInfoList().Where(IsTrue).OrderBy(banner => banner.Order).ThenBy(banner => banner.Index)];

    /// <summary>Reads a date such as 2026.12.30_09:00:00, as banners have them; any other text is the first of all days.</summary>
    public static DateTime GetEventDate(string? text) =>
        DateTime.TryParseExact(text, "yyyy.M.d_H:m:s", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : DateTime.MinValue;

    /// <summary>Where a picture is that tables or events name; none in a game without a web server.</summary>
    public static string? AddressOf(string? picture) =>
        picture is { Length: > 0 } && ABDownManager.Instant.CreateURL(picture) is var address && address.StartsWith("http", StringComparison.Ordinal) ? address : null;

    /// <summary>The picture that an event's title names, or the large one beside it; none until it has come, which asking for it begins.</summary>
    public static Texture? PictureOf(EventData visit, bool isLarge = false)
    {
        if (AddressOf(visit.title) is not { } address) return null;
        var picture = Host.Current.WebPictures.Get(isLarge ? Path.ChangeExtension(address, null) + "_Large.png" : address);
        return picture != Host.Current.Sprites.White.Texture ? picture : null;
    }

    /// <summary>The event for rebirths ends with the last that it counts.</summary>
    public void SetRebirthEventCompletedCount(int count)
    {
        RebirthEventCompletedCount = count;
        if (GetEventData(EventType.REBIRTH, 0) is { isStart: true } found) found.isStart = count < found.param2;
    }

    public void SetRepeat_Bonus(int bonus) => (RepeatBonusOld, RepeatBonus) = (RepeatBonus, bonus);

    public override void Initialize() => Session.ReConnectDel.Add(RequestEventData);

    public override void ChangeScene(SceneType scene)
    {
        if (scene == SceneType.LobbyScene) RequestEventData();
    }

    public override void OnApplicationPause(bool paused)
    {
        if (!paused && AGSceneManager.Instant.CurrScene == SceneType.LobbyScene) RequestEventData();
    }

    /// <summary>Asks for all events. The old ones stay until the answer is there.</summary>
    public void RequestEventData()
    {
        Shop.requestingEventData = true;
        Session.On_rq_event_data();
    }

    /// <summary>Takes events over: in place of all if they were asked for, else of those of the same types.</summary>
    public void OnResponseEventData(rs_event_data answer)
    {
        var areAll = Shop.requestingEventData;
        Shop.requestingEventData = false;
        if (!Fits(answer, answer.types, answer.titles, answer.param1, answer.param2, answer.param3, answer.beginDate, answer.endDate, answer.remainTime)) return;
        const int Quarter = 15 * 60;
        if (answer.remainTime.Count > 0)
        {
            // By the event that ends first: here or there the clocks may change before the others do.
            var next = answer.remainTime.IndexOf(answer.remainTime.Min());
            ServerAhead = (long)Math.Round((answer.endDate[next] - GeneralUtils.TimeBefore(-answer.remainTime[next])) / (double)Quarter) * Quarter;
        }
        if (areAll) events.Clear();
        foreach (var type in answer.types) events.Remove((EventType)type);
        for (var i = 0; i < answer.types.Count; i++)
        {
            var type = (EventType)answer.types[i];
            if (!events.TryGetValue(type, out var same)) events[type] = same = [];
            same.Add(new()
            {
                isStart = type != EventType.REBIRTH || RebirthEventCompletedCount < answer.param2[i],
                title = answer.titles[i],
                param1 = answer.param1[i],
                param2 = answer.param2[i],
                param3 = answer.param3[i],
                beginDate = answer.beginDate[i],
                endDate = answer.endDate[i],
                end = Host.Current.Clock.RealSeconds + answer.remainTime[i],
            });
        }
        Shop.RefreshPackages();
        // So that altars and banners have their pictures when the player comes there.
        foreach (var visit in GetEventDataList(EventType.PROBABILITY))
            foreach (var isLarge in new[] { false, true }) PictureOf(visit, isLarge);
        foreach (var banner in GetEventBannerList())
            if (AddressOf(banner.URL) is { } address) Host.Current.WebPictures.Get(address);
        ReferenceManager.Instant.EventDataUpdate.Call(this);
    }

    bool IsTrue(EventBanner_Info banner) => banner.Reaction switch
    {
        BannerReaction.Support or BannerReaction.Article => true,
        BannerReaction.Calendar => Models.mlAttendance.kAttendanceType == AttendanceEventType.WELCOME,
        BannerReaction.Hero => IsEventStart(EventType.REBIRTH, 0),
        BannerReaction.Summons => Advertises(EventType.PROBABILITY, banner.ReactionParam2),
        BannerReaction.Dungeon => Advertises(EventType.DUNGEON, banner.ReactionParam1),
        BannerReaction.Packages => Advertises(EventType.PACKAGE, banner.ReactionParam1) && !(CShop_Manager.Instance.GetInfo(banner.ReactionParam1) is { } package && K75ShopModel.HasEnough(package)),
        _ => false,
    };

    bool Advertises(EventType type, int what) => GetEventDataList(type).Any(found => found.isStart && found.param1 == what);
}
