using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Content.Carving;
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Content;

/// <summary>
/// Something that a rune does for the knight who wears it, by its value in the first rank. What has a bound grows more
/// slowly with the rank, and small chances begin with more: battles draw whole numbers.
/// </summary>
sealed record Carving(SysEffectType Kind, double First, double PerRank)
{
    public static readonly Carving
        Attack = new(INCREASE_ATTACK_ABLITY, 5, 1.35),
        Health = new(INCREASE_STAMINA, 6, 1.35),
        CriticalDamage = new(INCREASE_CRITICAL_DAMAGE, 8, 1.35),
        AttackSpeed = new(INCREASE_ATTACK_SPEED, 2, 1.2),
        Critical = new(INCREASE_CRITICAL_RATIO, 20, 1.065),
        Evasion = new(INCREASE_AVOID_RATIO, 20, 1.065),
        Armour = new(INCREASE_PHYSICAL_DEFENSE, 3, 1.2),
        Ward = new(INCREASE_MAGICAL_DEFENSE, 4, 1.2);

    public int Effect => Keys.Effect(Kind);

    public double Value(int rank, double share = 1) => First * share * Math.Pow(PerRank, rank - 1);
}

/// <summary>Six runes of a rank, and what two, four and all of them do together. Names stand in content/texts/runes.txt.</summary>
sealed record RuneSet(Carving Two, Carving Four, Carving Six, [CallerLineNumber] int Line = 0)
{
    /// <summary>From rank 1 to 11.</summary>
    public static readonly RuneSet[] All =
    [
        new(Armour, Health, Armour), // the hedge
        new(Health, Ward, Health), // the hearth
        new(Evasion, Critical, Evasion), // the fox
        new(Ward, Health, Ward), // the rain
        new(Armour, Attack, Health), // the smithy
        new(Critical, CriticalDamage, Evasion), // the raven
        new(Health, Ward, Attack), // the tide
        new(AttackSpeed, Critical, Attack), // the storm
        new(Attack, Armour, Health), // the dragon
        new(CriticalDamage, Critical, Attack), // the stars
        new(AttackSpeed, Health, Attack), // the hour
    ];

    /// <summary>Two alike make one of the next rank.</summary>
    public const int Alike = 2;

    /// <summary>Shards that this takes besides.</summary>
    public static int Shards(int rank) => (int)(Math.Round(2 * Math.Pow(1.6, rank - 1)) * 5);
}

sealed class RuneTable : Table<BS_BASE_RUNE_INFO>
{
    static readonly (string Word, Carving Does)[] Kinds =
        [("helmet", Armour), ("armour", Health), ("boots", AttackSpeed), ("weapon", Attack), ("amulet", CriticalDamage), ("ring", Critical)];

    /// <summary>Two ranks look alike.</summary>
    static readonly string[] Looks = ["normal", "advanced", "rare", "epic", "legend", "myth"];

    protected override void Fill()
    {
        for (var rank = 1; rank <= RuneSet.All.Length; rank++)
            for (var kind = RuneEquipmentType.Helmet; kind <= RuneEquipmentType.Ring; kind++)
                Add(Rune(rank, kind), line: RuneSet.All[rank - 1].Line);
    }

    static BS_BASE_RUNE_INFO Rune(int rank, RuneEquipmentType kind)
    {
        var (word, does) = Kinds[(int)kind];
        var look = (rank - 1) / 2;
        var row = new BS_BASE_RUNE_INFO
        {
            Index = Keys.Rune(rank, kind),
            RuneLocalIndex = Keys.RuneName(rank, (int)kind),
            RuneSetIndex = rank,
            Rank = rank,
            RuneType = kind,
            SysEffectIndex = does.Effect,
            SysEffectPercent = (float)Amounts.Round(does.Value(rank), 1),
            UIListIconName = $"rune-{word}-{Looks[look]}",
            Grade = look + 1,
            PaymentType = ShopPaymentType.PROPERTY,
            PaymentCost = 10 << rank - 1, // it is made of so many of the first rank
        };
        if (rank < RuneSet.All.Length)
            (row.RequireRuneIndex, row.RequireRuneIndextype, row.RequireRuneAmount, row.RequireFragAmount) =
                (row.Index, Keys.Rune(rank + 1, kind), RuneSet.Alike, RuneSet.Shards(rank));
        return row;
    }
}

sealed class RuneSetTable : Table<BS_BASE_SET_RUNE_ITEM>
{
    protected override void Fill()
    {
        for (var rank = 1; rank <= RuneSet.All.Length; rank++)
        {
            var set = RuneSet.All[rank - 1];
            Add(new()
            {
                Index = rank,
                SetLocalIndex = Keys.RuneName(rank),
                RunIndexes = [.. Enum.GetValues<RuneEquipmentType>().Select(kind => Keys.Rune(rank, kind))],
                setRuneInfos = [Together(2, set.Two, rank, 1), Together(4, set.Four, rank, 1.5), Together(6, set.Six, rank, 2)],
            }, line: set.Line);
        }
    }

    static SetRuneInfo Together(int runes, Carving does, int rank, double share) =>
        new() { SetRuneNumbers = runes, SetSysEffectIndex = does.Effect, SetSysEffectPercent = (int)Math.Round(does.Value(rank, share)), TargetArea = SysEffectTargetType.MY_SELF };
}

/// <summary>Percent for each rune that someone owns, from rank 5. A rune is worth more than the two that it was made of.</summary>
sealed class RuneBonusTable : Table<BS_BASE_RUNE_BONUS>
{
    static readonly float[] Medals = [1, 2.5f, 6, 14, 32, 75, 180], Gold = [0.5f, 1.2f, 3, 7, 16, 36, 80];

    protected override void Fill()
    {
        for (var i = 0; i < Medals.Length; i++)
        {
            Add(new() { Index = 5 + i, BonusType = RuneBonusType.MEDAL, RuneRare = 5 + i, BonusSysIndex = Keys.Effect(INCREASE_REBIRTH_MEDAL_AMOUNT_HAVE), Bouns = Medals[i] });
            Add(new() { Index = 105 + i, BonusType = RuneBonusType.CITY_GOLD, RuneRare = 5 + i, BonusSysIndex = Keys.Effect(INCREASE_PRODUCTION_GOLD_AMOUNT), Bouns = Gold[i] });
        }
    }
}
