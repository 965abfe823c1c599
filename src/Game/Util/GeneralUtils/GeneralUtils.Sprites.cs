/*
 * Turns grades, kinds, slots and places into the names of sprites. Most methods only index a
 * Choice table, which counts from 0 or 1 as its first argument says, so the order of the names
 * carries the meaning. Many tables also hold a fallback name, an error text for numbers they lack,
 * or both. Raid immunities are instead matched through two parallel arrays, guild emblems come
 * from a data table, and mail icons are put together from a kind and two grades.
 */
namespace Hourgate.Game;

// The sprites of grades, kinds and places. Odd spellings are shared with what the art is called by.
static partial class GeneralUtils
{
    /// <summary>
    /// The repeated sr keeps grades 6, 7 and 8 inside the table with one shared rim; grade 5 gives
    /// ui_namecard_line_s. Keep the order in step with cardGrounds, which is indexed by grade too.
    /// </summary>
    [Sprite] static readonly Choice<string> cardRims = new(1, Names("ui_namecard_line_*", "c b a r s sr sr sr")) { Unknown = "등급/별성 값 에러 - Frame" };
    [Sprite] static readonly Choice<string> cardGrounds = new(1, Names("ui_namecard_back_*", "c b a r s sr sr sr")) { Unknown = "등급/별성 값 에러 - FrameBG" };
    /// <summary>
    /// The extra first entry puts the tags one behind the grade: 1 gives ui_Inventory_default, 2
    /// gives common_tag_ppl_grade1 and 6 gives common_tag_ppl_grade5.
    /// </summary>
    [Sprite] static readonly Choice<string> knightTags = new(1, ["ui_Inventory_default", .. Names("common_tag_ppl_grade*", "1 2 3 4 5")])
        { Fallback = "common_tag_ppl_grade1", Unknown = "승급 값 에러 - CharGradeBoxSprite" };
    /// <summary>
    /// The fallback is the ground of a grade 1 card, not one of the glows.
    /// </summary>
    [Sprite] static readonly Choice<string> artifactGlows = new(1, Names("common_gui_gacha_relic_ef_*s", "1 2 3 4 5 6"))
        { Fallback = "ui_namecard_back_c", Unknown = "등급/별성 값 에러 - ArtifactGachaBG" };
    [Sprite] static readonly Choice<string> rarityBadges = new(1, Names("ui_character_rating_0*", "1normal 2advanced 3rare 4epic 5legend 6myth")) { Unknown = "Rarity 값 에러" };
    /// <summary>
    /// Copies the names of rarityBadges, so it must stay below that field: static fields are set in
    /// the order they are written, and above it the source would still be null.
    /// </summary>
    [Sprite] static readonly Choice<string> rarityTexts = new(1, [.. rarityBadges]);
    [Sprite] static readonly Choice<string> areaCrests = new(1, Names("ui_group_icon_*", "human velishty wolf")) { Fallback = "" };
    /// <summary>
    /// Has two entries more than areaCrests: 4 is ui_icon_basic_09, which is also the fallback, and
    /// 5 is the global icon.
    /// </summary>
    [Sprite] static readonly Choice<string> areaIcons = new(1, [.. Names("ui_group_icon_area_*", "human velishry wolf"), "ui_icon_basic_09", "ui_group_icon_area_global"])
        { Fallback = "ui_icon_basic_09" };
    /// <summary>
    /// Types count from 0 but the art from 1, so type 0 gives ui_pentagon_set01_font. The slot and
    /// tab tables below are shifted in the same way.
    /// </summary>
    [Sprite] static readonly Choice<string> artifactKinds = new(0, Names("ui_pentagon_set0*_font", "1 2 3 4 5")) { Unknown = "Artifact Type Icon 값 에러 - ArtifactTypeIcon" };
    [Sprite] static readonly Choice<string> equipmentSlots = new(0, Names("gui_equipment_display_*_icon", "1 2 3 4 5 6")) { Unknown = "Equipment Display Icon 값 에러" };
    [Sprite] static readonly Choice<string> equipmentTabsOn = new(0, Names("gui_equipment_tab_on_*_icon", "1 2 3 4 5 6")) { Unknown = "EquipmentTab On Icon 값 에러" };
    [Sprite] static readonly Choice<string> equipmentTabsOff = new(0, Names("gui_equipment_tab_off_*_icon", "1 2 3 4 5 6")) { Unknown = "EquipmentTab Off Icon 값 에러" };
    /// <summary>
    /// Six slots, but the artifact tabs below have only five entries, so 5 is a valid number here
    /// and not there.
    /// </summary>
    [Sprite] static readonly Choice<string> artifactSlots = new(0, Names("gui_relic_display_*_icon", "1 2 3 4 5 6")) { Unknown = "Artifact Display Icon 값 에러" };
    [Sprite] static readonly Choice<string> artifactTabsOn = new(0, Names("gui_relic_tab_on_*_icon", "1 2 3 4 5")) { Unknown = "ArtifactTab On Icon 값 에러" };
    [Sprite] static readonly Choice<string> artifactTabsOff = new(0, Names("gui_relic_tab_off_*_icon", "1 2 3 4 5")) { Unknown = "ArtifactTab Off Icon 값 에러" };
    /// <summary>
    /// The fallback is the third medal, so place 4 gets ui_ranking03_icon just as place 3 does.
    /// </summary>
    [Sprite] static readonly Choice<string> rankingMedals = new(1, Names("ui_ranking0*_icon", "1 2 3")) { Fallback = "ui_ranking03_icon", Unknown = "Ranking Icon 값 에러" };
    /// <summary>
    /// The empty first entry makes the index equal to the number of stars: 0 gives no sprite, 3
    /// gives rune_star_3. Above 6 the fallback is a single star.
    /// </summary>
    [Sprite] static readonly Choice<string> runeStars = new(0, ["", .. Names("rune_star_*", "1 2 3 4 5 6")])
        { Fallback = "rune_star_1", Unknown = "등급/별성 값 에러 - RuneStarSpriteName" };
    /// <summary>
    /// Positions 0 to 2 share one effect and only 3 has the other; the repeats hold their places.
    /// </summary>
    [Sprite] static readonly Choice<string> knightAltars = new(0, Names("gacha_ppl_ef*", "1 1 1 2")) { Unknown = "룬 배경위치 값 에러 - RuneBGEffectSpriteName_Character" };
    [Sprite] static readonly Choice<string> runeAltars = new(0, Names("gacha_relic_ef*", "1 1 1 2")) { Unknown = "룬 배경위치 값 에러 - RuneBGEffectSpriteName_Rune" };
    /// <summary>
    /// The fallback is the word "None", not an empty text, so a check for "" doesn't catch it.
    /// </summary>
    [Sprite] static readonly Choice<string> runeValues = new(0,
        "gui_etc_type_physical_icon", "icon_etc_type_critical_amount", "gui_etc_type_heart_icon",
        "icon_etc_type_speed_attack", "icon_etc_type_speed_move", "gui_etc_type_level_icon") { Fallback = "None" };
    [Sprite] static readonly Choice<string> raidFrames = new(0, Names("common_gui_raid_frame_*", "rare epic legend")) { Unknown = "RaidRarityTypeFrameSprite 에러 : {0}" };
    [Sprite] static readonly Choice<string> raidGrounds = new(0, Names("common_gui_raid_bg_*", "rare epic legend")) { Unknown = "RaidRarityTypeBGSprite 에러 : {0}" };

