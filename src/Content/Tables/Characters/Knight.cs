using System.Runtime.CompilerServices;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>
/// A knight as people write it. The number is that of its figure; name and words stand in content/texts/knights.txt.
/// The element is that of its usual attack.
/// </summary>
sealed record Knight(int Number, int Grade, Role Role, string Element, Move Skill, string Icon, Passive[] Passives,
    [CallerFilePath] string File = "", [CallerLineNumber] int Line = 0)
{
    public static string FigureOf(int number) => $"knight-{number:00}";
    public string Figure => FigureOf(Number);

    /// <summary>That of the knight as players win it.</summary>
    public int Key => Keys.Knight(Number);

    public CharacterArea People { get; init; }

    /// <summary>What its promotions bring; the lower grades have none.</summary>
    public Gift? Gift { get; init; }

    /// <summary>More damage to those whom somebody else has frozen, burnt, poisoned, paralysed or cursed.</summary>
    public SysEffectType Prey { get; init; }

    /// <summary>Each usual blow heals so many of the weakest, by as many percent.</summary>
    public int Mends { get; init; }

    /// <summary>An extra skill for when the gauge is full, and whether only the god of its people calls for it.</summary>
    public Move? Extra { get; init; }

    /// <summary>The greatest have a picture that flies in when they use their skill.</summary>
    public bool HasCutIn { get; init; }

    /// <summary>Won in guild raids. Its promotions take soul stones from there, and no tickets.</summary>
    public bool IsFromRaids { get; init; }

    public bool CanPromote => Grade >= K75PAM.Instant.PromoMinGrade;

    /// <summary>It takes every promotion to be awakened, and grade 4 lacks the last.</summary>
    public bool CanAwaken => Grade >= 5;

    /// <summary>The keys of its forms: as players win it, promoted, awakened.</summary>
    public IEnumerable<int> Forms => new[] { Key, Keys.Promoted(Number), Keys.Awakened(Number) }.Take(CanAwaken ? 3 : CanPromote ? 2 : 1);

    /// <summary>Each grade is half as good again as the one below.</summary>
    public double Power => Math.Pow(1.5, Grade - 1);

    /// <summary>A hammer is too slow for what flies overhead.</summary>
    public Move Attack
    {
        get
        {
            var attack = Move.Strike(Element, 100) with { Low = Role == Role.Guard, Throw = Role == Role.Guard ? 1 : 0 };
            if (Mends > 0) return attack.And(SysEffectType.HEALING, Mends, 1, SysEffectTargetType.LOW_HP);
            return Prey == SysEffectType.NONE ? attack : attack.And(Prey, 40 + 10 * Grade, 0);
        }
    }

    /// <summary>Percent of its attacks that become its skill: as often as makes all skills of a grade worth the same.</summary>
    public double SkillChance => Skill.Chance(1.4 + 0.15 * Grade - Attack.Worth);
}

/// <summary>Everyone whom players can win. Each people has every role, and more of the lower grades.</summary>
static partial class Knights
{
    public static IReadOnlyList<Knight> All { get; } =
    [
        .. Humans.Select(knight => knight with { People = CharacterArea.HUMAN }),
        .. Fae.Select(knight => knight with { People = CharacterArea.VELISHRY }),
        .. Wolves.Select(knight => knight with { People = CharacterArea.WOLF }),
    ];
}
