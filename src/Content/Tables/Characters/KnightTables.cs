using Hourgate.Game;

namespace Hourgate.Content;

sealed partial class CharacterTable
{
    /// <summary>Soul stones that make a knight, by grade.</summary>
    static readonly int[] SoulStones = [10, 20, 30, 50, 80];

    void AddKnights()
    {
        foreach (var knight in Knights.All)
            foreach (var (evolution, form) in knight.Forms.Index())
                Add(Form(knight, form, evolution), knight.File, knight.Line);
    }

    /// <summary>A knight as it is, promoted or awakened. What each promotion adds comes on top, from the parameters.</summary>
    static BS_BASE_CHARACTER Form(Knight knight, int key, int evolution)
    {
        string[] looks = ["", "-promoted", "-awakened"];
        var row = knight.Role.Row(key, knight.Figure + looks[evolution], knight.Power * (1 + 0.2 * evolution));
        row._BaseCharIndex = knight.Key;
        var next = knight.Forms.ElementAtOrDefault(evolution + 1);
        if (evolution == 0) row._Transformer = next;
        else row.AwTransformer = next;
        row.LocalNameIndex = Keys.Name(row._BaseCharIndex);
        (row.Type, row.Area, row.Rank, row.EvolutionGrade) = (CharacterType.UNIT, knight.People, knight.Grade + evolution, evolution);
        row.SoulStone = SoulStones[knight.Grade - 1];
        // From 1 to 10. Only those above 6 enter with a fanfare, so the famous begin at grade 4.
        row.Salary = knight.Grade * 2 - (knight.HasCutIn ? 0 : 1);
        row.Region = knight.IsFromRaids ? CharacterRegionType.RAID : CharacterRegionType.STANDARD;
        row.rune_rank = AwakeningRuneMaxTable.Best(knight.Grade, evolution);
        row.ExSkillPoint = 1;
        if (knight.HasCutIn) (row.NoticeDirectionSkillIndex, row.NoticeDirectionSpawnIndex, row.ExSkillNoticeAddPoint) = (row._BaseCharIndex, row._BaseCharIndex, 2);
        if (knight.Extra != null) (row.ExSpecialSkillIndex, row.ExSpecialSkillActiveType) = (Keys.SpecialSkill(row._BaseCharIndex, 0), ExSkillCharacterGroupType.SAME_GROUP);
        row.PromoPassiveSkillLocalIndex = knight.Gift?.Description ?? Gift.None;
        return row;
    }
}

sealed partial class CharacterSkillTable
{
    void AddKnights()
    {
        // They strike from up to 1.3 times their reach. A skill that fell short of that would come half as often as its text says.
        foreach (var knight in Knights.All)
            foreach (var form in knight.Forms)
                Add(form, knight.Role, knight.Attack, knight.Skill with { Reach = 1.3f }, knight.SkillChance, $"skill-{knight.Icon}", knight.Key, knight.File, knight.Line);
    }
}

sealed partial class SpecialSkillTable
{
    void AddKnights()
    {
        foreach (var knight in Knights.All)
            if (knight.Extra != null)
                // Its turn comes when it comes, also while nobody is near yet.
                Add(knight.Key, 0, knight.Extra with { Reach = 3 }, 10, $"skill-{knight.Icon}", cutIn: Keys.Awakened(knight.Number),
                    picture: $"face-{knight.Figure}-awakened", file: knight.File, line: knight.Line);
    }
}

sealed class CharacterPassiveSkillTable : Table<BS_BASE_CHARACTER_PASSIVE_SKILL>
{
    protected override void Fill()
    {
        foreach (var knight in Knights.All)
            foreach (var form in knight.Forms)
                Add(new() { Index = form, passiveSkillInfo = [.. knight.Passives.Select((passive, slot) => passive.Row(slot, knight.Grade))] }, knight.File, knight.Line);
    }
}
