namespace Hourgate.Game;

public enum EventType { START = 1, LEVEL = 1, COLLECT, REBIRTH, PROBABILITY, DIAMOND, PACKAGE, PVP, DUNGEON, WEEKEND3X, END }

/// <summary>An event that the server announces. What its parameters say depends on its type.</summary>
public sealed class EventData
{
    public bool isStart;
    public int param2; // of a rebirth event: how many rebirths it counts
    public int param3; // of a rebirth event: what it multiplies medals with
}

/// <summary>The events that run, and the bonus for rebirths in a row.</summary>
public sealed class K75EventModel : K75Model
{
    public readonly Dictionary<EventType, List<EventData>> events = [];

    public int RebirthEventCompletedCount; // rebirths that counted for the event
    public int RepeatBonus; // on medals
    public int RepeatBonusOld; // before the last rebirth

    public EventData? GetEventData(EventType type, int index) => events.GetValueOrDefault(type)?.ElementAtOrDefault(index);

    /// <summary>The event for rebirths ends with the last that it counts.</summary>
    public void SetRebirthEventCompletedCount(int count)
    {
        RebirthEventCompletedCount = count;
        if (GetEventData(EventType.REBIRTH, 0) is { isStart: true } found) found.isStart = count < found.param2;
    }

    public void SetRepeat_Bonus(int bonus) => (RepeatBonusOld, RepeatBonus) = (RepeatBonus, bonus);

    public void RequestEventData(rs_change_day notice) => NotYet(notice);

    public void OnResponseEventData(rs_event_data answer) => NotYet(answer);
}
