using System.Runtime.CompilerServices;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>What everyone on a battlefield does by themselves.</summary>
sealed partial class CharacterSkillTable : Table<BS_BASE_CHARACTER_SKILL>
{
    protected override void Fill()
    {
        AddKnights();
        AddHeroesAndGods();
        AddMonsters();
        AddTowerMonsters();
        AddRaidBosses();
    }

    /// <summary>
    /// An attack and, if there is one, a skill. The chance is percent; each promotion adds a tenth of it. Texts are
    /// those of the character itself unless it shares another's.
    /// </summary>
    void Add(int character, Role role, Move attack, Move? skill = null, double chance = 0, string? icon = null, int texts = 0,
        [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        if (texts == 0) texts = character;
        var row = Row(character, role, attack, skill, chance);
        (row.NNameLocalIndex, row.NDescLocalIndex, row.NIconName) = (Keys.Deed(texts, 0), Keys.Deed(texts, 0) + 1, "attack");
        if (skill != null) (row.ANameLocalIndex, row.ADescLocalIndex, row.AIconName) = (Keys.Deed(texts, 1), Keys.Deed(texts, 1) + 1, icon);
        Add(row, file, line);
    }

    /// <summary>An attack and a skill without words, for those whose skills no screen explains.</summary>
    static BS_BASE_CHARACTER_SKILL Row(int character, Role role, Move attack, Move? skill = null, double chance = 0)
    {
        var row = new BS_BASE_CHARACTER_SKILL { Index = character };
        attack.WriteAttack(row, role.IsRanged);
        if (skill != null)
        {
            (row.AChance, row.AChanceUpValue) = ((int)Math.Round(chance * 10), (int)Math.Round(chance));
            skill.WriteSkill(row, role.IsRanged);
        }
        return row;
    }
}