    /// <summary>
    /// Paired by position with resistances: entry 2, gui_text_meleeimmune, belongs to
    /// MELEE_DAMAGE_RESIST.
    /// </summary>
    [Sprite] static readonly string[] immunities = Names("gui_text_*immune", "physical magical melee range human velish werewolf");
    /// <summary>
    /// RaidImmunityTypeSprite finds its index here and uses it on immunities. Add to both at the
    /// same place, since an entry without a partner there would index past the end.
    /// </summary>
    static readonly SysEffectType[] resistances =
    [
        SysEffectType.PHYSICAL_DAMAGE_RESIST, SysEffectType.MAGICAL_DAMAGE_RESIST, SysEffectType.MELEE_DAMAGE_RESIST, SysEffectType.RANGE_DAMAGE_RESIST,
        SysEffectType.HUMAN_DAMAGE_RESIST, SysEffectType.VELISH_DAMAGE_RESIST, SysEffectType.WEREWOLF_DAMAGE_RESIST,
    ];

    // Cards of knights and items.
    public static string GradeFrameSprite(int grade, bool useLegendary = false) => cardRims[grade];
    public static string GradeFrameBGSprite(int grade) => cardGrounds[grade];
    public static string CharGradeBoxSprite(int grade) => knightTags[grade];
    public static string GradeArtifactGachaBGSprite(int grade) => artifactGlows[grade];
    public static string RaritySprite(int rarity) => rarityBadges[rarity];
    public static string GetCharRarityTextSprite(int level) => rarityTexts[level];
    /// <summary>
    /// The number behind the enum value is the index, so renumbering CharacterArea would change the
    /// crests and icons.
    /// </summary>
    public static string CharAreaSpriteBG(CharacterArea area) => areaCrests[(int)area];
    public static string CharAreaSprite(CharacterArea area) => areaIcons[(int)area];

