namespace Hourgate.Game;

// One line a parameter: its key in the parameter file, its type and its default. The loader and the content build
// go by these lines. Odd spellings are those of the getters that the whole game knows.
public sealed partial class K75PAM
{
    // Battle
    [Key("GOD_TRANSFORMATION_TIME")] public float MBGodTransTime = 20; // seconds that a god stays
    [Key("MB_TIMESTONE_LIFE_COUNT")] public int MBTimeStoneLoseCount = 3; // hits that a time stone bears
    [Key("MB_PIXEL_PER_MOVESPEED", Whole = true)] public float MBPixelPerMoveSpeed = 100; // a second at speed 1
    [Key("MB_PIXEL_PER_PROJ_MOVESPEED")] public float MBPixelPerProjMoveSpeed = 100; // the same for missiles
    [Key("MB_GOD_ADD_GOLDLEVEL")] public int MBGodAddGoldLv = 100; // each full 100 adds a god's own damage and health once more
    [Key("MB_MY_CHARACTER_RESPAWN_TIME")] public float MBMyCharRespawnTime = 10; // seconds
    [Key("MB_ENEMY_CHARACTER_RESPAWN_TIME")] public float MBEnemyCharRespawnTime = 10; // seconds
    [Key("MB_ENEMY_BOSS_SCALE")] public float MBEnemyCharBossScale = 1.5f;
    [Key("MB_ENEMY_SECOND_BOSS_SCALE")] public float MBEnemyCharMidBossScale = 1.3f;
    [Key("MB_DOT_TIME")] public float MBDOTTime = 1; // seconds between the ticks of damage and healing over time
    [Key("MB_CHAR_PASS_CHECK_DISTANCE")] public float MBCharPassCheckDistance = 150; // the least reach towards an enemy that it ran past
    [Key("MB_CHAR_CONFUSION_MOVE_SPEED")] public float MBCharConfusionMoveSpeed = 1.2f; // times its usual speed
    [Key("MB_CHAR_BERSEKER_SCALE")] public float MBCharBersekerScale = 2;
    [Key("MB_DEFAULT_SPEED_WEIGHT")] public float MBDefaultSpeedWeight = 1.3f; // how fast a battle runs at speed 1
    [Key("MB_HP_LEECH_DIST")] public float MBHpLeechDist = 150; // how far drained life reaches
    public int GodSpawnDistanceFromCameraXPos => 250;
    [Key("MELEE_CHAR_MOVE_ENEMY_CHECK")] public bool MeleeCharMoveEnemyCheck = true; // look for enemies on the way

    // Stages
    [Key("MB_FAIL_DEC_STAGE_COUNT")] public int MBFailDecStageCount = 1; // stages that a lost battle sets back
    [Key("MB_STAGE_START_TABLEINDEX")] public int MBStageStartTableIndex = 1;
    [Key("MB_MAX_STAGE_COUNT")] public int MBMaxStageCount = 5000;
    public int MBIncMaxStageCount => 2; // the largest jump that the live server takes
    [Key("STAGE_SKIP_MONSTER_GOLD_EARN_COUNT")] public int StageSkipGoldEarnMonsterCount = 5; // monsters whose gold a skipped stage pays
    [Key("GOLD_DROP_DIVIDE_EARN_AMOUNT_BY")] public int GoldDropDivideEarnAmountBy = 50000;
    [Key("REBIRTH_JUMPSTART_STAGE_AMOUNT_BY_HERO_LEVEL")] public int RebirthJumpStageAmountByHeroLevel = 10;
    [Key("REBIRTH_START_STAGE_PERCENT")] public float RebirthStartStagePercent = 0; // of the stage on which a life ends, where the next one begins at least
    [Key("REBIRTH_WAY")] public float RebirthWay = float.MaxValue; // times the root of that stage: so many stages before it the next life begins at most
    [Key("OFFLINE_STAGE_PERCENT")] public float OfflineStagePercent = 0.8f; // times 100 for each hero level from the third on: the farthest stage without the player
    [Key("GUIDE_MAX_LEVEL")] public int GuideMaxLevel = 10; // a hero of this level needs no guide
    [Key("GUIDE_REBIRTH_MAX_STAGE")] public int GuideRebirthMaxStage = 50;

