/*
 * Turns what a character, an effect or a ban is into the name of the sprite that marks it, or into
 * a text for some kinds. Nearly all of it is tables: a method casts an enum value to its number
 * and takes the name at that place, so the order of names must follow the enum's values. The first
 * argument of a table is the number of its first name, mostly 1, which leaves 0 without a mark.
 * Gods go through GodArea first, which gives 0 for whoever isn't one. GetBanIcons puts together
 * marks from several of these tables.
 */
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// How screens mark what a character is. Whatever has no mark gives an empty name.
public static partial class K75CharacterUtil
{
    /// <summary>
    /// Counts from 0 after NONE, so PHYSICAL is 0 and MAGICAL 1, the places in defences. The tables
    /// for CharacterAttackType have physical at 1, so the two enums' numbers can't stand in for
    /// each other.
    /// </summary>
    public enum DefensType { NONE = -1, PHYSICAL, MAGICAL }

    // By people: humans, fae, wolves, and the two that nobody belongs to.
    [Sprite] static readonly Choice<string> areaIcons = new(1,
        "ui_group_icon_area_human", "ui_group_icon_area_orvane", "ui_group_icon_area_wolf", "ui_group_icon_area_wolf", "ui_group_icon_area_human") { Fallback = "" };
    /// <summary>
    /// Differs from areaIcons in style, and at 5, where it has the global mark instead of the human
    /// one.
    /// </summary>
    [Sprite] static readonly Choice<string> basicAreaIcons = new(1,
        "ui_icon_basic_grouphuman", "ui_icon_basic_grouporvane", "ui_icon_basic_groupwolf", "ui_icon_basic_groupwolf", "ui_icon_basic_groupglobal") { Fallback = "" };
    /// <summary>
    /// Area 4 borrows the human bar. Area 5 has no place here and gets the empty name, as does the
    /// 0 of somebody who is no god.
    /// </summary>
    [Sprite] static readonly Choice<string> godGauges = new(1,
        "ui_button_group_human_bar", "ui_button_group_orvane_bar", "ui_button_group_wolf_bar", "ui_button_group_human_bar") { Fallback = "" };
    /// <summary>
    /// Keeps the places of godGauges, since both are asked with the same area and a point must
    /// match its bar.
    /// </summary>
    [Sprite] static readonly Choice<string> godGaugePoints = new(1,
        "ui_button_group_human_bar_effect", "ui_button_group_orvane_bar_effect", "ui_button_group_wolf_bar_effect", "ui_button_group_human_bar_effect") { Fallback = "" };
    /// <summary>
    /// Here area 4 has a crest of its own, and 5 borrows that of the wolves.
    /// </summary>
    [Sprite] static readonly Choice<string> godCrests = new(1,
        "ui_button_group_human_back", "ui_button_group_velishry_back", "ui_button_group_wolf_back", "god_afri_big", "ui_button_group_wolf_back") { Fallback = "" };
    [Sprite] static readonly Choice<string> godFaces = new(1, "face-god-dawn", "face-god-tide", "face-god-grove", "face-god-ember") { Fallback = "" };
    /// <summary>
    /// Same places as godFaces, so that one area gives a face and the frame that belongs to it.
    /// </summary>
    [Sprite] static readonly Choice<string> godFrames = new(1,
        "common_destroy_btn_god_top_asia", "common_destroy_btn_god_top_eu", "common_destroy_btn_god_top_amer", "common_destroy_btn_god_top_afri") { Fallback = "" };

