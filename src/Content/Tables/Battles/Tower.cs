using Hourgate.Game;
using static Hourgate.Game.CurrencyType;
using static Hourgate.Game.StageMonsterGrade;

namespace Hourgate.Content;

/// <summary>A floor of the tower: which room it has, and which guise of the god owns it.</summary>
sealed record TowerFloor(int Number)
{
    public const int Top = 70;

    public static IEnumerable<TowerFloor> All => Enumerable.Range(1, Top).Select(number => new TowerFloor(number));

    /// <summary>Ten floors to each guise, and wrath last; at the top all of them fight over the stairs.</summary>
    public DestructionGod God => DestructionGod.All[Number == Top ? 0 : (Number <= 40 ? (Number - 1) / 10 + 1 : Number) % 4];

    public string Colour => TowerRoom.Colours[God.Guise];

    public TowerRoom Room
    {
        get
        {
            var type = Number % 10 == 0 ? DestroyRoomType.BOSS : Number % 5 == 0 || Number % 10 == 8 ? DestroyRoomType.MID_BOSS : DestroyRoomType.UNIT;
            var rooms = TowerRoom.All.Where(room => room.Type == type).ToArray();
            var place = type switch { DestroyRoomType.UNIT => Number, DestroyRoomType.MID_BOSS => Number / 5, _ => Number / 10 - 1 };
            return rooms[place % rooms.Length];
        }
    }

    /// <summary>Levels from medals that a usual party needs; other levels don't count here.</summary>
    public int Level => 5 + 12 * (Number - 1) + (Number - 1) * (Number - 1) * 2 / 5;

    /// <summary>Points of a small monster: those of a whole floor rise from one to the next, whatever its room holds.</summary>
    public double KillPoint => Math.Round(200 * Math.Pow(1.08, Number - 1) / Room.Weight);

    /// <summary>
    /// Every tenth floor pays most, and every floor something that one can use at once. The last one pays each time, and so
    /// less than a ticket costs.
    /// </summary>
    public (CurrencyType Currency, int Amount) Reward => (Number % 10) switch
    {
        _ when Number == Top => (PT_DIAMOND, 60),
        0 => (PT_DIAMOND, 100 + 5 * Number),
        5 => (PT_PROMO_SPECIALTICKET, 1 + Number / 20),
        1 or 6 => (PT_SUMMON_N_TICKET_KNIGHT, 2 + Number / 10),
        2 or 7 => (PT_SUMMON_N_TICKET_EQUIP, 2 + Number / 10),
        3 or 8 => (PT_SUMMON_N_TICKET_ARTIFACT, 2 + Number / 10),
        _ => (PT_DIAMOND, 30 + Number),
    };
}

sealed class TowerFloorTable : Table<BS_BASE_DESTROY_FLOOR_DATA>
{
    protected override void Fill()
    {
        // The list of floors ends on the ground.
        Add(new() { Index = 0 });
        foreach (var floor in TowerFloor.All) Add(Row(floor));
    }

    static BS_BASE_DESTROY_FLOOR_DATA Row(TowerFloor floor)
    {
        var number = floor.Number;
        // It takes the first floors lightly.
        int[] thresholds = number < 5 ? [40] : number < 15 ? [60, 25] : [70, 40, 15];
        return new()
        {
            Index = number,
            FloorNum = number,
            FloorKillPoint = floor.KillPoint * floor.Room.Weight,
            RewardType = DestroyFloorPropertyRewardType.CURRENCY,
            SummonDataIndex = (int)floor.Reward.Currency,
            RewardAmount = floor.Reward.Amount,
            ArtifactPieceAmount = Amounts.Neat(300 * Math.Pow(1.1, number - 1)),
            RoomData = [number],
            DGodSkillHP = thresholds,
            DGodSkillIndex = [.. thresholds.Select((_, slot) => Keys.SpecialSkill(floor.God.Key, slot))],
            // A burden on everybody, which no battle deals yet.
            FloorSysEffectIndex = 0,
            FloorSysEffectValuePercent = 0,
            ExpValue = 10 + 2 * number,
            MonsterKillPoint = floor.KillPoint,
            MidBossKillPoint = TowerRoom.WeightOf(MID_BOSS) * floor.KillPoint,
            BossKillPoint = TowerRoom.WeightOf(BOSS) * floor.KillPoint,
        };
    }
}