    // Speed of the game, hero
    [Key("MB_SPEED5X_TIME")] public float MBSpeed5xSec = 30; // speeds 5 and 6
    [Key("GAME_SPEED_TOTAL_SEC")] public int GameSpeedTotalSec = 1200; // speeds 2 and 3
    [Key("HERO_STANDARD_DIALOGUE_START_INDEX")] public int HeroStandardDialogueStartIndex = 500000; // numbers of texts, from here …
    [Key("HERO_STANDARD_DIALOGUE_END_INDEX")] public int HeroStandardDialogueEndIndex = 500026; // … to here
    [Key("HERO_AVOID_DIALOGUE_START_INDEX")] public int HeroAvoidDialogueStartIndex = 510001; // what he says when he dodges
    [Key("HERO_AVOID_DIALOGUE_END_INDEX")] public int HeroAvoidDialogueEndIndex = 510023;
    [Key("HERO_2X_LEVEL")] public int HeroAuto2XLevel = 5; // double speed comes free from it on
    [Key("EX_SKILL_POINT_MAX")] public int ExSkillPointMax = 60;

    // Knight growth
    [Key("MB_CHARACTER_MAX_SKILL_PERCENT")] public int MBCharacterMaxSkillPercent = 30;
    [Key("MB_CHARACTER_SKILL_WAIT_TIME")] public float MBCharacterSkillWaitTime = 0.5f; // seconds around a skill
    [Key("MB_CHARACTER_DRAGON_STONE_UPGRADE_RATIO")] public float MBCharacterDragonStoneUpgradeRatio = 3.5f;
    [Key("MB_CHARACTER_DRAGON_STONE_UPGRADE_UNIT")] int[] mbCharacterDragonStoneUpgradeUnit = new int[2]; // the least and the most levels that a quick button buys
    [Key("MB_CHARACTER_DRAGON_STONE_UPGRADE_UNIT_V2")] int[] mbCharacterDragonStoneUpgradeUnit_v2 = new int[2]; // the same for the second button
    [Key("MB_CHARACTER_DRAGON_STONE_RESET_NEED_DIA")] public int MB_CharacterDragonStoneResetNeedDia = 100; // price of taking the stones back …
    [Key("MB_CHARACTER_DRAGON_STONE_RESET_NO_FREE_LEVEL")] public int MB_CharacterDragonStoneResetNoFreeLevel = 200; // … from this level on
    [Key("MB_CHARACTER_MAX_GOLD_LEVEL", Whole = true)] public float MBChracterMaxGoldLevel = 2000;
    [Key("MB_CHARACTER_MAX_ATTACKSPEED")] public double MBCharacterMaxAttackSpeed = 5;
    [Key("MB_CHARACTER_UPGRADE_PASSIVE_RATIO")] public double MBCharacterUpgradePassiveRatio = 20;
    [Key("MAX_ARTIFACT_KNIGHT_GOLD_LEVEL_BONUS")] public int MaxArtifactKnightBonusGoldLevel = 0;
    [Key("KNIGHT_STANDARD_PASSIVE_MAX_LEVEL")] public int KnightStandardPassiveMaxLevel = 7;

    // Promotion
    [Key("PROMO_CHARACTER_STAT_PERCENT", All = true)] float[] promoCharacterStatPercent = [5, 5, 5, 5, 5]; // by promotion
    [Key("PROMO_FIRST_LEVEL_MAX_5s")] public int PromoFirstLevelMax5s = 1200; // level cap before the first promotion
    [Key("PROMO_FIRST_LEVEL_MAX_BELOW_4s")] public int PromoFirstLevelMaxBelow4s = 1000;
    [Key("PROMO_MAX_LEVEL_5s")] public int PromoMaxLevel_5s = 6;
    [Key("PROMO_MAX_LEVEL_4s")] public int PromoMaxLevel_4s = 5;
    [Key("PROMO_MIN_GRADE")] public int PromoMinGrade = 4; // lower grades are never promoted
    [Key("PROMO_NOT_DISPLAY_TARGET_SKILLS")] int[] promoNotDisplayTargetSkills = new int[12]; // effects left out of the descriptions
    [Key("PROMO_MYTH_GRADE_REBIRTH_MEDAL_PERCENT")] public int PromoMythGradeRebirthMedalPercent = 10;
    [Key("PROMO_POINT")] int[] promoPoint = new int[32]; // a knight's worth in the rankings, by promotion

