using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// The dungeons, the tickets for them, and the floor that is fought. Each entry ends once: won, lost or out of time.
/// </summary>
public sealed class K75DungeonModel : K75Model
{
    static readonly CurrencyType[] rewards =
    [
        CurrencyType.NONE, CurrencyType.PT_DUNGEON_SPEAR, CurrencyType.PT_DUNGEON_BADGE, CurrencyType.PT_DUNGEON_FLAG,
        CurrencyType.PT_DUNGEON_STONESTATUE, CurrencyType.PT_DUNGEON_SEMICONDUCTOR, CurrencyType.PT_AWAKENING_STONE, CurrencyType.PT_RUNE_PIECE,
    ];

    readonly Dictionary<int, K75DungeonData> dungeons = [];
    readonly DungeonTimer
        normal = new(TicketOf(DungeonType.NORMAL)),
        awakening = new(TicketOf(DungeonType.AWAKENING)),
        special = new(TicketOf(DungeonType.SPECIAL));

    readonly BattleVisit visit;
    readonly KnightFeats feats = new();
    int tryFloor; // as the server knows it: a floor below 0 is swept
    (int Dungeon, int Floor)? waiting; // for a ticket; the floor likewise

    public K75DungeonModel() => visit = new(Report);

    // The floor that is fought, or was last.
    public int PlayDungeonInfoIndex;
    public int PlayFloorCount;

    public BS_BASE_DUNGEON_INFO? PlayDungeon => CDungeonInfo_Manager.Instance.GetInfo(PlayDungeonInfoIndex);

    /// <summary>Whether that floor is swept: the party has been there before, and sends a broom.</summary>
    public bool IsSweep => tryFloor < 0;

    /// <summary>Whether the party has won there, whatever the server says to it.</summary>
    public bool IsWon => visit.IsWon;

    /// <summary>How far the player is towards the next dungeon level.</summary>
    public int DungeonExp { get; private set; }

    /// <summary>Seconds that the battle may still last.</summary>
    public float BattleRemainTime { get; private set; }

    /// <summary>What the last sweep has brought besides the reward.</summary>
    public BigDecimal GoldAmountBySweep { get; private set; } = BigDecimal.ZERO;

    /// <summary>The knights of the party, whoever has dealt most first.</summary>
    public IReadOnlyList<KnightDamage> DamageAmounts => feats.All;

    /// <summary>They have changed, as with every blow.</summary>
    public Handlers dungeon_Damage_Update => feats.Changed;

    /// <summary>The server has told of dungeons, or of the player's level there.</summary>
    public readonly Handlers update_dungeon_data = new();

    /// <summary>The server lets the player in.</summary>
    public readonly Handlers BattleStarted = new();

    /// <summary>What has become of it. A second answer to the same battle isn't told.</summary>
    public readonly Handlers<rs_dungeon_end> BattleEnded = new();

    /// <summary>Dungeons number what they pay in their own way. Beyond that, numbers are those of the currencies.</summary>
    public static CurrencyType CovertDungeonRewardCurrencyType(int code) => (uint)code < (uint)rewards.Length ? rewards[code] : (CurrencyType)code;

    /// <summary>The currency of a kind of spoils, as tables name them.</summary>
    public static CurrencyType CurrencyOf(DropPropertyType spoils) => spoils switch
    {
        DropPropertyType.SPEAR => CurrencyType.PT_DUNGEON_SPEAR,
        DropPropertyType.SEMICONDUCTOR => CurrencyType.PT_DUNGEON_SEMICONDUCTOR,
        DropPropertyType.FLAG => CurrencyType.PT_DUNGEON_FLAG,
        DropPropertyType.BADGE => CurrencyType.PT_DUNGEON_BADGE,
        DropPropertyType.STONESTATUE => CurrencyType.PT_DUNGEON_STONESTATUE,
        DropPropertyType.AWAKENING_STONE => CurrencyType.PT_AWAKENING_STONE,
        DropPropertyType.RUNE_PIECE => CurrencyType.PT_RUNE_PIECE,
        DropPropertyType.EQUIPMENT_TICKET => CurrencyType.PT_SUMMON_N_TICKET_EQUIP,
        DropPropertyType.PROMOTION_TICKET => CurrencyType.PT_PROMO_SPECIALTICKET,
        _ => CurrencyType.NONE,
    };

