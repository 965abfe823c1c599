using System.Runtime.CompilerServices;
using Hourgate.Game;
using static Hourgate.Content.Bonus;
using static Hourgate.Game.SysEffectTargetType;

namespace Hourgate.Content;

/// <summary>
/// A book about some knights: its cover, its stars, the numbers of the knights, and what its lines give. The first two
/// or three lines open with the book; knights who can be promoted write one more at each of some promotions. Title and
/// lines stand in content/texts/secretfiles.txt.
/// </summary>
sealed record SecretFile(string Cover, int Stars, int[] Knights, Bonus[] Lines, int[]? Promotions = null, [CallerLineNumber] int Line = 0)
{
    /// <summary>The tab on which it stands. Summons and knights tell only of the tales.</summary>
    const int Tale = 1, Craft = 2, Feast = 3;

    public int Kind { get; init; } = Tale;

    public static readonly SecretFile[] All =
    [
        // Rowan, Lirien. The tutorial opens it.
        new("gatewatch", 1, [1, 2], [Attack, CriticalDamage]),
        // Torvi, Runa, Holt
        new("wolfsong", 2, [36, 15, 45], [Attack.For(WOLF), Health.For(WOLF)]),
        // Lirien, Lark, Teasel
        new("faewing", 2, [2, 56, 41], [Critical.For(VELISHRY), Evasion.For(VELISHRY)]),
        // Cassim, Yarrow, Kaldr
        new("harpsong", 2, [13, 29, 60], [Attack.For(FAR_UNIT), AttackSpeed.For(FAR_UNIT)]),
        // Wren, Nerys, Alderic
        new("deepwater", 3, [46, 38, 10], [Spells, Health, Ward]),
        // Briar, Jari, Silke
        new("masquerade", 3, [5, 48, 12], [AttackSpeed, Critical, Evasion]),
        // Hazel, Zinnia, Rusk, Ashlin
        new("embertongue", 3, [49, 8, 9, 44], [Spells, Weapons, CriticalDamage]),
        // Snorri, Nell, Arnica
        new("stargazers", 3, [21, 34, 32], [Spells, Armour, Estates]),
        // Thistlewick, Sorrel, Fennel, Teasel
        new("thornrose", 4, [22, 14, 50, 41], [Attack, Health, Toughness]),
        // Umbrin, Velian, Sylvaine
        new("graveoath", 4, [11, 17, 53], [Evasion, Attack.For(VELISHRY), CriticalDamage, Cores], [1, 1, 3, 5]),
        // King Osric, Queen Ilara, Aurelind, Ulfar
        new("crownless", 5, [52, 25, 59, 24], [Health, Attack, AttackSpeed, Toughness, Medals], [1, 1, 2, 4, 6]),
        // Mother Hesper, Eira, Elowen, Ravn
        new("lasthour", 5, [19, 57, 26, 42], [Health, Toughness, Attack, CriticalDamage, Cores], [1, 1, 2, 3, 5]),

        // Dessa, Tansy, Agnes
        new("rooftree", 2, [7, 23, 58], [Armour, Estates, Building]) { Kind = Craft },
        // Alderic, Oma Birka, Wren
        new("goodspoon", 3, [10, 18, 46], [Health, Ward, Training]) { Kind = Craft },
        // Bram, Yarrow, Ylva
        new("leftwind", 4, [37, 29, 33], [Attack.For(FAR_UNIT), Critical.For(FAR_UNIT), DungeonSpoils]) { Kind = Craft },
        // Corin, Rotte, Fennel
        new("soupsong", 2, [28, 30, 50], [Health, Toughness]) { Kind = Feast },
        // Snorri, Hekla, Nettle
        new("midnightpie", 3, [21, 39, 47], [Spells, Evasion, Harvests]) { Kind = Feast },
        // Hrodd, Ottilie, Sigrun, Eira
        new("longtoast", 4, [3, 31, 51, 57], [Toughness, Health, TowerSpoils, Medals], [1, 1, 3, 5]) { Kind = Feast },
    ];

    public const int MaxLevel = 10;

    /// <summary>Dust that takes it to a level. It begins at the first.</summary>
    public int Dust(int level) => (int)Math.Round(10 * Stars * Math.Pow(level - 1, 1.5));

    /// <summary>A line of the first level is worth less than half a piece of equipment; the last has more than five times as much.</summary>
    public float[] Values(int level) => [.. Lines.Select(bonus => (float)Amounts.Round(bonus.Value(Stars, 0.4) * (0.5 + 0.5 * level), 1))];
}

sealed class SecretFileTable : Table<SecretFile_Set_Info>
{
    protected override void Fill()
    {
        for (var number = 1; number <= SecretFile.All.Length; number++)
        {
            var file = SecretFile.All[number - 1];
            Add(new()
            {
                Index = Keys.SecretFile(number),
                NameLocalize = Keys.SecretFileText(number),
                SetImagePath = $"secret-{file.Cover}",
                Target_Type = file.Kind,
                Target_Index = Array.ConvertAll(file.Knights, Keys.Knight),
                Buff_Sys_index = Array.ConvertAll(file.Lines, bonus => bonus.Effect),
                Require_PromoLevel = file.Promotions ?? Array.ConvertAll(file.Lines, _ => 1),
                Buff_Sys_Local = [.. file.Lines.Select((_, i) => Keys.SecretFileText(number, i + 1))],
                StarNumber = file.Stars,
            }, line: file.Line);
        }
    }
}

sealed class SecretFileLevelTable : Table<SecretFile_LvUp_Info>
{
    protected override void Fill()
    {
        for (var number = 1; number <= SecretFile.All.Length; number++)
            for (var level = 1; level <= SecretFile.MaxLevel; level++)
            {
                var file = SecretFile.All[number - 1];
                Add(new() { Index = number * 100 + level, Level = level, Need_Material = file.Dust(level), Target_Group = Keys.SecretFile(number), Buff_Sys_Value = file.Values(level) }, line: file.Line);
            }
    }
}

/// <summary>Each promotion of one of its knights makes a book's lines worth 5 percent more. The game wants a row for every sum.</summary>
sealed class SecretFilePromotionTable : Table<SecretFile_PromoUP_Info>
{
    protected override void Fill()
    {
        var most = SecretFile.All.Max(file => file.Knights.Length) * (K75PAM.Instant.PromoMaxLevel_5s - 1);
        for (var promotions = 0; promotions <= most; promotions++)
            Add(new() { Index = promotions + 1, RequireTotalPromo = promotions, Buff_Sys_PerPromoUP = 1 + 0.05f * promotions });
    }
}
