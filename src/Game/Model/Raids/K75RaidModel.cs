using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The raids of the player's guild. One at a time is open, to all members; each of them fights its boss alone, a minute at a
/// time, and all wear him down together.
/// </summary>
public sealed partial class K75RaidModel : K75Model
{
    public const int MAX_RAID_TICKET_COUNT = 10;

    Deadline nextTicket, asked;
    bool isOutdated; // somebody else has opened a raid, or its time is over
    bool hadTime;

    /// <summary>By rarity.</summary>
    public readonly RaidInfo[] RaidInfos = [new(RaidRarityType.Rare), new(RaidRarityType.Epic), new(RaidRarityType.Legend)];

    /// <summary>Whether the guild fights a boss at present.</summary>
    public bool IsRaidOpen;

    /// <summary>The rarity of the open raid, or of the last one.</summary>
    public RaidRarityType CurrentActiveRaidTypeIndex;

    public RaidInfo CurrentRaid => RaidInfos[(int)CurrentActiveRaidTypeIndex];

    /// <summary>Whether the guild has won the last raid.</summary>
    public bool IsRaidWin { get; private set; }

    /// <summary>Each lets the player fight once.</summary>
    public int RaidTicketCount { get; private set; }

    /// <summary>Seconds until there is one more.</summary>
    public double RaidTicketTimerRemainTime
    {
        get => nextTicket.Left;
        private set => nextTicket.Left = value;
    }

    /// <summary>How often the player has fought in the open raid.</summary>
    public int RaidJoinCount { get; private set; }

    /// <summary>Tickets bought today.</summary>
    public int RaidTicketPurchaseCount { get; private set; }

    static ReferenceManager Tell => ReferenceManager.Instant;

    /// <summary>Whether a boss waits for the player, as red marks tell.</summary>
    public bool IsFightDue => IsRaidOpen && CurrentRaid.IsHeroReady && RaidTicketCount > 0;

    public bool IsRaidTimeRemain() => IsRaidOpen && CurrentRaid.RemainingOpenTime > 0;

    /// <summary>Whether the player may fight. Without a ticket he is offered one.</summary>
    public bool IsTicketAvailable()
    {
        if (RaidTicketCount > 0) return true;
        if (Session.IsDue<rq_guildraid_buyticket>()) return false; // it is on its way
        var (limit, bought) = (K75PAM.Instant.RaidTicketDailyPurchaseCount, RaidTicketPurchaseCount);
        if (bought >= limit) QueueToast("260902");
        else
            Popups.AddMsgBoxOkCancel(
                () => Session.On_rq_guildraid_buyticket(), null, K75Text.Get("260901", limit - bought, limit), GeneralUtils.OK, GeneralUtils.CANCEL,
                currencyType: CurrencyType.PT_DIAMOND, currencyAmount: K75PAM.Instant.RaidTicketDailyPurchasePrice(bought));
        return false;
    }

    public override void Initialize()
    {
        Session.Event.On<rs_guildraid_damage>().Add(answer => unanswered.TryDequeue(out _));
        Session.EventDisconnected.Add(() =>
        {
            asked.Left = 0;
            // They would count for the battle that he has asked for since, and end it.
            if (Session.IsDue<rq_guildraid_startbattle>()) unanswered.Clear();
            // Seconds that count twice are a lesser evil than a last blow that is lost.
            while (unanswered.TryDequeue(out var damage)) currentDamageDealt += damage;
        });
        Session.ReConnectDel.Add(() =>
        {
            Session.On_rq_guildraid_stat();
            // The end or its answer may be lost. Back in the lobby nobody waits for it any more, but his blows count.
            if (!isEnding || RaidLoseReward != null || !Journey.IsRaidBattle && currentDamageDealt == 0) return;
            if (currentDamageDealt > 0) SendDamageAmount();
            Session.On_rq_guildraid_endbattle();
        });
        Tell.RaidOpenBroadcast.Add(() => isOutdated = true);
        Feats.Listen(static () => Journey.IsRaidBattle);
        K75UIActionManager.Instant.damage_action_event.Add(CountBlow);
    }

    public override void OnApplicationPause(bool paused)
    {
        if (paused) return;
        ReceivedMyDeckInfo = false; // whoever shows the decks next asks for them anew
        if (!IsOnline || !Guild.IsMyUserInGuild) return;
        Session.On_rq_guildraid_tickettimer();
        Session.On_rq_guildraid_stat();
    }

    public override void UpdateFrame(float elapsed)
    {
        // The server ends a raid when somebody asks for it.
        var hasTime = IsRaidTimeRemain();
        isOutdated |= IsRaidOpen && hadTime && !hasTime;
        hadTime = hasTime;
        // The guild's old news tell of many raids at once.
        if (isOutdated && IsOnline)
        {
            isOutdated = false;
            Session.On_rq_guildraid_stat();
        }
        if (!IsRaidOpen || RaidTicketCount >= MAX_RAID_TICKET_COUNT || RaidTicketTimerRemainTime > 0 || asked.Left > 0 || !IsOnline) return;
        asked.Left = Patience;
        Session.On_rq_guildraid_tickettimer();
    }

