/*
 * Tests whether the number beside a kind of reward names something that exists. Rewards goes
 * through the tables with Written.Wrong, which drops nulls and puts the place before each message,
 * and a lambda for each table chooses the test by the row's kind. Many kinds are turned into a
 * MailType so that Mail can decide; others go straight to Currency, Summon, Box or Spoils. These
 * helpers give null when nothing is wrong.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using static Hourgate.Dev.Written;
using static Hourgate.Game.MailType;

namespace Hourgate.Dev;

/// <summary>Follows cells whose meaning depends on another one: what is given, by its kind.</summary>
static class RewardChecks
{
    /// <summary>
    /// In the shop, the amounts and parameters belong to the kind at the same position. A missing
    /// amount is tested first and hides a wrong parameter. Kinds up to SELECT_RUNE are cast to
    /// MailType by number, so both enums must agree up to there; a new kind behind it falls to
    /// null, unchecked, until it gets a case. Chests work the other way round: a kind without a
    /// case is taken for a currency. A zero among the boxes of a summon is an empty place and is
    /// passed over.
    /// </summary>
    [Check("rewards")]
    static IEnumerable<string> Rewards(Host host) =>
    [
        .. Wrong<BS_BASE_SHOP>(row => row.GoodsType.Index().Select(good => good.Item switch
        {
            not ShopGoodsType.NONE when row.GoodsAmount[good.Index] <= 0 => "goods without an amount",
            // Up to runes the kinds are those of mail.
            > ShopGoodsType.NONE and <= ShopGoodsType.SELECT_RUNE => Mail((MailType)good.Item, row.GoodsParam[good.Index]),
            ShopGoodsType.BUFF => Mail(MSGTYPE_BUFF, row.GoodsParam[good.Index]),
            ShopGoodsType.SUMMON => Summon(row.GoodsParam[good.Index]),
            _ => null,
        })),
        .. Wrong<BS_BASE_GACHA>(row => [row.RewardType switch
        {
            GachaRewardType.EQUIPMENT => Mail(MSGTYPE_HERO_ITEM, row.RewardTypeParam),
            GachaRewardType.ARTIFACT => Mail(MSGTYPE_ARTIFACT, row.RewardTypeParam),
            GachaRewardType.CHARACTER => Mail(MSGTYPE_CHARACTER, row.RewardTypeParam),
            GachaRewardType.RUNE => Mail(MSGTYPE_RUNE, row.RewardTypeParam),
            _ => Currency(row.RewardTypeParam),
        }]),
        .. Wrong<BS_BASE_PICK_TICKET>(row => [row.RewardType == PickTicketRewardType.KNIGHT ? Mail(MSGTYPE_CHARACTER, row.RewardTypeParam) : "only knights can be chosen"]),
        .. Wrong<SummonData_Info>(row => row.GachaIndex.Where(box => box != 0).Select(Box)),
        .. Wrong<BS_BASE_MARKET_DATA>(row => [row.SummonDataIndex != 0 ? null : row.ItemType == MarketItemType.Currency ? Currency(row.CurrencyIndex) : "nothing to sell"]),
        .. Wrong<Mission_Info>(row => [Mail(row.Reward_Type, row.Reward_Param1)]),
        .. Wrong<QuestData_Info>(row =>
            [row.RewardType == QuestRewardType.CURRENCY ? Currency(row.RewardIndex) : row.RewardType == QuestRewardType.NONE ? null : Summon(row.RewardIndex)]),
        .. Wrong<BS_BASE_ATTENDANCE>(row => [row.Rewardtype == AttendanceRewardType.MONEY ? Currency((int)row.MoneyCurrencyType) : null]),
        .. Wrong<BS_BASE_DESTROY_FLOOR_DATA>(row => [row.RewardType switch
        {
            DestroyFloorPropertyRewardType.CURRENCY => Currency(row.SummonDataIndex),
            DestroyFloorPropertyRewardType.NONE or DestroyFloorPropertyRewardType.CHEST_POINT or DestroyFloorPropertyRewardType.SAFE_BOX => null,
            _ => Summon(row.SummonDataIndex),
        }]),
        .. Wrong<BS_BASE_DUNGEON_INFO>(row => row.DropProperty2.Select(Spoils)),
        .. Wrong<BS_BASE_RAID_LEVEL_INFO>(row => [row.RaidRewardType1 == RaidRewardType.Currency ? Currency((int)row.RewardCurrencyType) : null]),
    ];

    /// <summary>What is wrong with a reward, or none.</summary>
    static string? Mail(MailType kind, int what) => kind switch
    {
        MSGTYPE_PROPERTY => Currency(what),
        MSGTYPE_GACHA_HERO_ITEM or MSGTYPE_GACHA_ARTIFACT or MSGTYPE_GACHA_CHARACTER or MSGTYPE_GACHA_RUNE => Box(what),
        MSGTYPE_HERO_ITEM => Row(CEquipmentItem_Manager.Instance.GetInfo(what), "equipment", what),
        MSGTYPE_ARTIFACT => Row(CArtifactItem_Manager.Instance.GetInfo(what), "artifact", what),
        MSGTYPE_CHARACTER or MSGTYPE_CHARACTER_SOUL => Row(CCharacter_Manager.Instance.GetInfo(what), "character", what),
        MSGTYPE_SELECT_HERO_ITEM or MSGTYPE_SELECT_ARTIFACT => "only knights can be chosen",
        MSGTYPE_SELECT_CHARACTER => Row(CPickTicket_Manager.Instance.GetInfoList().FirstOrDefault(row => row.PickIndex == what), "ticket", what),
        MSGTYPE_RUNE => Row(CRuneInfo_Manager.Instance.GetInfo(what), "rune", what),
        MSGTYPE_BUFF => Row(CSupporterPackage_Manager.Instance.GetInfo(what), "supporter pack", what),
        MSGTYPE_SUMMON_EQUIPMENT or MSGTYPE_SUMMON_ARTIFACT or MSGTYPE_SUMMON_KNIGHT or MSGTYPE_SUMMON_CURRENCY => Summon(what),
        _ => null,
    };

    /// <summary>
    /// A drop has to survive two translations: from its kind to a currency, and from that to the
    /// code in a dungeon's answer. NONE as currency is right only for the kind NONE; for another it
    /// means that CurrencyOf lacks a case.
    /// </summary>
    static string? Spoils(DropPropertyType kind) => K75DungeonModel.CurrencyOf(kind) switch
    {
        CurrencyType.NONE => kind == DropPropertyType.NONE ? null : $"K75DungeonModel.CurrencyOf has no currency for {kind}",
        var currency => DungeonAnswers.Code(currency) == null ? $"no dungeon can pay {currency}: answers use its number for something else" : null,
    };

    /// <summary>
    /// Tests the range alone, from 1 to just below PT_MAX, not whether the enum has a member of
    /// that number. Zero is reported as well, so callers must sort out rows that give nothing.
    /// </summary>
    static string? Currency(int what) => what is > 0 and < (int)CurrencyType.PT_MAX ? null : $"no currency {what}";
    static string? Summon(int what) => Row(CSummonData_Manager.Instance.GetInfo(what), "summon", what);
    /// <summary>
    /// Searches by GachaIndex instead of asking GetInfo, as its neighbours do. One row with that
    /// number is enough.
    /// </summary>
    static string? Box(int what) => Row(CGacha_Manager.Instance.GetInfoList().FirstOrDefault(row => row.GachaIndex == what), "box", what);
    /// <summary>
    /// Turns a failed search into words: a missing rune 7 becomes "no rune 7".
    /// </summary>
    static string? Row(BS_BASE_DATA? found, string kind, int what) => found == null ? $"no {kind} {what}" : null;
}
