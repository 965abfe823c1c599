using Hourgate.Game;
using static Hourgate.Game.CharacterAttackRangeType;
using static Hourgate.Game.CharacterAttackType;

namespace Hourgate.Content;

/// <summary>
/// What a kind of fighter makes of its power. All are worth the same: who lasts longer or stands farther back
/// strikes less hard. Health is in parts of the usual, defences and chances are percent, reach is pixels.
/// </summary>
sealed record Role(double Health, float Pace, float Speed, int Reach, float Armour, float Ward, float Dodge, float Critical, CharacterAttackType Attack = PHYSICAL)
{
    public static readonly Role Guard = new(1.6, 0.7f, 1.6f, 45, 30, 20, 2, 5);
    public static readonly Role Fighter = new(1.1, 1, 1.9f, 45, 20, 12, 6, 12);
    public static readonly Role Lancer = new(1, 0.9f, 2, 80, 15, 12, 6, 10);
    public static readonly Role Archer = new(0.75, 1, 1.7f, 280, 8, 8, 8, 18);
    public static readonly Role Mage = new(0.65, 0.75f, 1.5f, 250, 5, 25, 4, 8, MAGICAL);
    public static readonly Role Healer = new(0.8, 0.8f, 1.5f, 240, 8, 20, 4, 5, MAGICAL);

    const double CriticalPower = 160;

    /// <summary>Of their health, what those have who fly: in the tower and in raids nobody gets at them from near by.</summary>
    const double WingedHealth = 0.8;

    public bool Flies { get; private init; }

    /// <summary>This role for those who fly above all heads.</summary>
    public Role Winged => this with { Flies = true };

    public bool IsRanged => Reach >= 150;

    /// <summary>How much damage it bears, against one with health 1 and no defence.</summary>
    public double Toughness => Health / (1 - (Armour + Ward) / 200) / (1 - Dodge / 100);

    /// <summary>Damage of one attack. With power 1, equals need about ten seconds to beat each other.</summary>
    public double Damage => 15 / (Toughness * (1 + Reach / 800.0) * (1 + Critical / 100 * (CriticalPower / 100 - 1)) * Pace);

    /// <summary>A fighter of this kind that looks like a figure, still without type and people.</summary>
    public BS_BASE_CHARACTER Row(int key, string figure, double power) => new()
    {
        Index = key,
        LocalNameIndex = Keys.Name(key),
        _BaseCharIndex = key,
        PositionType = Flies ? CharacterPositionType.AIR : CharacterPositionType.EARTH,
        AttackType = Attack,
        AttackRangeType = IsRanged ? FAR : NEAR,
        AttackDistance = Reach,
        Damage = Round(Damage * power),
        AttackSpeed = Pace,
        AttackWait = 0.3f,
        MovingSpeed = Speed,
        CriticalPercentage = Critical,
        CriticalPower = CriticalPower,
        HP = Round(100 * Health * (Flies ? WingedHealth : 1) * power),
        PhysicalDefense = Armour,
        MagicalDefense = Ward,
        AvoidPercentage = Dodge,
        CharImagePath = Keys.FigureFolder,
        EffectImagePath = Keys.EffectFolder,
        ImageName = figure,
        UIListIconName = $"face-{figure}",
        UIShadowScale = [1, 1],
    };

    static double Round(double amount) => Amounts.Round(amount, amount < 100 ? 1 : 0);
}