    // Awakening and runes
    [Key("KNIGHT_AWAKE_INCREASE_MEDAL_RATE")] public int AwakeIncreaseMedalRate = 10;
    [Key("KNIGHT_MAX_AWAKE_LEVEL")] public int KnightMaxAwakeLevel = 1;
    [Key("KNIGHT_MAX_AWAKE_TABLE_COUNT")] public int KnightMaxAwakeTableCount = 3; // groups in a row of the awakening tables: changes their layout
    [Key("KNIGHT_LEVEL_UP_COST_MAX_RATIO")] public int KnightLevelUpCostMaxRatio = 500; // the most that runes add to the estate's gold, in percent
    [Key("KNIGHT_RUNE_BONUS_MEDAL_MAX")] public int KnightRuneBonusMedalMax = 10000; // and to the medals of a rebirth
    [Key("KNIGHT_RUNE_MAX_COUNT")] public int KnightRuneSetMaxCount = 3; // groups in a row of the rune set table: changes its layout
    [Key("AWAKE_CHARACTER_STAT_PERCENT", All = true)] float[] awakeCharacterStatPercent = new float[10]; // by awakening
    [Key("ENTER_AWAKEDUNGEON_LV")] public int EnterAwakeDungeonLv = 10;
    [Key("IS_AWAKEN_CONTENTS_OPEN")] public bool IsAwakenContentsOpen = false;

    // Gods
    [Key("GOD_MAX_LEVEL")] public int GodMaxLevel = 50;

    // Estate and rebirth
    [Key("CITY_GOLD_REFRESH_TIME")] public float CityGoldRefreshTime = 3; // seconds between payouts
    [Key("CITY_GOLD_START_TABLEINDEX")] public int CityGoldStartTableIndex = 1;
    [Key("CITY_GOLD_MAX_LEVEL")] public int CityMaxLevel = 300;
    [Key("CITY_GOLD_MAX_SAFE_BOX_COUNT")] public int CitySafeBoxMaxCount = 30;
    [Key("CITY_GOLD_MIN_SAFE_BOX_COUNT")] public int CitySafeBoxMinCount = 15;
    [Key("CITY_GOLD_SAFE_BOX_REFRESH_TIME")] public int CityGoldSafeBoxRefreshTime = 10;
    [Key("CITY_GOLD_SAFE_BOX_BONUS_RATIO")] public int CityGoldSafeBoxBonusRatio = 80;
    [Key("USE_CITY_GOLD_LEVELUP_LIST")] public bool UseCityGoldLevelUpList = true; // a building within reach shows its price, not a lock
    [Key("USE_GOLD_SYNC_V2")] public bool UseGoldSyncV2 = true; // most stages are reported with the gold, not at once
    [Key("REBIRTH_PRESERVE_GOLD_LEVEL")] public int RebirthPreserverGoldLevel = 2; // so many of the last estates don't come back in a new life; the price of the others does …
    [Key("REBIRTH_PRESERVE_GOLD_CITY_OPEN")] public bool RebirthPreserverGoldLevelOpen = true; // … and they open at once, if this is on

    // Dungeons and missions
    [Key("SPECIAL_MISSION_TICKET_MAX_REFRESH_COUNT")] public int SpecialMissionTicketMaxRefreshCount = 5;
    [Key("SPECIAL_MISSION_DAILY_CHARACTER_REFRESH_COUNT")] public int SpecialMissionDailyCharacterRefreshCount = 20;
    [Key("SPECIAL_MISSION_SOULSTONE_TICKET_MAX_REFRESH_COUNT")] public int SpecialMissionSoulStoneTicketMaxRefreshCount = 3;
    [Key("DUNGEON_TICKET_MAX_REFRESH_COUNT")] public int DungeonTicketMaxRefreshCount = 10;
    [Key("DUNGEON_TICKEY_DAILY_PURCHASE_COUNT")] public int DungeonTicketDailyPurchaseCount = 10;
    [Key("DUNGEON_MAX_LEVEL")] public int DungeonMaxLevel = 25;
    [Key("DUNGEON_SWEEPING_ENABLE")] public bool DungeonSweepingEnable = false;
    [Key("DUNGEON_TICKET_TIME")] public float DungeonTicketTime = 60; // seconds that a battle there may last

