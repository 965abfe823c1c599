/*
 * Writes down what a player owns as lines of text, from the client's models or from the server's
 * account, and compares two such lists. Both versions of Of pass their values to the same
 * formatters, so equal belongings give equal lines whichever side they come from. A formatter
 * returns an empty string for what the player doesn't have, and List drops those and sorts the
 * rest. Whatever is added to one Of needs its counterpart in the other, or AssertSame will report
 * it as a difference.
 */
using Hourgate.Game;
using Hourgate.Server;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>
/// All that a player owns but gold and stages, which never stand still: a line for each thing, so that a comparison that
/// fails says what is missing. Once as his client shows it, once as the server keeps it.
/// </summary>
static class Belongings
{
    /// <summary>
    /// GetValues repeats a value that has several names, and Distinct keeps such a currency from
    /// being listed twice.
    /// </summary>
    static readonly CurrencyType[] currencies = [.. Enum.GetValues<CurrencyType>().Where(type => type is not (CurrencyType.PT_GOLD or CurrencyType.PT_MAX)).Distinct()];

    public static List<string> Of(OnlineClient client) => client.Mine(() =>
    {
        // The queries below are lazy, but List runs them to their end before Mine returns, so
        // nothing is read from the models later.
        var mine = client.Models;
        var (knights, equipment, artifacts) = (mine.mlCharacter, mine.mlEquipmentInventory, mine.mlArtifactInventory);
        return List(
            $"hero {mine.mlGame.HeroLevel}, god {(int)knights.activeGod - 1}",
            $"party {knights.activeSlot} of {knights.currentActiveSlotMaxCount} places, equipment {equipment.MyCurrentEquipmentSlotIndex}, artifacts {artifacts.MyCurrentArtifactSlotIndex}",
            currencies.Select(type => Currency(type, mine.mlMoney.GetValue(type))),
            mine.mlCityGold.Cities.Select(city => Estate(city.tableIndex, city.upgradeLv)),
            knights.Knights.Append(knights.heroCharData).Concat(knights.dicAreaGod.Values).Select(one => Character(one.serialId, one.tableIndex, one.upgradeLv,
                one.characterType == CharacterType.GOD ? one.godLv : one.goldLv, one.onlySoulStone ? 0 : one.promotionLv, one.awakeningLv, one.transcendLevel, one.soulStone,
                one.kinghtEquipedRune.equipedRuneList)),
            knights.partySerials.Select(Party),
            equipment.dicIndexMyEquipment.Values.Select(item => Item("equipment", item, item.EffectiveCount, item.IsEquipped)),
            artifacts.dicIndexMyArtifact.Values.Select(item => Item("artifact", item, item.EffectiveCount, item.IsEquipped)),
            CRuneInfo_Manager.Instance.GetInfoList().Select(row => mine.mlKnightRuneModel.FindRuneByTableIndex(row.Index)).Select(rune => rune == null ? "" : Rune(rune.tableIndex, rune.haveCount)),
            mine.mSecretFile.GetSecretFileList().Select(file => File(file.Table.Index, file.Level)));

        // The client counts only the spare copies, the server all of them. With 2 to spare this
        // says 3 times, as a Count of 3 does there.
        static string Item(string kind, UpgradableItem item, int spare, bool[] worn) => Belongings.Item(kind, item.TableIndex, item.Level, item.Rarity, spare + 1, worn);
    });