sealed class TowerRoomTable : Table<BS_BASE_DESTROY_ROOM_DATA>
{
    protected override void Fill()
    {
        foreach (var floor in TowerFloor.All) Add(Row(floor));
    }

    /// <summary>
    /// However many monsters a room has, it is worth what its level says. Whoever just wins it needs up to half of the minute that
    /// he has, and on the first floors a few seconds. What items add to everybody grows too, hence the twentieth.
    /// </summary>
    static BS_BASE_DESTROY_ROOM_DATA Row(TowerFloor floor)
    {
        var worth = Math.Pow(1.05, floor.Number - 1);
        // Higher up they bear more and strike less: a win by a hair takes its time.
        var longer = 1 + floor.Number / 25.0;
        var packs = floor.Room.Packs.Select(pack => (pack.Count, Monster: pack.Monster(floor.Colour)));
        var health = (int)(100 * worth * 25 * longer / packs.Sum(pack => pack.Count * pack.Monster.Hardiness));
        var damage = (int)(100 * worth * 8 / longer / packs.Sum(pack => pack.Count * pack.Monster.Fierceness));
        return new()
        {
            Index = floor.Number,
            FloorNum = floor.Number,
            RoomNum = 1,
            RoomType = floor.Room.Type,
            MonsterUpgradeLv = floor.Level,
            MidBossUpgradeLv = floor.Level,
            BossUpgradeLv = floor.Level,
            MonsterDamageBuff = damage,
            MonserHPBuff = health,
            MidBossDamageBuff = damage,
            MidBossHPBuff = health,
            // The god itself counts as one, and in most rooms it is the only one.
            BossDamageBuff = floor.Room.Type == DestroyRoomType.BOSS ? damage : (int)(100 * worth / longer),
            BossHPBuff = health,
            RoomLevelPath = Keys.RoomFolder,
            RoomLevelName = floor.Room.Level(floor.Colour),
            DgodCharTableIndex = floor.God.Key,
        };
    }
}

sealed class TowerLevelTable : Table<BS_BASE_DESTROY_LV_EXP_DATA>
{
    protected override void Fill()
    {
        var total = 0;
        for (var level = 1; level <= 50; level++)
        {
            var needed = level == 1 ? 0 : (int)Amounts.Neat(50 * Math.Pow(1.14, level - 2));
            Add(new() { Index = level, Level = level, NeedExp = needed, TotalExp = total += needed });
        }
    }
}

/// <summary>Blessings for a climb, of which a player could choose one. The game doesn't ask for them yet.</summary>
sealed class TowerBuffTable : Table<BS_BASE_DESTROY_BUFF_DATA>
{
    protected override void Fill()
    {
        Buff(1, SysEffectType.INCREASE_ATTACK_ABLITY, 30);
        Buff(2, SysEffectType.INCREASE_STAMINA, 40);
        Buff(3, SysEffectType.INCREASE_ATTACK_SPEED, 20);
        Buff(4, SysEffectType.INCREASE_CRITICAL_DAMAGE, 60);
        Buff(5, SysEffectType.BOSS_ADD_DAMAGE, 50);
        Buff(6, SysEffectType.INCREASE_DGOD_TIME, 10);
    }

    void Buff(int key, SysEffectType kind, int value) => Add(new()
    {
        Index = key,
        BuffNameLocalIndex = Keys.EffectName(kind),
        BuffEffectLocalIndex = Keys.EffectText(kind),
        SysEffectIndex = Keys.Effect(kind, SysEffectTargetType.DGOD_ALL),
        SysEffectValue = value,
    });
}