    // Tower
    [Key("DGOD_TICKET_MAX_REFRESH_COUNT")] public int DGodTicketMaxRefreshCount = 3;
    [Key("DGOD_TICKEY_DAILY_PURCHASE_COUNT")] public int DGodTicketDailyPurchaseCount = 10;
    [Key("DGOD_TICKEY_DAILY_PURCHASE_AMOUNT_DIA")] public int DGodTIcketDailyPurchaseAmountDia = 100;
    [Key("DGOD_TIME_SAVE_KILLPOINT_PERCENT")] public int DGodTimeSavePercent = 100;
    [Key("DGOD_BELOW_TOP_FLOOR_RELIC_RATIO")] public double DGodBelowTopFloorReilcRatio = 0.5; // of the relics, on floors won before

    // Arena and rankings
    [Key("PVP_WIN_HONORCOIN_RECEIVE_AMOUNT")] public int PvPWinHonorCoinReceiveAmount = 9;
    [Key("PVP_LOSE_HONORCOIN_RECEIVE_AMOUNT")] public int PvPLoseHonorCoinReceiveAmount = 3;
    [Key("PVP_HEROLV_DAMAGE_AND_HP_PERCENT")] public int PvPHeroLvDamageHpPercent = 100; // how much the hero's level counts there
    [Key("MAX_PVP_REFRESH_COUNT")] public int MaxPvpRefreshCount = 3;
    [Key("IS_RANKING_V2")] public bool IsRankingV2 = false; // the newer message for the details of a ranking

    // Guild
    [Key("GUILD_CREATE_DIAMONDS")] public int GuildCreateDiamonds = 100;

    // Guild raid
    [Key("RAID_TICKET_DAILY_PURCHASE_COUNT")] public int RaidTicketDailyPurchaseCount = 10;
    [Key("RAID_TICKET_DAILY_PURCHASE_PRICE_DIA")] int[] raidTicketDailyPurchasePrice = new int[10]; // by tickets bought today
    [Key("RAID_BOSS_IMMUNE_PERCENT")] public float RaidBossImmunePercent = 50;
    [Key("RAID_MY_CHARACTER_RESPAWN_TIME")] public float RaidMyCharRespawnTime = 10;
    [Key("RAID_MOVE_WEIGHT_SCALE")] public float RaidMoveWeightScale = 2;
    [Key("RAID_BOSS_CAMERA_OFFSET_X")] public float RaidBossCameraOffsetX = 50;
    [Key("RAID_CHAR_HEAL_PERCENT")] public float RaidCharHealPercent = 20;
    [Key("OPEN_RAID")] public bool OpneRaid = true;
    [Key("RAIDSTONE_RARE_DROP_RATIO", Whole = true)] public float RaidStoneRareDropRatio = 16; // of 10,000
    [Key("RAIDSTONE_EPIC_DROP_RATIO", Whole = true)] public float RaidStoneEpicDropRatio = 16;
    [Key("RAIDSTONE_LEGENDARY_DROP_RATIO", Whole = true)] public float RaidStoneLegendaryDropRatio = 16;
    [Key("RAIDBATTLE_CRITICAL_BUFF_RATIO")] public float RaidBattleCriticalBuffRatio = 0.5f;
    [Key("RAIDBATTLE_CRITICAL_ADD_VALUE")] public float RaidBattleCriticalAddValue = 3000;
    [Key("RAIDBATTLE_ATTACK_ADD_VALUE")] public float RaidBattleAttackAddValue = 3000;
    [Key("RAIDBATTLE_STAMINA_ADD_VALUE")] public float RaidBattleStaminaAddValue = 5000;
    [Key("RAIDBATTLE_PROMO_STAT_PERCENT", All = true)] float[] raidBattlePromoStatPercent = [5, 5, 5, 5, 5, 5]; // by promotion
    [Key("RAIDSTONE_X2ITEM_ENABLE")] public bool RaidStoneX2ItemEnable = false;
    [Key("RAIDBATTLE_AWAKE_STAT_PERCENT", All = true)] float[] raidBattleAwakeStatPercent = new float[10]; // by awakening
    [Key("RAID_RUNE_DAMAGE_AND_HP_PERCENT", Whole = true)] public double RaidRuneDamageAndHpPercent = 20;
    [Key("RAID_RUNE_CRITICAL_PERCENT", Whole = true)] public double RaidRuneCiriticalPercent = 20;

