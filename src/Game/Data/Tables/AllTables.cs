/*
 * Gives each kind of reference row a manager type of its own, which passes itself and its row
 * class to TableManager. The bodies are empty but for that of the dungeon floors, so loading and
 * lookup are inherited. Readers go through the static Instance, as K75TableUtil does when it turns
 * the rows of GetInfoList into its lookups. The classes also serve as names: a cell that holds a
 * key of another table carries a Row attribute with that table's manager, so renaming one touches
 * those cells as well as its file.
 */
namespace Hourgate.Game;

// Every reference table: its file is named like its class, its cells stand in the class of its rows.

public sealed class CArtifactItem_Manager : TableManager<CArtifactItem_Manager, BS_BASE_ARTIFACT_ITEM>;
public sealed class CArtifactLvUpData_Manager : TableManager<CArtifactLvUpData_Manager, BS_BASE_ARTIFACT_LV_UP_DATA>;
public sealed class CAttendance_Manager : TableManager<CAttendance_Manager, BS_BASE_ATTENDANCE>;
public sealed class CAwakeningInfo_Manager : TableManager<CAwakeningInfo_Manager, BS_BASE_AWAKENING_INFO>;
public sealed class CAwakeningRuneMax_Manager : TableManager<CAwakeningRuneMax_Manager, BS_BASE_AWAKENING_RUNE_MAX>;
public sealed class CAwakeningTicket_Manager : TableManager<CAwakeningTicket_Manager, BS_BASE_AWAKENING_TICKET>;
public sealed class CBlockWordData_Manager : TableManager<CBlockWordData_Manager, BS_BASE_BLOCK_WORD_DATA>;
/// <summary>
/// Knights, monsters, bosses and dungeon doorkeepers share this table, so a changed key reaches
/// into stages, dungeons, bans and raids alike.
/// </summary>
public sealed class CCharacter_Manager : TableManager<CCharacter_Manager, BS_BASE_CHARACTER>;
public sealed class CCharacterPassiveSkill_Manager : TableManager<CCharacterPassiveSkill_Manager, BS_BASE_CHARACTER_PASSIVE_SKILL>;
public sealed class CCharacterSkill_Manager : TableManager<CCharacterSkill_Manager, BS_BASE_CHARACTER_SKILL>;
public sealed class CChest_Manager : TableManager<CChest_Manager, Chest_Info>;
public sealed class CCityGoldStatus_Manager : TableManager<CCityGoldStatus_Manager, BS_BASE_CITY_GOLD_STATUS>;
public sealed class CComicsInfo_Manager : TableManager<CComicsInfo_Manager, ComicsInfo_Info>;
public sealed class CCoreStatus_Manager : TableManager<CCoreStatus_Manager, BS_BASE_CORE_STATUS>;
public sealed class CCurrencyIconData_Manager : TableManager<CCurrencyIconData_Manager, CurrencyIconData_Info>;
public sealed class CDestroyBuffData_Manager : TableManager<CDestroyBuffData_Manager, BS_BASE_DESTROY_BUFF_DATA>;
public sealed class CDestroyFloorData_Manager : TableManager<CDestroyFloorData_Manager, BS_BASE_DESTROY_FLOOR_DATA>;
public sealed class CDestroyLvExpData_Manager : TableManager<CDestroyLvExpData_Manager, BS_BASE_DESTROY_LV_EXP_DATA>;
/// <summary>
/// The first row whose range fits a place decides, so file order matters where ranges overlap.
/// </summary>
public sealed class CDestroyRankingData_Manager : TableManager<CDestroyRankingData_Manager, BS_BASE_DESTROY_RANKING_DATA>;
public sealed class CDestroyRoomData_Manager : TableManager<CDestroyRoomData_Manager, BS_BASE_DESTROY_ROOM_DATA>;
/// <summary>
/// A knight is kept out as soon as one condition of a row matches. BanRank 5 has bits 0 and 2 set
/// and so bans grades 1 and 3.
/// </summary>
public sealed class CDungeonFloorBan_Manager : TableManager<CDungeonFloorBan_Manager, DungeonFloorBan_Info>;
public sealed class CDungeonFloorData_Manager : TableManager<CDungeonFloorData_Manager, BS_BASE_DUNGEON_FLOOR_DATA>
{
    /// <summary>
    /// ChangeBoss overwrites BossIndex in the row itself, and BossScale if the new scale is above
    /// 0.5, so whoever reads that row later meets the changed boss.
    /// </summary>
    private protected override bool IsConstant => false; // K75DungeonModel writes echoes into them
}
/// <summary>
/// Bans are read up to the first NONE; one that stands after a gap has no effect.
/// </summary>
public sealed class CDungeonInfo_Manager : TableManager<CDungeonInfo_Manager, BS_BASE_DUNGEON_INFO>;
public sealed class CDungeonLvExpData_Manager : TableManager<CDungeonLvExpData_Manager, BS_BASE_DUNGEON_LV_EXP_DATA>;
public sealed class CEmblemInfo_Manager : TableManager<CEmblemInfo_Manager, BS_BASE_EMBLEM_INFO>;
public sealed class CEquipmentItem_Manager : TableManager<CEquipmentItem_Manager, BS_BASE_EQUIPMENT_ITEM>;
public sealed class CEquipmentLvUpData_Manager : TableManager<CEquipmentLvUpData_Manager, BS_BASE_EQUIPMENT_LV_UP_DATA>;
public sealed class CEventBanner_Manager : TableManager<CEventBanner_Manager, EventBanner_Info>;
public sealed class CGacha_Manager : TableManager<CGacha_Manager, BS_BASE_GACHA>;
public sealed class CGodCoreLvStatus_Manager : TableManager<CGodCoreLvStatus_Manager, BS_BASE_GOD_CORE_LV_STATUS>;
public sealed class CGodLvUpData_Manager : TableManager<CGodLvUpData_Manager, GodLvUpData_Info>;
public sealed class CGuildBuffData_Manager : TableManager<CGuildBuffData_Manager, BS_BASE_GUILD_BUFF_DATA>;
/// <summary>
/// A repeated level is logged and skipped for both the required and the total points, so the two
/// lookups hold the same levels.
/// </summary>
public sealed class CGuildLvData_Manager : TableManager<CGuildLvData_Manager, BS_BASE_GUILD_LV_DATA>;
public sealed class CGuildRankingData_Manager : TableManager<CGuildRankingData_Manager, BS_BASE_GUILD_RANKING_DATA>;
public sealed class CHeroDanceData_Manager : TableManager<CHeroDanceData_Manager, BS_BASE_HERO_DANCE_DATA>;
public sealed class CHeroLvUpData_Manager : TableManager<CHeroLvUpData_Manager, BS_BASE_HERO_LV_UP_DATA>;
public sealed class CImagePath_Manager : TableManager<CImagePath_Manager, BS_BASE_IMAGE_PATH>;
public sealed class CItemRankPercent_Manager : TableManager<CItemRankPercent_Manager, BS_BASE_ITEM_RANK_PERCENT>;
public sealed class CKnightLvGoldStatus_Manager : TableManager<CKnightLvGoldStatus_Manager, BS_BASE_KNIGHT_LV_GOLD_STATUS>;
public sealed class CMarketData_Manager : TableManager<CMarketData_Manager, BS_BASE_MARKET_DATA>;
public sealed class CMission_Manager : TableManager<CMission_Manager, Mission_Info>;
public sealed class CNoticeDirection_Manager : TableManager<CNoticeDirection_Manager, NoticeDirection_Info>;
public sealed class CPickTicket_Manager : TableManager<CPickTicket_Manager, BS_BASE_PICK_TICKET>;
public sealed class CPrologue_Manager : TableManager<CPrologue_Manager, BS_BASE_PROLOGUE>;
public sealed class CPromotionInfo_Manager : TableManager<CPromotionInfo_Manager, BS_BASE_PROMOTION_INFO>;
public sealed class CPromotionTicket_Manager : TableManager<CPromotionTicket_Manager, BS_BASE_PROMOTION_TICKET>;
public sealed class CPvpAchieveData_Manager : TableManager<CPvpAchieveData_Manager, BS_BASE_PVP_ACHIEVE_DATA>;
public sealed class CPvpRankingData_Manager : TableManager<CPvpRankingData_Manager, BS_BASE_PVP_RANKING_DATA>;
public sealed class CQuestData_Manager : TableManager<CQuestData_Manager, QuestData_Info>;
public sealed class CRaidCoreLevelup_Manager : TableManager<CRaidCoreLevelup_Manager, BS_BASE_RAID_CORE_LEVELUP>;
/// <summary>
/// Rare is 0 and has key 1, Legend is 2 and has key 3; reordering RaidRarityType would break this
/// tie.
/// </summary>
public sealed class CRaidInfo_Manager : TableManager<CRaidInfo_Manager, BS_BASE_RAID_INFO>;
public sealed class CRaidLevelInfo_Manager : TableManager<CRaidLevelInfo_Manager, BS_BASE_RAID_LEVEL_INFO>;
/// <summary>
/// The first row of a raid counts; later ones are dropped without a log entry, unlike repeated raid
/// levels.
/// </summary>
public sealed class CRaidPointup_Manager : TableManager<CRaidPointup_Manager, BS_BASE_RAID_POINTUP>;
/// <summary>
/// Only a row whose level exceeds all before it enters dicNextLevelStage. Levels 10, 10, 8, 20 at
/// stages 100, 110, 120, 130 leave 10 at stage 100 and 20 at stage 130.
/// </summary>
public sealed class CRebirthData_Manager : TableManager<CRebirthData_Manager, BS_BASE_REBIRTH_DATA>;
public sealed class CRuneBonus_Manager : TableManager<CRuneBonus_Manager, BS_BASE_RUNE_BONUS>;
public sealed class CRuneInfo_Manager : TableManager<CRuneInfo_Manager, BS_BASE_RUNE_INFO>;
/// <summary>
/// Rows are sorted by Level before they are grouped, and the lookup keeps that order within each
/// group; an unknown group yields an empty sequence.
/// </summary>
public sealed class CSecretFile_LvUp_Manager : TableManager<CSecretFile_LvUp_Manager, SecretFile_LvUp_Info>;
public sealed class CSecretFile_PromoUP_Manager : TableManager<CSecretFile_PromoUP_Manager, SecretFile_PromoUP_Info>;
public sealed class CSecretFile_Set_Manager : TableManager<CSecretFile_Set_Manager, SecretFile_Set_Info>;
public sealed class CSetArtifactItem_Manager : TableManager<CSetArtifactItem_Manager, BS_BASE_SET_ARTIFACT_ITEM>;
public sealed class CSetEquipmentItem_Manager : TableManager<CSetEquipmentItem_Manager, BS_BASE_SET_EQUIPMENT_ITEM>;
public sealed class CSetRuneItem_Manager : TableManager<CSetRuneItem_Manager, BS_BASE_SET_RUNE_ITEM>;
public sealed class CShop_Manager : TableManager<CShop_Manager, BS_BASE_SHOP>;
public sealed class CSpecialSkill_Manager : TableManager<CSpecialSkill_Manager, BS_BASE_SPECIAL_SKILL>;
/// <summary>
/// AvoidBuff compares the place of the first positive buff with the grade, so its array must follow
/// the order of StageMonsterGrade. Buffs of 0, 20, 30 give the mid boss 20 and the others 0.
/// </summary>
public sealed class CStageInfo_Manager : TableManager<CStageInfo_Manager, BS_BASE_STAGE_INFO>;
public sealed class CSummonData_Manager : TableManager<CSummonData_Manager, SummonData_Info>;
public sealed class CSupporterPackage_Manager : TableManager<CSupporterPackage_Manager, SupporterPackage_Info>;
public sealed class CSysEffect_Manager : TableManager<CSysEffect_Manager, BS_BASE_SYS_EFFECT>;
/// <summary>
/// A repeated step of a lesson is logged and skipped, which also keeps the Add for step 1 from
/// throwing. If several steps are marked final, the last in the file wins.
/// </summary>
public sealed class CTutorial_Manager : TableManager<CTutorial_Manager, Tutorial_Info>;
