namespace Hourgate.Game;

// What characters are in a battle, and their skills there.
public static partial class K75CharacterUtil
{
    /// <summary>One of a character's skills. The extra one is that which has waited longest.</summary>
    public static K75Skill GetSkill(K75CharacterData character, K75SkillType kind) => kind switch
    {
        K75SkillType.Normal => new(character.tableSkill, null, null),
        K75SkillType.Active => new(null, character.tableSkill, null),
        K75SkillType.ExSpecial => new(null, null, character.tableExSpecialSkill.TryPeek(out var next) ? next : null),
        _ => new(null, null, character.tableSpecialSkill[kind - K75SkillType.Special1]),
    };

    /// <summary>One of two names with a comma between them: for whoever faces right, then left.</summary>
    public static string GetSkillPrefabNameSplit(bool leftToRight, string? name) => NameAt(name, leftToRight ? 0 : 1);

    /// <summary>One of the names in a cell, from 0; the last one also stands for those that are missing.</summary>
    internal static string NameAt(string? names, int place)
    {
        // PERF: most cells have a single name, and battles ask for it with every blow.
        if (names?.Contains(',') != true) return names ?? "";
        var all = names.Split(',');
        return all[Math.Min(place, all.Length - 1)];
    }

    // What strikes without being a character, such as a trap, is neither kind of attack, and may have what is for either.
    public static bool isChar_PhysicalAttack(K75CharacterData? character) => character?.table?.AttackType is null or CharacterAttackType.PHYSICAL;
    public static bool isChar_MagicalAttack(K75CharacterData? character) => character?.table?.AttackType is null or CharacterAttackType.MAGICAL;

    public static bool isMeleeAttack(K75CharacterData? character) => character?.table?.AttackRangeType is null or CharacterAttackRangeType.NEAR;
    public static bool isAirCharacter(K75CharacterData? character) => character?.table?.PositionType == CharacterPositionType.AIR;

    /// <summary>Whether somebody fights with the skills of a god: on stages the hero does, elsewhere the god itself.</summary>
    public static bool isGodCharacter(K75CharacterData? character, K75BattleType battle) =>
        character?.table?.Type == (battle == K75BattleType.MainBattle ? CharacterType.HERO : CharacterType.GOD);

    /// <summary>On the player's side only a god counts as a boss.</summary>
    /// <param name="grade">What the stage made of a monster.</param>
    public static bool IsBoss(K75CharacterData? character, bool myChar, StageMonsterGrade grade) => character?.table?.Type is { } type
        && (myChar ? type == CharacterType.GOD : type == CharacterType.RAID_BOSS || grade != StageMonsterGrade.UNIT);
}