    public void RaidStatus(rs_guildraid_stat answer)
    {
        var open = answer.openraidindex == 0 ? null : FindLevel(answer, answer.openraidindex);
        if (open == null && answer.openraidindex != 0) return;
        IsRaidOpen = open != null;
        foreach (var (i, raid) in RaidInfos.Index())
        {
            var level = K75TableUtil.Instant.dicRaidLevelData.GetValueOrDefault(raid.RarityType)?.GetValueOrDefault(Math.Max(1, answer.bosslevels[i]));
            raid.MaxHP = Amount(answer.bossmaxhps[i]);
            raid.CurrentHP = Amount(answer.lastbosshps[i]);
            raid.raidopencoolremained = answer.raidopencoolremained[i];
            raid.LevelTable = level ?? raid.LevelTable;
            (raid.IsOpen, raid.RemainingOpenTime) = (false, 0);
        }
        if (open == null) RaidTicketTimerRemainTime = 0; // the next raid has tickets of its own
        else
        {
            (RaidJoinCount, RaidTicketCount, RaidTicketPurchaseCount) = (answer.myjoincount, answer.remaintickets, answer.myticketbuycount);
            var raid = Open(open, answer.joincontinentmask, answer.maxbosshp, answer.curbosshp);
            raid.RemainingOpenTime = answer.remaintime;
            raid.ImmuneType = answer.immunesyseffects.Count > 0 ? (SysEffectType)(answer.immunesyseffects[0] - 1) : default;
            (raid.MyDamageScore, raid.MyDamageRank) = (Amount(answer.mydamage), answer.mydamagerank);
        }
        foreach (var (i, raid) in RaidInfos.Index())
            if (raid.BossData?.mainStat is { } stat) (stat.totalHp, stat.totalDamage) = (raid.MaxHP, Amount(answer.bossdamages[i]));
        // Whoever had no line may have missed the end of the raid that he fights in. The same boss may stand there anew.
        if (Journey.IsRaidBattle && (open != Fought || RaidJoinCount == 0)) EndBattle();
        Tell.RaidStatus.Call(this);
    }

    public void RaidOpen(rs_guildraid_open answer)
    {
        if (FindLevel(answer, answer.openraidindex) is not { } level) return;
        Open(level, answer.joincontinentmask, answer.maxbosshp, answer.maxbosshp);
        IsRaidOpen = true;
        RaidTicketTimerRemainTime = 0;
        Tell.RaidOpen.Call(this);
    }

    /// <summary>Somebody has struck the last blow, or the time is over.</summary>
    public void RaidClose(rs_guildraid_closeraid answer)
    {
        if (FindLevel(answer, answer.openraidindex) is not { } level) return;
        CurrentActiveRaidTypeIndex = level.RaidType;
        foreach (var raid in RaidInfos) (raid.RemainingOpenTime, raid.IsOpen, raid.CurrentHP) = (0, false, raid.MaxHP);
        (IsRaidOpen, IsRaidWin) = (false, answer.iswin == 1);
        Tell.RaidOpenTimeOut.Call(this);
        if (level != Fought) return;
        // Others have ended what the player still fights for. What his part pays only the server knows.
        if (!isEnding) Session.On_rq_guildraid_endbattle();
        RaidResult(IsRaidWin);
    }

    public void RaidBossHP(rs_guildraid_bosshp answer)
    {
        SetBossHP(answer.curbosshp, answer.maxbosshp);
        Tell.RaidBossHP.Call(this);
    }

    public void Net_rs_guildraid_tickettimer(rs_guildraid_tickettimer answer)
    {
        asked.Left = 0;
        RaidTicketCount = answer.ticketcount;
        // Whoever is told of no time at all may ask again, but not in every frame.
        RaidTicketTimerRemainTime = Math.Max(1, answer.remaintime);
    }

    public void RaidBuyTicket(rs_guildraid_buyticket answer)
    {
        RaidTicketCount++;
        RaidTicketPurchaseCount = answer.myticketbuycount;
        Tell.RaidBuyTicket.Call(this);
    }

    RaidInfo Open(BS_BASE_RAID_LEVEL_INFO level, int whoMayJoin, double maxHP, double currentHP)
    {
        CurrentActiveRaidTypeIndex = level.RaidType;
        foreach (var other in RaidInfos) other.IsOpen = false;
        var raid = CurrentRaid;
        SetBossHP(currentHP, maxHP);
        raid.LevelTable = level;
        raid.BannedArea = new[] { CharacterArea.HUMAN, CharacterArea.VELISHRY, CharacterArea.WOLF }.Where(people => (whoMayJoin >> (int)people & 1) == 0).ToHashSet();
        raid.IsOpen = true;
        return raid;
    }

    void SetBossHP(double current, double max) => (CurrentRaid.MaxHP, CurrentRaid.CurrentHP) = (Amount(max), Amount(Math.Max(0, current)));

    static BigDecimal Amount(double stored) => BigDecimal.FromDoubleNoScale(stored);

    static BS_BASE_RAID_LEVEL_INFO? FindLevel(XProtocol answer, int index)
    {
        var level = CRaidLevelInfo_Manager.Instance.GetInfo(index);
        if (level == null) Host.Current.Log.Warning($"{answer.Name}: there is no raid {index}");
        return level;
    }
}
