using System.Runtime.CompilerServices;
using Hourgate.Game;

namespace Hourgate.Content;

/// <summary>The skills of gods and raid bosses, and the extra skills of the greatest knights.</summary>
sealed partial class SpecialSkillTable : Table<BS_BASE_SPECIAL_SKILL>
{
    protected override void Fill()
    {
        AddGods();
        AddKnights();
        AddDestructionGod();
        AddRaidBosses();
    }

    /// <summary>
    /// A special skill in the slot of a character, from 0. Those with a people grow with the levels of its god.
    /// </summary>
    void Add(int character, int slot, Move move, float coolTime, string icon, CharacterArea people = CharacterArea.NONE, int[]? levels = null,
        int cutIn = 0, string? picture = null, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        var words = Keys.Deed(character, slot + 2);
        var row = new BS_BASE_SPECIAL_SKILL
        {
            Index = Keys.SpecialSkill(character, slot),
            ANameLocalIndex = words,
            ADescLocalIndex = words + 1,
            ASysCoolTime = coolTime,
            AEffectActiveLevel_type = (int)people,
            // A 0 among the levels would lock it.
            AEffectActiveLevel_Raw = levels ?? [1, 1, 1, 1, 1, 1, 1, 1, 1, 1],
            AIconName = icon,
            NoticeDirectionIndex = cutIn,
            SpSkillEXTitleLocalIndex = words,
            SpSkillEXDescLocalIndex = words + 1,
            SpSkillEXImagePath = picture,
        };
        move.WriteSpecial(row, levels == null ? [100] : Steps);
        Add(row, file, line);
    }
}