    // Who has no kind of attack strikes with his hands.
    [Sprite] static readonly Choice<string> attackTypes = new(0, "ui_icon_basic_type_physical", "ui_icon_basic_type_physical", "ui_icon_basic_type_magical") { Fallback = "" };
    /// <summary>
    /// Starts at 1, unlike attackTypes: who has no kind of attack gets no mark here, but the
    /// physical one there.
    /// </summary>
    [Sprite] static readonly Choice<string> attackDamageTypes = new(1, "ui_character_icon_attack_physical", "ui_character_icon_attack_magical") { Fallback = "" };
    [Sprite] static readonly Choice<string> attackDamageCircles = new(1, "gui_etc_target_physical_icon", "gui_etc_target_magical_icon") { Fallback = "" };
    [Sprite] static readonly Choice<string> attackRanges = new(1, "ui_icon_basic_melee", "ui_icon_basic_range") { Fallback = "" };
    [Sprite] static readonly Choice<string> attackRangeCircles = new(1, "gui_etc_target_melee_icon", "gui_etc_target_range_icon") { Fallback = "" };
    [Sprite] static readonly Choice<string> positions = new(1, "ui_icon_basic_ground", "ui_icon_basic_air") { Fallback = "" };
    /// <summary>
    /// Goes by DefensType, hence from 0; NONE is -1 and falls to the empty name.
    /// </summary>
    [Sprite] static readonly Choice<string> defences = new(0, "ui_character_icon_armor_physical", "ui_character_icon_armor_magical") { Fallback = "" };

    /// <summary>
    /// These three tables hold keys of texts, not sprites, so they go without the attribute, and
    /// their methods pass the key through K75Text.Get.
    /// </summary>
    static readonly Choice<string> attackTypeNames = new(1, "143020", "143021") { Fallback = "" };
    static readonly Choice<string> attackRangeNames = new(1, "143022", "143023") { Fallback = "" };
    /// <summary>
    /// Ground first, then air, as in positions. The keys run backwards for that reason; sorting
    /// them would swap the two texts.
    /// </summary>
    static readonly Choice<string> positionNames = new(1, "143019", "143018") { Fallback = "" };

    // Whom an effect reaches, from MY_SELF to FAR_UNIT.
    [Sprite] static readonly Choice<string> targetGroups = new(1,
        "", "ui_icon_basic_groupglobal", "ui_icon_basic_grouphuman", "ui_icon_basic_grouporvane", "ui_icon_basic_groupwolf", "ui_icon_basic_groupglobal",
        "ui_icon_basic_groupglobal", "ui_icon_basic_melee", "ui_icon_basic_range");
    /// <summary>
    /// The same nine targets as targetGroups, in another style. Places 3 to 6 each have their own
    /// mark here, while targetGroups gives 6 the global one. Neither table sets a Fallback, so
    /// don't count on an empty name outside 1 to 9.
    /// </summary>
    [Sprite] static readonly Choice<string> targetTypes = new(1,
        "", "gui_etc_type_all_icon", "gui_etc_type_asia_icon", "gui_etc_type_eu_icon", "gui_etc_type_amer_icon", "gui_etc_type_afri_icon",
        "gui_etc_type_party_icon", "gui_etc_type_melee_icon", "gui_etc_type_range_icon");

    // Which blows an effect weakens.
    [Sprite] static readonly Dictionary<SysEffectType, string> resistedTypes = new()
    {
        [PHYSICAL_DAMAGE_RESIST] = "ui_icon_basic_type_physical", [MAGICAL_DAMAGE_RESIST] = "ui_icon_basic_type_magical", [CRITICAL_DAMAGE_ONLY] = "ui_icon_basic_type_normal",
        [MELEE_DAMAGE_RESIST] = "ui_icon_basic_melee", [RANGE_DAMAGE_RESIST] = "ui_icon_basic_range",
        [HUMAN_DAMAGE_RESIST] = "ui_icon_basic_human", [VELISH_DAMAGE_RESIST] = "ui_icon_basic_velish", [WEREWOLF_DAMAGE_RESIST] = "ui_icon_basic_werewolf",
    };

    // Stars on a plate, for the signs of those who aren't let in: a promotion's badge would mean promotions.
    [Sprite] static readonly Choice<string> grades = new(1, [.. Enumerable.Range(1, 5).Select(grade => $"grade-{grade}")]) { Fallback = "" };

    /// <summary>
    /// The choice of table matters most for area 5: global if basic, otherwise human.
    /// </summary>
    public static string GetCharacterAreaSpriteName(CharacterArea area, bool isBasic) => (isBasic ? basicAreaIcons : areaIcons)[(int)area];

