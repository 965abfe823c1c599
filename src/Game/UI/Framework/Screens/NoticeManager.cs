using Hourgate.Engine;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Game;

/// <summary>Lights the red dots. One dot may stand for several kinds of news, and is lit while there is any of them.</summary>
public sealed class NoticeManager : MonoSingleton<NoticeManager>
{
    public enum NoticeType
    {
        None, GodRebirth, PvpRankingNewAchievementReward, NewEquipment, NewArtifact, CollectEventReward, GiftOfTheDay, ShopGift,
        TicketPvp, TicketTower, TicketMission, TicketSpecialMission,
        SummonKnightN, SummonKnightP, SummonEquipmentN, SummonEquipmentP, SummonArtifactN, SummonArtifactP,
    }

    const float AskEvery = 10, AskAgain = 1; // seconds

    static readonly (CurrencyType Ticket, NoticeType Notice)[] tickets =
    [
        (PT_DUNGEON_TICKET, NoticeType.TicketMission), (PT_DUNGEON_TICKET_SOUL, NoticeType.TicketSpecialMission),
        (PT_PVP_CHALLENGE, NoticeType.TicketPvp), (PT_DST_CHALLENGE, NoticeType.TicketTower),
        (PT_SUMMON_N_TICKET_KNIGHT, NoticeType.SummonKnightN), (PT_SUMMON_P_TICKET_KNIGHT, NoticeType.SummonKnightP),
        (PT_SUMMON_N_TICKET_EQUIP, NoticeType.SummonEquipmentN), (PT_SUMMON_P_TICKET_EQUIP, NoticeType.SummonEquipmentP),
        (PT_SUMMON_N_TICKET_ARTIFACT, NoticeType.SummonArtifactN), (PT_SUMMON_P_TICKET_ARTIFACT, NoticeType.SummonArtifactP),
    ];

    /// <summary>The tickets that come with time. The server tells of them only when asked.</summary>
    static readonly CurrencyType[] growing =
        [PT_DUNGEON_TICKET, PT_DUNGEON_TICKET_AWAKENING, PT_DUNGEON_TICKET_SOUL, PT_DUNGEON_TICKET_REFRESH_SOUL, PT_PVP_CHALLENGE, PT_DST_CHALLENGE];

    readonly List<(Node Mark, NoticeType[] Types)> marks = [];
    readonly HashSet<NoticeType> news = [];
    readonly int[] seen = new int[tickets.Length]; // whole tickets, when they were last counted

    /// <summary>Lets a red dot stand for some kinds of news, besides those that it stands for already.</summary>
    public void AddNoticeObject(Node? mark, params NoticeType[] types)
    {
        marks.RemoveAll(static entry => !entry.Mark.Exists()); // those of a lobby that has gone
        if (!mark.Exists()) return;
        if (marks.FindIndex(entry => entry.Mark == mark) is >= 0 and var known)
        {
            types = [.. marks[known].Types, .. types];
            marks.RemoveAt(known);
        }
        marks.Add((mark, types));
        mark.SetActive(types.Any(news.Contains));
    }

    public void SetActive(NoticeType type, bool isNews)
    {
        if (isNews ? !news.Add(type) : !news.Remove(type)) return;
        foreach (var (mark, types) in marks)
            if (types.Contains(type)) mark.Show(types.Any(news.Contains));
    }

    /// <summary>Lights the dots of all tickets that are there, and no others.</summary>
    public void RefreshNotice()
    {
        for (var i = 0; i < tickets.Length; i++) SetActive(tickets[i].Notice, (seen[i] = Count(i)) > 0);
    }

    protected override void OnCreated()
    {
        Money.money_update_event.Add((type, _) => CheckCurrency(type));
        Summons.CallBack_FreeTicket.Add(OnSummonFreeTicket);
        Run(AskForTickets());
        Run(LookForGifts());
    }

    // Tickets that the player has never had count as none, or hearing that there are none would be news.
    static int Count(int ticket) => Math.Max(0, (int)Money.GetValue(tickets[ticket].Ticket));

    /// <summary>One more is news. One less isn't, nor is it the end of other news.</summary>
    void CheckCurrency(CurrencyType type)
    {
        // PERF: gold comes by the dozen, and a captured type would be allocated each time.
        var ticket = tickets.Length - 1;
        while (ticket >= 0 && tickets[ticket].Ticket != type) ticket--;
        if (ticket < 0) return;
        var before = seen[ticket];
        if ((seen[ticket] = Count(ticket)) > before) SetActive(tickets[ticket].Notice, true);
    }

    void OnSummonFreeTicket(int summon)
    {
        if (summon == Summons.CharGachaData.Free?.Index) SetActive(NoticeType.SummonKnightP, true);
        if (summon == Summons.EquipGachaData.Free?.Index) SetActive(NoticeType.SummonEquipmentP, true);
        if (summon == Summons.ArtifactGachaData.Free?.Index) SetActive(NoticeType.SummonArtifactP, true);
    }

    static bool IsTicketDue =>
        Dungeons.GetTimer(DungeonType.NORMAL).IsDue || Dungeons.GetTimer(DungeonType.AWAKENING).IsDue || Dungeons.GetTimer(DungeonType.SPECIAL).IsDue
        || Duels.Tickets.IsDue || Tower.Tickets.IsDue;

    /// <summary>At once when the clock of one has run out: whoever sees that taps the door.</summary>
    static IEnumerator<Wait> AskForTickets()
    {
        Deadline next = default, again = default;
        while (true)
        {
            (next.Left, again.Left) = (AskEvery, AskAgain);
            yield return Wait.Until(() => next.Left <= 0 || again.Left <= 0 && IsTicketDue);
            if (Session.IsOnline) Session.On_rq_currency_data(growing);
        }
    }

    /// <summary>What the shop gives away comes with midnight, and no message tells of it.</summary>
    IEnumerator<Wait> LookForGifts()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (!Shop.requestingEventData) SetActive(NoticeType.ShopGift, Shop.HasNewGifts);
        }
    }
}
