/*
 * Keeps a fixed table of folders and screen names as plain data, with no logic of its own. Being
 * private to the partial class, it can be read only by the class's other parts, such as the one
 * that builds queued screens a step at a time with rests between. Order is carried by position
 * alone: rows from top to bottom, and names from left to right within a row. Adding a screen
 * therefore means choosing its place as well as its folder, and the compiler checks neither the
 * folder nor the spelling of a name.
 */
namespace Hourgate.Game;

// The screens that every start builds, in this order.
public sealed partial class ResourceManager
{
    /// <summary>
    /// An array of pairs and not a dictionary, because a folder may come back: "GUI/GlobalUI/"
    /// heads three rows, and merging them would move UI_PopupVideo ahead of the shop's screens.
    /// Names holds many names in one string, parted by spaces and, in the raw strings, by line
    /// breaks too, so splitting at spaces alone would glue the last name of a line to the first of
    /// the next. Path ends in a slash so that a name can follow directly: the "GUI/RaidUI/" row
    /// stands for three screens, the first being GUI/RaidUI/UI_Raid. Both UI_PopUp and UI_Popup
    /// occur, and they are different strings.
    /// </summary>
    static readonly (string Path, string Names)[] StartScreens =
    [
        ("GUI/Scene/", "MainBattleScene DGodScene RaidScene"),
        ("GUI/LobbyUI/", "UI_Game UI_LobbyMain TabMenu_Guild TabMenu_Mercernary TabMenu_Summon TabMenu_shop TabMenu_WordMap TabMenu_City"),
        ("GUI/GlobalUI/", """
            UI_PopUpCharacterDetail UI_PopUpPromotion UI_PopUpSelectPromotionMaterial UI_PopupSelectChangeKnight UI_PopupKnightSkillInfo
            UI_PopupKnightPromoInfo UI_PopupSuccessPromotion UI_PopupCharacterStory UI_PopupCharacterSkillPreview UI_PopupInventory
            UI_PopupArtifactKnightBonusLevelInformation UI_PopupEquipmentUpgrade UI_PopupEquipmentReset UI_PopupEquipmentPromotion
            UI_PopupEquipmentPromotionSelectMaterial UI_PopupEquipmentPromotionSuccess UI_PopupArtifactUpgrade UI_PopupArtifactReset
            UI_PopupArtifactPromotion UI_PopupArtifactPromotionSelectMaterial UI_PopupArtifactPromotionSuccess UI_PopupHeroInformation
            UI_PopupRebirth UI_PopupRebirthInformation UI_PopupDoubleRebirthInfo UI_PopupRebirthSuccess UI_PopupFirstRebirthSuccess
            UI_OptionPopup_new UI_PopupLibrary UI_PopupSelectItem UI_PopupObtainItem UI_PopupSecretFile UI_PopupEventLevelAchievement
            UI_PopupEventRebirthGuide UI_PopupEventBanner UI_PopupMailBox UI_PopupServiceAgreement UI_PopupNotice
            UI_PopupSpecialMissionEditParty UI_PopupSpecialMissionSetupParty UI_PopupSpecialMissionInfo1 UI_PopupSpecialMissionInfo2
            UI_PopupQuest UI_PopupTutorialMission UI_PopupRanking UI_PopupPvPSeasonEnd UI_PopupRankingDetailInfo UI_PopupPvpRanking
            UI_PopupAttendance UI_PopupSetting UI_PopupStatus UI_PopupStatusInfo UI_PopUpGodDetail UI_PopupItemMarket UI_PopupItemMarketPurchase
            UI_PopupItemMarketInfo UI_PlayerNamePopup UI_PopupMyInfo UI_PopupSoundTest UI_PopupSummonPercent UI_PopupSummonDialog
            UI_PopupSummonDirection UI_PopupPvPResult UI_PopUpReceiveSafeBox UI_PopUpDGodRanking
            """),
        ("GUI/GodUI/", "UI_GodMain UI_PopUpDGodPause UI_PouUpDGodResult UI_SelectDGodBuff UI_PopupSoundTestTemp"),
        ("GUI/RaidUI/", "UI_Raid UI_PopUpRaidPause UI_PouUpRaidResult"),
        ("GUI/GlobalUI/", """
            UI_PopUpGodLevelBonusInfo UI_PopupKnightNonePromoInfo UI_PopupCoupon UI_PopupDungeonResult UI_PopupWelcomPack
            UI_PopupWelcomAttendance UI_PopupLoading UI_PopUpDgodSelectGod UI_PopupDgodSeasonReward UI_PopupGuildRankingList
            UI_PopupGuildRequestJoinMemberList UI_PopupGuildInfo UI_PopupSelectGuildEmblem UI_PopupCreateGuildResult
            UI_PopupRankingGuildMemberInfo UI_PopupChangeGuildNotice UI_PopupGuildSeasonEnd UI_PopupGuildPointInfo1 UI_PopupGuildPointInfo2
            UI_PopupAppointGuildMaster UI_PopupConfirmGuildMaster UI_PopupChangeGuildInfo UI_PopupGuildDonation UI_PopupOfflineWork
            UI_PopupPlayStoreReview UI_PopupDgodInfoExplain UI_PopupHeroDance UI_PopupRaidRankingList UI_PopupRaidCharacterList
            UI_PopupRaidChangeCharacterList UI_PopUpRaidSelectGod UI_PopupRaidOpenRaid UI_PopupRaidInfo UI_PopUpRaidBossDetail
            UI_PopupExSkillDetailInfo UI_PopupExSkillInfo UI_PopupStory UI_PopupStoryWelcome UI_PopupDungeonInfo UI_PopupCharacterDetailInfo
            UI_PopupDanceInformation UI_PopupKnigthMaxLevelBonusInfoByPromo UI_PopUpAwaking UI_PopupSuccessAwakening UI_PopUpRuneHaveBonus
            UI_PopupKnightAwakenInfo UI_PopupRuneInfo UI_PopupEventWeekend3x UI_PopupDungeonSweepResult UI_PopupRaidStoneBuffInfo
            UI_PopupRuneLibraryInfo UI_PopupRankingInfo UI_PopupObtainChestItem UI_PopupChestRewardList
            """),
        ("GUI/GlobalUI/Popup/Shop/", "UI_PopupShopInfo UI_PopupShopDetail UI_PopupShopSupporterBenefit UI_PopupShopSupporterInfo UI_PopupShopSupporterBenefitInfo"),
        ("GUI/GlobalUI/", "UI_PopupVideo"),
    ];
}