    // Gods only.
    public static string GetExSpecialSkillGaugeImageName(K75CharacterData? god) => godGauges[GodArea(god)];
    public static string GetExSpecialSkillPointImageName(K75CharacterData? god) => godGaugePoints[GodArea(god)];
    public static string GetGodCrestImageName(K75CharacterData? god) => godCrests[GodArea(god)];
    public static string GetGodThumbNailImageName(K75CharacterData? god) => godFaces[GodArea(god)];
    /// <summary>
    /// Takes the area as it is, without asking whether anybody is a god; the other overload does
    /// that through GodArea.
    /// </summary>
    public static string GetGodThumbNailImageName(CharacterArea area) => godFaces[(int)area];
    public static string GetGodThumbNailFrameImageName(CharacterArea area) => godFrames[(int)area];

    public static string GetCharacterAttackTypeSpriteName(BS_BASE_CHARACTER row) => attackTypes[(int)row.AttackType];
    public static string GetCharacterAttackDamageTypeSpriteName(BS_BASE_CHARACTER row) => attackDamageTypes[(int)row.AttackType];
    public static string GetCharacterAttackDamageTypeCircleSpriteName(BS_BASE_CHARACTER row) => attackDamageCircles[(int)row.AttackType];
    public static string GetCharacterAttackRangeTypeSpriteName(BS_BASE_CHARACTER row) => attackRanges[(int)row.AttackRangeType];
    public static string GetCharacterAttackRangeTypeCircleSpriteName(BS_BASE_CHARACTER row) => attackRangeCircles[(int)row.AttackRangeType];
    public static string GetCharacterPostionTypeSpriteName(BS_BASE_CHARACTER row) => positions[(int)row.PositionType];
    public static string GetCharacterDefensTypeSpriteName(DefensType type) => defences[(int)type];

    public static string GetCharacterAttackTypeString(BS_BASE_CHARACTER row) => K75Text.Get(attackTypeNames[(int)row.AttackType]);
    public static string GetCharacterAttackRangeTypeString(BS_BASE_CHARACTER row) => K75Text.Get(attackRangeNames[(int)row.AttackRangeType]);
    public static string GetCharacterPostionTypeString(BS_BASE_CHARACTER row) => K75Text.Get(positionNames[(int)row.PositionType]);

    public static string GetSysTargetIconTarget(SysEffectTargetType target) => targetGroups[(int)target];
    public static string GetSysTargetIconType(SysEffectTargetType target) => targetTypes[(int)target];
    /// <summary>
    /// Effects that weaken no particular kind of blow aren't in the table and give an empty name.
    /// </summary>
    public static string GetResistedIconType(SysEffectType type) => resistedTypes.GetValueOrDefault(type, "");

    /// <summary>Marks for all whom a floor of a mission keeps out: by reach, arms, people and grade.</summary>
    public static IEnumerable<string> GetBanIcons(DungeonFloorBan_Info ban)
    {
        // Runs only as the caller goes through the result, and anew each time. The check keeps an
        // empty name out of the marks when no reach is banned.
        if (ban.BanAtkRange != CharacterAttackRangeType.NONE) yield return attackRanges[(int)ban.BanAtkRange];
        // This check matters more than the one before: attackTypes has the physical mark for no
        // kind of attack, so without it a floor that bans no arms would seem to ban physical ones.
        if (ban.BanAtkType != CharacterAttackType.NONE) yield return attackTypes[(int)ban.BanAtkType];
        // BanFaction has a bit for each people, the lowest for 1. With 5, which is 1 + 4, people 1
        // and 3 are kept out, and the marks are those of humans and wolves. Higher bits are
        // ignored.
        for (var people = 1; people <= 3; people++)
            if ((ban.BanFaction & 1 << (people - 1)) != 0) yield return basicAreaIcons[people];
        // BanRank works alike, with the lowest bit for grade 1: 24, which is 8 + 16, gives grade-4
        // and grade-5. The loop ends where the names in grades do.
        for (var grade = 1; grade <= 5; grade++)
            if ((ban.BanRank & 1 << (grade - 1)) != 0) yield return grades[grade];
    }

    /// <summary>
    /// Nobody at all, or somebody who is no god, gives 0. The gods' tables start at 1, so that ends
    /// in an empty name and callers needn't check first.
    /// </summary>
    static int GodArea(K75CharacterData? character) => character?.characterType == CharacterType.GOD ? (int)character.godArea : 0;
}