    /// <summary>What a kind of dungeons takes at the door.</summary>
    public static CurrencyType TicketOf(DungeonType type) => type switch
    {
        DungeonType.AWAKENING => CurrencyType.PT_DUNGEON_TICKET_AWAKENING,
        DungeonType.SPECIAL => CurrencyType.PT_DUNGEON_TICKET_SOUL,
        _ => CurrencyType.PT_DUNGEON_TICKET,
    };

    /// <summary>The tickets for a kind of dungeons.</summary>
    public DungeonTimer GetTimer(DungeonType type) => type switch
    {
        DungeonType.AWAKENING => awakening,
        DungeonType.SPECIAL => special,
        _ => normal,
    };

    /// <summary>What the server has told of a dungeon; nothing yet for one that it hasn't named.</summary>
    public K75DungeonData GetDungeonData(int dungeon) => dungeons.GetValueOrDefault(dungeon);

    /// <summary>The floors of a dungeon, from the first on.</summary>
    public static List<BS_BASE_DUNGEON_FLOOR_DATA> GetDungeonFloorListByType(int dungeon) =>
        [.. CDungeonFloorData_Manager.Instance.GetInfoList().Where(floor => floor.DungeonInfoIndex == dungeon).OrderBy(floor => floor.FloorCount)];

    public static BS_BASE_DUNGEON_FLOOR_DATA? FindFloor(int dungeon, long number) =>
        CDungeonFloorData_Manager.Instance.GetInfoList().FirstOrDefault(floor => floor.DungeonInfoIndex == dungeon && floor.FloorCount == number);

    /// <summary>What an event multiplies the reward of a dungeon with; 1 without one.</summary>
    public static int GetBonusMultiplyValue(int dungeon) =>
        Models.mlEvent.GetEventDataList(EventType.DUNGEON).FirstOrDefault(found => found.param1 == dungeon && found.param2 > 0)?.param2 ?? 1;

    /// <summary>
    /// Asks to be let in. Without a ticket the player is asked whether he wants to buy some; what he leaves then can close
    /// itself.
    /// </summary>
    public void RequestStart(int dungeon, int floor, bool isSweep, Action? goesToShop = null)
    {
        if (CDungeonInfo_Manager.Instance.GetInfo(dungeon) is not { } row) return;
        if (isSweep) floor = -floor;
        if (GetTimer(row.type).RemainEntryCount > 0)
        {
            Session.On_rq_dungeon_start(dungeon, floor);
            return;
        }
        waiting = (dungeon, floor);
        Summons.GoToTabShop(K75Text.Get("dungeon.noTicket"), subTab: 2, subFilter: 2, "", goesToShop);
    }

    /// <summary>Asks who haunts the missions today. Whoever is in a battle is told after it, and meets nobody else meanwhile.</summary>
    public void RequestEchoes()
    {
        if (!visit.IsPlaying) Session.On_rq_dungeon_data();
    }

    /// <summary>Begins to count for the party that fights now.</summary>
    public void ClearDamageAmount() => feats.Begin(listsParty: true);

    /// <summary>Tells the server how the battle has gone. The first word counts.</summary>
    public void End(bool isWon) => visit.End(isWon);

    public override void Initialize()
    {
        visit.Listen(Session);
        Session.DueChanged.Add(() =>
        {
            if (Session.IsTaken(Place.Battle)) waiting = null; // the party has found something else to fight
        });
        Money.currency_data_update_event.Add(known =>
        {
            foreach (var timer in (ReadOnlySpan<DungeonTimer>)[normal, awakening, special])
                if (timer.Ticket == known.Type) timer.SetTimeValue(known);
        });
        feats.Listen(() => visit.IsPlaying);
    }

    /// <summary>A battle doesn't outlive the lobby.</summary>
    public override void ChangeScene(SceneType scene) => visit.Close();

    public override void UpdateFrame(float elapsed)
    {
        if (!visit.IsUndecided || Journey.MainBattlePause || MBattleScene.Instant is not { SceneState: MBSceneState.Battle }) return;
        BattleRemainTime = Math.Max(0, BattleRemainTime - elapsed);
        if (BattleRemainTime <= 0) End(isWon: false);
    }

    public void Net_rs_dungeon_data(rs_dungeon_data answer)
    {
        if (!Fits(answer, answer.dungeonIndex, answer.topFloorCount, answer.dungeonParam)) return;
        for (var i = 0; i < answer.dungeonIndex.Count; i++) SetDungeonData(answer.dungeonIndex[i], new(answer.topFloorCount[i], answer.dungeonParam[i]));
        update_dungeon_data.Call(this);
    }

