/*
 * Shows equipment and artifacts in the inventory and in the popups for raising, resetting and
 * promoting them. After the lobby has started, Own or OwnArtifacts fills the inventory as a
 * server's answer would, and OpenPage, OpenItem or OpenPromotion opens what is to be seen. Both
 * fill serials by place from 1, and the shots pick items by those serials, so the order of the
 * keys matters throughout. Raised and Promoted then deliver a further answer to a popup that is
 * already open.
 */
using Hourgate.Engine;
using Hourgate.Game;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Dev;

static class ItemShots
{
    static K75EquipmentModel Equipment => Models.mlEquipmentInventory;
    static K75ArtifactModel Artifacts => Models.mlArtifactInventory;

    /// <summary>With two helmets and a weapon, one of them new.</summary>
    [Shot("equipment-first", After = 1)]
    static void First(Host host)
    {
        LobbyShots.Lobby(host);
        // The keys get the serials 1 to 3 in this order, so serial 1, worn below, is 100_010.
        Own(1, 1, Keys(100_010, 100_020, 100_013));
        Equipment.SetMyEquipmentData(new() { serialnos = [1] });
        // Serial 9 lies beyond the three that Own has given out, so the new item doesn't replace
        // one of them.
        Equipment.SetNewEquipment(new() { serialno = 9, tableindex = 100_021, level = 1, raretype = 1, count = 1 });
        OpenPage(0);
    }

    /// <summary>All there is, in all ranks.</summary>
    [Shot("equipment-rich", After = 1)]
    static void Rich(Host host)
    {
        LobbyShots.Lobby(host);
        Own(100, 13, [.. CEquipmentItem_Manager.Instance.GetInfoList().Select(row => row.Index)]);
        // Serials of items by their place in the table, here the whole of it; it needs at least 96
        // rows.
        Equipment.SetMyEquipmentData(new() { serialnos = [96, 95, 94, 93, 80, 91] });
        OpenPage(0);
    }

    [Shot("artifacts-first", After = 1)]
    static void FirstArtifacts(Host host)
    {
        LobbyShots.Lobby(host);
        OpenPage(1);
    }

    /// <summary>Two sets side by side.</summary>
    [Shot("artifacts-rich", After = 1)]
    static void RichArtifacts(Host host)
    {
        LobbyShots.Lobby(host);
        OwnArtifacts();
        Artifacts.SetMyArtifactData(new() { serialnos = [31, 32, 33, 29, 30] });
        OpenPage(1);
    }

    /// <summary>The last of a set is put on.</summary>
    [Shot("artifacts-lit", After = 0.1f, Frames = 4, Every = 0.15f)]
    static void Lit(Host host)
    {
        LobbyShots.Lobby(host);
        OwnArtifacts();
        // Four of the set are worn from the start. The click below adds the one that completes it.
        Artifacts.SetMyArtifactData(new() { serialnos = [32, 33, 34, 35] });
        OpenPage(1);
        // The page must be up and at rest before the click, so that the first pictures catch the
        // set lighting up. The click goes to the first card found, so the order of the cards
        // decides which artifact is put on.
        host.Run(1);
        host.GlobalRoot.GetAllBelow<ItemCard>()[0].EquipBtn!.Get<UIButton>()!.Click();
    }

    /// <summary>A weapon that the player can raise, right after he has.</summary>
    [Shot("equipment-raised", After = 0.25f)]
    static void Raised(Host host)
    {
        OpenItem(host, 100_063, level: 38, count: 4);
        // Lets the popup settle at level 38, so that the answer with 39 comes as a change. Its
        // serial 1 is the one that OpenItem gives to its single item.
        host.Run(1);
        Equipment.SetEquipmentLevelUp(new() { serialno = 1, curlevel = 39, propertytypes = [(sbyte)PT_DUNGEON_SPEAR], propertys = [1e5] });
    }

    [Shot("equipment-poor", After = 1)]
    static void Poor(Host host) => OpenItem(host, 100_163, level: 61, count: 1);

    /// <summary>From a list of all there is, which the player hasn't.</summary>
    [Shot("equipment-unowned", After = 1)]
    static void Unowned(Host host)
    {
        LobbyShots.Lobby(host);
        // Takes the item from the table and not from the inventory, and nothing is filled in
        // before, so the popup shows it as not owned.
        Popups.RequestOpenPopUpUI<UI_PopupEquipmentUpgrade>(UI_TYPE.UI_EQUIPMENT_UPGRADE_POPUP)!.Set(K75TableUtil.Instant.GetAllEquipmentByIndex(100_163)!);
    }

    [Shot("equipment-reset", After = 1)]
    static void Reset(Host host)
    {
        OpenItem(host, 100_163, level: 61, count: 1);
        Popups.RequestOpenPopUpUI<UI_PopupEquipmentReset>(UI_TYPE.UI_EQUIPMENT_RESET_POPUP);
    }

    [Shot("artifact-highest", After = 1)]
    static void Highest(Host host)
    {
        LobbyShots.Lobby(host);
        OwnArtifacts();
        // Looks the artifact up by serial, which is its place in the table: 33 is the 33rd row.
        Popups.RequestOpenPopUpUI<UI_PopupArtifactUpgrade>(UI_TYPE.UI_ARTIFACT_UPGRADE_POPUP)!.Set(Artifacts.dicSerialMyArtifact[33]);
    }

    [Shot("artifact-levels", After = 1)]
    static void Levels(Host host)
    {
        LobbyShots.Lobby(host);
        OwnArtifacts();
        Popups.RequestOpenPopUpUI<UI_MonoBase>(UI_TYPE.UI_ARTIFACT_KNIGHT_BONUS_LEVEL_POPUP);
    }