    public static List<string> Of(GameServer server, Account account)
    {
        // The table managers used below give the tables of the current host, which may still be a
        // client's.
        server.Host.Enter();
        return List(
            $"hero {account.HeroLevel}, god {account.God}",
            $"party {account.RoadParties.Active} of {account.PartySize} places, equipment {account.Equipment.Loadout}, artifacts {account.Artifacts.Loadout}",
            currencies.Select(type => Currency(type, account.CanUse(type))),
            CCityGoldStatus_Manager.Instance.GetInfoList().Select(row => Estate(row.Index, account.EstateLevel(row.Index))),
            account.Characters.Select(one => Character(one.Serial, one.Row == Account.Hero ? one.Row + account.God : one.Row, one.UpgradeLevel, one.GoldLevel,
                one.Promotion, one.Awakening, one.Transcendence, one.SoulStones, one.Runes)),
            account.RoadParties.Slots.Select(Party),
            account.Equipment.Items.Select(item => Item("equipment", item)),
            account.Artifacts.Items.Select(item => Item("artifact", item)),
            account.Runes.Select(rune => Rune(rune.Row, rune.Count)),
            CSecretFile_Set_Manager.Instance.GetInfoList().Select(row => File(row.Index, account.SecretFiles.GetValueOrDefault(row.Index, 1))));

        static string Item(string kind, HeldItem item) => Belongings.Item(kind, item.Row, item.Level, item.Rarity, item.Count, [.. Enumerable.Range(0, IOwnedItem.Loadouts).Select(item.IsWornIn)]);
    }

    /// <summary>
    /// The order of the lines doesn't matter. A thing that differs appears twice: an estate of
    /// level 4 that should have level 5 is missing with 5 and found with 4.
    /// </summary>
    public static void AssertSame(List<string> expected, List<string> actual, string when)
    {
        var (missing, added) = (expected.Except(actual).ToList(), actual.Except(expected).ToList());
        if (missing.Count + added.Count > 0) Assert.Fail($"{when}, missing:\n  {string.Join("\n  ", missing)}\nfound:\n  {string.Join("\n  ", added)}");
    }

    static string Currency(CurrencyType type, double amount) => amount > 0 ? $"{type} {amount}" : "";
    /// <summary>
    /// Level 0 gives no line, so it makes no difference whether a side lists an estate that isn't
    /// owned or leaves it out.
    /// </summary>
    static string Estate(int key, int level) => level > 0 ? $"estate {key} of level {level}" : "";
    /// <summary>
    /// The number is the party's position, which Select passes along, counted from 0. The members
    /// are sorted, so 7 3 and 3 7 are the same party.
    /// </summary>
    static string Party(List<long> party, int number) => $"party {number}: {string.Join(' ', party.Order())}";
    static string Rune(int row, int count) => count > 0 ? $"rune {row}, {count} times" : "";
    /// <summary>
    /// The server's side takes a file without an entry as level 1, so that level must look the same
    /// as no file.
    /// </summary>
    static string File(int row, int level) => level > 1 ? $"secret file {row} of level {level}" : "";

    /// <summary>
    /// Turns the flags into the numbers of the loadouts: true, false, true becomes [0 2].
    /// </summary>
    static string Item(string kind, int row, int level, int rarity, int count, bool[] worn) =>
        $"{kind} {row} of level {level}, promotion {rarity}, {count} times, worn in [{string.Join(' ', worn.Index().Where(one => one.Item).Select(one => one.Index))}]";

    /// <summary>
    /// Rune places that hold 0 are left out, so 5, 0, 7 becomes [5 7], and the two sides needn't
    /// agree on the number of empty places.
    /// </summary>
    static string Character(long number, int row, int upgrades, int level, int promotion, int awakening, int transcendence, int soulStones, IEnumerable<int> runes) =>
        $"character {number} as {row}, level {level}, {upgrades} upgrades, promotion {promotion}, awakening {awakening}, transcendence {transcendence}, {soulStones} soul stones"
            + $", runes [{string.Join(' ', runes.Where(rune => rune > 0))}]";

    /// <summary>
    /// The first two lines stay on top, and the rest is sorted by character codes, so that the
    /// order doesn't depend on the computer's language.
    /// </summary>
    static List<string> List(string hero, string choices, params IEnumerable<string>[] things) => [hero, choices, .. things.SelectMany(lines => lines).Where(line => line != "").Order(StringComparer.Ordinal)];
}