    /// <summary>Another echo haunts a mission.</summary>
    public void Net_rs_soul_dungeon_refresh(int dungeon, int boss)
    {
        SetDungeonData(dungeon, GetDungeonData(dungeon) with { Boss = boss });
        update_dungeon_data.Call(this);
    }

    public void Net_rs_dungeon_status(rs_dungeon_status answer)
    {
        DungeonExp = answer.dungeonExp;
        awakening.Challengebuycost = K75PAM.Instant.AwakeZero(answer.challengebuycostAw);
        Journey.SetDungeonLevel(answer.dungeonLv);
        update_dungeon_data.Call(this);
    }

    /// <summary>The player has got another ticket for the awakening dungeons. A floor that was waiting for one begins.</summary>
    public void Net_rs_dungeon_purchase(rs_dungeon_purchase answer)
    {
        awakening.RemainPurchaseCount = answer.remainPurchaseCount;
        Money.SetValue(awakening.Ticket, answer.remainEntryCount, permitSetGold: false);
        Money.AddValue(CurrencyType.PT_DIAMOND, -awakening.Challengebuycost, characterUpdateCheck: true);
        Summons.StayHere();
        if (waiting is var (dungeon, floor)) Session.On_rq_dungeon_start(dungeon, floor);
    }

    public void Net_rs_dungeon_start(rs_dungeon_start answer)
    {
        if (answer.result != 0) return;
        var number = Math.Abs((long)answer.tryFloor);
        if (FindFloor(answer.dungeonIndex, number) is not { } floor)
        {
            Host.Current.Log.Warning($"{answer.Name}: dungeon {answer.dungeonIndex} has no floor {number}");
            return;
        }
        (PlayDungeonInfoIndex, PlayFloorCount, tryFloor, Journey.PlayDungeonStage) = (answer.dungeonIndex, floor.FloorCount, answer.tryFloor, floor.Index);
        Echoes.BanInfo = K75SpecialMissionModel.FindBan(floor);
        visit.Start();
        BattleRemainTime = K75PAM.Instant.DungeonTicketTime;
        Session.On_rq_currency_data(GetTimer(PlayDungeon!.type).Ticket);
        if (IsSweep)
        {
            Session.Keep(Place.Battle); // it isn't over before its end is answered
            End(isWon: true);
        }
        else BattleStarted.Call(this);
    }

    // Whoever has read the answer from the line has paid the reward.
    public void Net_rs_dungeon_end(rs_dungeon_end answer)
    {
        if (answer.result == 0 && GetDungeonData(answer.dungeonIndex) is var known)
            dungeons[answer.dungeonIndex] = known with { TopFloor = Math.Max(known.TopFloor, answer.clearFloor) };
        if (!visit.IsPlaying || answer.dungeonIndex != PlayDungeonInfoIndex) return;
        visit.Close();
        Session.Release(Place.Battle);
        if (answer.result == 0 && IsSweep) SetSweepGoldReward();
        BattleEnded.Call(this, answer);
    }

    /// <summary>The echo that haunts a mission waits on each of its floors.</summary>
    void SetDungeonData(int dungeon, K75DungeonData told)
    {
        dungeons[dungeon] = told;
        if (CDungeonInfo_Manager.Instance.GetInfo(dungeon)?.type != DungeonType.SPECIAL || CCharacter_Manager.Instance.GetInfo(told.Boss) == null) return;
        foreach (var floor in GetDungeonFloorListByType(dungeon)) floor.BossInfo[0].ChangeBoss(told.Boss, scale: -1);
    }

    void Report(bool isWon)
    {
        if (PlayDungeon is { } dungeon) Session.On_rq_dungeon_end_Ref(dungeon.type, dungeon.Index, tryFloor, isWon);
    }

    /// <summary>Each kind of monster on the floor leaves one coin, as it would in a battle.</summary>
    void SetSweepGoldReward()
    {
        if (CDungeonFloorData_Manager.Instance.GetInfo(Journey.PlayDungeonStage) is not { } floor) return;
        var kinds = floor.BossInfo.Count(boss => boss.BossIndex != 0) + floor.MonsterInfo.Count(monster => monster.MonsterIndex != 0);
        GoldAmountBySweep = K75CharacterDeathDropEffect.GoldOfCoin(floor) * kinds;
        Money.EarnGold(GoldAmountBySweep, characterUpdateCheck: true);
    }
}

/// <summary>What the server tells of a dungeon.</summary>
/// <param name="TopFloor">The highest floor that the player has cleared; 0 for none.</param>
/// <param name="Boss">The knight whose echo haunts a mission.</param>
public readonly record struct K75DungeonData(int TopFloor, int Boss);