    /// <summary>With all four places, of which the player has filled some.</summary>
    [Shot("equipment-promotion", After = 1)]
    static void Promotion(Host host) => OpenPromotion(host);

    [Shot("equipment-promotion-material", After = 1)]
    static void Material(Host host)
    {
        var popup = OpenPromotion(host);
        host.Run(0.5f);
        // Clicks the place for which OpenPromotion has just picked a material, after a pause in
        // which the popup for picking can go away.
        popup.Materials[1].Frame!.Node.Get<UIButton>()!.Click();
    }

    [Shot("equipment-promoted", After = 1)]
    static void Promoted(Host host)
    {
        OpenPromotion(host);
        host.Run(0.5f);
        // Serial 84 is the item that OpenPromotion prepares at rank 3; the answer raises it to 4.
        Equipment.SetEquipmentPromote(new() { serialno = 84, raretype = 4 });
    }

    /// <summary>
    /// Opens the promotion popup for item 84 and fills one of its places by clicks, as a player
    /// would. Material and Promoted go on from there.
    /// </summary>
    static UI_PopupEquipmentPromotion OpenPromotion(Host host)
    {
        LobbyShots.Lobby(host);
        // Level 40 isn't above 40, so Own gives all items rank 1, with five of each as material.
        // Item 84 alone is then lifted to rank 3.
        Own(40, 5, [.. CEquipmentItem_Manager.Instance.GetInfoList().Select(row => row.Index)]);
        var item = Equipment.dicSerialMyEquipment[84];
        // The item is named as the current one and its rank is set before the popup opens, since
        // the request itself doesn't say which item is meant.
        Equipment.SetMyCurrentUpgradeEquipment(item.TableIndex);
        item.Rarity = 3;
        var popup = Popups.RequestOpenPopUpUI<UI_PopupEquipmentPromotion>(UI_TYPE.UI_EQUIPMENT_PROMOTION_POPUP)!;
        popup.Materials[1].Frame!.Node.Get<UIButton>()!.Click();
        // The popup for picking opens on the click and needs a moment; the next line takes its
        // first material and would fail on an empty list.
        host.Run(0.5f);
        host.GlobalRoot.GetAllBelow<UI_PopupSelectEquipmentPromotionMaterial>()[0].Node.GetAllBelow<ItemMaterialView>()[0].Frame!.Node.Get<UIButton>()!.Click();
        return popup;
    }

    static int[] Keys(params int[] keys) => keys;

    static void OpenPage(int tab) =>
        Popups.RequestOpenPopUpUI<UI_MonoBase>(UI_TYPE.UI_INVENTORY_POPUP)!.Node.GetBelow<UITabMenuController>()!.SelectTabMenu(tab);

    static UI_PopupEquipmentUpgrade OpenItem(Host host, int key, int level, int count)
    {
        LobbyShots.Lobby(host);
        // One key gives one item, at place 0 and so with serial 1, which is worn and shown below.
        Own(level, count, key);
        foreach (var currency in new[] { PT_DUNGEON_SPEAR, PT_DUNGEON_SEMICONDUCTOR }) Money.SetValue(currency, 12_345, permitSetGold: false);
        Equipment.SetMyEquipmentData(new() { serialnos = [1] });
        var popup = Popups.RequestOpenPopUpUI<UI_PopupEquipmentUpgrade>(UI_TYPE.UI_EQUIPMENT_UPGRADE_POPUP)!;
        popup.Set(Equipment.dicSerialMyEquipment[1]);
        return popup;
    }

    /// <summary>Above level 40 every second set has its highest rank, and the others can be promoted.</summary>
    static void Own(int level, int count, params int[] keys)
    {
        // With level 100, key 100_163 leaves 3 when divided by 20 and gets its highest rank, while
        // 100_010 leaves 10 and gets rank 1. At level 40 or below all get rank 1, and the table
        // isn't asked.
        var ranks = Array.ConvertAll(keys, key => level > 40 && key % 20 < 10 ? K75TableUtil.Instant.GetAllEquipmentByIndex(key)!.MaxRarity : 1);
        // Rank 1 holds the level at 40 at most: asked for 100 it gives 40, asked for 38 it gives
        // 38. Higher ranks keep the level asked for. All five lists run in parallel, in the order
        // of the keys.
        Equipment.SetMyInventoryData(new()
        {
            serialnos = [.. keys.Select((_, place) => (long)place + 1)],
            tableindexs = [.. keys],
            levels = [.. ranks.Select(rank => (short)(rank == 1 ? Math.Min(level, 40) : level))],
            raretypes = [.. ranks.Select(rank => (sbyte)rank)],
            counts = [.. keys.Select(_ => count)],
        });
    }

    /// <summary>
    /// Gives three of every artifact in the table, at level 100 and its own highest rank. It only
    /// fills the model: what is worn, and which page is open, is up to the caller. HeroShots uses
    /// it, too.
    /// </summary>
    internal static void OwnArtifacts()
    {
        var keys = CArtifactItem_Manager.Instance.GetInfoList().Select(row => row.Index).ToList();
        Artifacts.SetMyInventoryData(new()
        {
            serialnos = [.. keys.Select((_, place) => (long)place + 1)],
            tableindexs = keys,
            levels = keys.ConvertAll(_ => (short)100),
            raretypes = keys.ConvertAll(key => (sbyte)K75TableUtil.Instant.GetAllArtifactByIndex(key)!.MaxRarity),
            counts = keys.ConvertAll(_ => 3),
        });
    }
}