    // Shop, events and rewards
    [Key("DOWNLOAD_EVENT_IMAGE_URL")] public string DownloadEventImageUrl = ""; // stands before the name of the picture
    [Key("DOWNLOAD_EVENT_IMAGES")] string?[] downloadEventImages = new string?[10];
    [Key("REWARD_BOX_PERCENT")] int[] rewardBoxPercent = new int[3]; // weights of many diamonds, few diamonds, gold
    [Key("REWARD_BOX_APPEAR_DISAPPEAR_TIME")] int[] rewardBoxAppearDisappearTime = new int[2]; // seconds hidden, seconds shown
    [Key("WELCOME_PACK_URL")] public string WelcomePackUrl = "";
    [Key("NICKNAME_CHANGE_COST")] public int NicknameChangeCost = 500;
    [Key("USER_STORE_REVIEW_MIN_HERO_LEVEL")] public int UserStoreReviewMinLevel = 5;
    [Key("MAX_SUMMON_REFRESH_COUNT")] public int MaxSummonRefreshCount = 3;
    [Key("MARKET_EQUIPMENT_LEVELS")] public int[] MarketEquipmentLevels = [1, 2, 4, 6, 9, 12, 15, 18]; // of missions, from which the market has each grade
    [Key("MARKET_ARTIFACT_LEVELS")] public int[] MarketArtifactLevels = [1, 3, 6, 10, 16, 24, 34]; // the same of the tower
    [Key("CHEST_TIMEBOX_MAX_COUNT")] public int ChestTimeBoxMaxCount = 0; // keys that the clock hands out before it waits
    [Key("CHEST_MAX_KEY_COUNT")] public int ChestMaxKeyCount = 0; // stage keys that each level of the hero makes room for

    // Interface
    [Key("LEVEL_UP_BUTTON_CONTEROLLER_TIME")] public int LevelUpButtonControllerTime = 3; // seconds until opened level-up buttons fold back
    [Key("SCREEN_SAVER_CHECK_TIME")] public float ScreenSaverCheckTime = 120; // seconds without input
    [Key("GC_CHECK_TIME")] public float GCCheckTime = 3600; // seconds
    [Key("UNLOAD_UNUSED_CHECK_TIME")] public float UnloadUnusedCheckTime = 1800; // seconds
    [Key("CHAT_CHARACTER_LIMIT_COUNT")] public int ChatCharacterLimitCount = 30;
    [Key("IMMUNE_INFO_MAX_CLICK_COUNT")] public int ImmuneInfoMaxClickCount = 3;
    [Key("IMMUNE_INFO_MAX_TWEEN_PLAY_COUNT")] public int ImmuneInfoMaxTweenPlayCount = 3;
    [Key("IMMUNE_INFO_OPEN_SEC")] public int ImmuneInfoOpenSec = 3;
    [Key("BUTTON_INPUT_DELAY")] public float ButtonInputDelay = 0.5f; // seconds until a button counts again; not used

    // Application and connection
    [Key("PURCHASE_EVENT_TOKEN")] public string PurchaseEventToken = ""; // how those who brought the player call a purchase
    [Key("GAME_PACKAGE_NAME")] public string GamePackageName = "hourgate";
    [Key("NET_LATENCY_CHECK_TIME")] public float NetLatencyCheckTime = 1; // seconds without an answer until the player is told …
    [Key("NET_LATENCY_RECONNECT_TIME")] public float NetLatencyReconnectTime = 10; // … and until the client connects anew
    [Key("RECOMMEND_APP_VERSION_ANDROID")] int[] recommendAppVersion = new int[3]; // an older client is advised to update
    [Key("RECOMMEND_APP_LOCALIZE_ANDROID")] public int[] RecommendAppVersionLocalize = new int[3]; // numbers of the texts that say why
    [Key("RECOMMEND_APP_ACTIVE_ONCE")] public bool RecommendAppActiveOnce = false; // once for each version