    // Slots and the tabs that lead to them, from 0.
    public static string ArtifactTypeIconSprite(ArtifactType type) => artifactKinds[(int)type];
    public static string EquipmentDisplayIconSprite(int type) => equipmentSlots[type];
    public static string EquipmentTabOnIconSprite(int type) => equipmentTabsOn[type];
    public static string EquipmentTabOffIconSprite(int type) => equipmentTabsOff[type];
    public static string ArtifactDisplayIconSprite(int type) => artifactSlots[type];
    public static string ArtifactTabOnIconSprite(int type) => artifactTabsOn[type];
    public static string ArtifactTabOffIconSprite(int type) => artifactTabsOff[type];

    public static string RankingIconSprite(int place) => rankingMedals[place];
    /// <summary>
    /// An emblem without a row and a row without an icon name both end at the first emblem's
    /// sprite.
    /// </summary>
    public static string GetGuildEmblemSprite(int emblem) => CEmblemInfo_Manager.Instance.GetInfo(emblem)?.UIListIconName ?? "ui_clanemblem_01";

    // Runes. A rune without stars has no sprite for them.
    public static string RuneStarSpriteName(int stars) => runeStars[stars];
    public static string RuneBGEffectSpriteName_Character(int position) => knightAltars[position];
    public static string RuneBGEffectSpriteName_Rune(int position) => runeAltars[position];
    public static string RuneStatusType_SpriteName(int status) => runeValues[status];

    // Bosses of guild raids.
    public static string RaidRarityTypeFrameSprite(RaidRarityType rarity) => raidFrames[(int)rarity];
    public static string RaidRarityTypeBGSprite(RaidRarityType rarity) => raidGrounds[(int)rarity];

    /// <summary>What can't hurt a boss.</summary>
    public static string RaidImmunityTypeSprite(SysEffectType resistance) =>
        Array.IndexOf(resistances, resistance) is >= 0 and var i ? immunities[i] : Told(immunities[0], "RaidImmunityTypeSprite 에러 : {0}", resistance);

    /// <summary>The icon of a good in a mail. A box or ticket of two grades has one of its own for each pair.</summary>
    public static string MailIconSprite(MailType type, CurrencyType currency, int grade1, int grade2, bool isLarge)
    {
        // Must come before the switch, which has no case for currencies and would send them to the
        // error below. The grades play no part here.
        if (type == MailType.MSGTYPE_PROPERTY) return K75CommonUtil.GetCurrencyIconName(currency, isLarge);
        // All three tickets share the heropick art, whereas each of these boxes has its own.
        var kind = type switch
        {
            MailType.MSGTYPE_GACHA_HERO_ITEM => "equgacha",
            MailType.MSGTYPE_GACHA_ARTIFACT => "relicgacha",
            MailType.MSGTYPE_GACHA_CHARACTER => "herogacha",
            MailType.MSGTYPE_SELECT_HERO_ITEM or MailType.MSGTYPE_SELECT_ARTIFACT or MailType.MSGTYPE_SELECT_CHARACTER => "heropick",
            _ => null,
        };
        // Kinds without art of this sort, rune boxes among them, give an empty name and a message
        // with both the type and the currency.
        if (kind == null) return Told("", "MailIconSprite 값 에러 : {0} CurrencyType : {1}", type, currency);
        // Two different grades become two digits, the lower first, whichever way round they are
        // given: 5 and 3 make 5 + 10 * 3 = 35. Equal grades stay single, so 4 and 4 make 4, and a
        // 0 beside a 5 leaves 5.
        var grades = grade1 == grade2 ? grade1 : Math.Max(grade1, grade2) + 10 * Math.Min(grade1, grade2);
        if (grades % 10 == 0) grades /= 10;
        // A large artifact box of grades 3 and 5 gives gui_reward_relicgacha_35_icon_large.
        return $"gui_reward_{kind}_{grades}_icon{(isLarge ? "_large" : "")}";
    }
}