    // Not used; other servers' files name them.
    [Key("MB_PIXEL_PER_SECTOR", Whole = true)] public float MBPixelPerSector = 100;
    [Key("MB_HERO_AI_POSITION", All = true)] float[] mbHeroAIBeValue = new float[4];
    [Key("MB_STAGE_SYNC_TIME")] public float MBStageSyncTime = 5;
    [Key("HERO_DANCE_BOUNS_GOLD_UNIT")] public int HeroDanceBonusGoldUnit = 10;
    [Key("HERO_DANCE_BOUNS_GOLD_MAX")] public int HeroDanceBonusGoldMax = 500;
    [Key("HERO_DANCE_RESERVE_TIME")] public int HeroDanceReserveTime = 30;
    [Key("HERO_REBIRTH_NOTICE_MAX_LEVEL")] public int HeroRebirthNoticeMaxLevel = 5;
    [Key("HERO_REBIRTH_NOTICE_TIME")] public float HeroRebirthNoticeTime = 10000;
    [Key("MB_CHARACTER_GOLD_UPGRADE_RATIO")] public float MBChracterGoldUpgradeRatio = 0.5f;
    [Key("MB_CHARACTER_MAX_MOVESPEED")] public double MBCharacterMaxMoveSpeed = 5;
    [Key("KNIGHT_LV_GOLD_STATUS_INCREASE_RATE")] public double KnightLvUpStatusIncreaseRate = 1.24223;
    [Key("KNIGHT_MAX_PASSIVE_COUNT")] public int KnightMaxPassvieCount = 10;
    [Key("KNIGHT_AWAKE_INCREASE_GOLD_RATE")] public int AwakeIncreaseGoldRate = 10;
    [Key("KNIGHT_LEVEL_UP_COST_DECREASE_BY_RUNE", All = true)] double[] levelUpCostDecreaseByRune = new double[11];
    [Key("GOD_LEVEL_UP_STAT_RATIO")] public int GodLevelUpStatRatio = 200;
    [Key("GOD_ARTIFACT_OBTAIN_AMOUNT_RATIO")] public int GodArtifactObtainAmountRatio = 1;
    [Key("GOD_AREA_KNIGHT_INCREASE_RATE")] public int GodAreaKnightIncreaseRate = 1;
    [Key("GOD_SKILL_COOL_TIME_REDUCE")] public float GodSkillCoolTimeReduce = 0.1f;
    [Key("GOD_DESTROY_GOD_PLAY_TIME")] public float GodDestroyGodPlayTime = 0.01f;
    [Key("CITY_GOLD_END_TABLEINDEX")] public int CityGoldEndTableIndex = 300;
    [Key("DGOD_CHAR_TABLE_INDEX")] public int DGodCharTableIndex = 30000;
    [Key("SHOP_VIDEOADS_ADMOB_PERCENTAGE")] public int ShopVideoAdsAdMobPercentage = 60;
    [Key("VIRTUAL_CHAR_TABLE_INDEX")] int[] virtualCharTableIndex = new int[10];
    [Key("GAME_NOTICE_STRING_START_INDEX")] public int GameNoticeStringStartIndex = 220000;
    [Key("GAME_NOTICE_STRING_END_INDEX")] public int GameNoticeStringEndIndex = 220001;
    [Key("APP_SERVER_IOS_REVIEW_TEST_OR_LIVE")] public bool IsIOSReviewLiveServer = true;
    [Key("RECOMMEND_APP_VERSION_APPLE")] public int[] RecommendAppVersionApple = new int[3];
    [Key("RECOMMEND_APP_LOCALIZE_APPLE")] public int[] RecommendAppVersionLocalizeApple = new int[3];

    /// <summary>Marks a field that a key of the parameter file sets.</summary>
    [AttributeUsage(AttributeTargets.Field)]
    internal sealed class KeyAttribute(string name) : Attribute
    {
        public string Name => name;

        /// <summary>A line must give every value of the list.</summary>
        public bool All { get; init; }

        /// <summary>Written without fractions, though the game counts on with them.</summary>
        public bool Whole { get; init; }
    }
}
