/*
 * Opens the hero's window from a filled lobby and goes through its tabs: equipment, artifacts,
 * bonuses and dances. The constructor fills the party before it opens the lobby, so the lobby
 * starts with the data in place. Open taps the hero's button, waits until the window has come and
 * insists that it is the only one.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class InventoryTests : GameTest
{
    public InventoryTests()
    {
        SampleParty.Fill(stage: 27, level: 27);
        SampleParty.OpenLobby(host);
    }

    [Fact]
    public void TheHeroOpensWithHisEquipmentEachTime()
    {
        var popup = Open();
        player.Tap("Artifacts");
        Assert.Equal((1, "Artifacts"), (popup.Pages!.CurrentOpenIndex, popup.titleLabel!.Text));
        popup.Close();
        // The closing needs this time, because Open fails while any other popup is in the list.
        host.Run(0.5f);
        // The title is read through the first reference, so the test relies on the window being
        // used again and not built anew.
        Assert.Equal((0, "Hero"), (Open().Pages!.CurrentOpenIndex, popup.titleLabel.Text));
    }

    /// <summary>Also when he has just been given them, and nobody has summed anything up yet.</summary>
    [Fact]
    public void TheBonusesOfHisThingsAreListedBySource()
    {
        Open();
        player.Tap("Bonuses");
        Assert.Equal(["0%", "0%", "0%", "0%", "0%"], Line("Attack"));
        player.Tap("Equipment");
        // Takes the weapon from the tables by what it does instead of by a fixed index. The ?.
        // passes over rows whose effect isn't found.
        var weapon = CEquipmentItem_Manager.Instance.GetInfoList()
            .First(row => CSysEffect_Manager.Instance.GetInfo(row.SysEffectIndex)?.SysType == SysEffectType.INCREASE_PHYSICAL_ATTACK_ABLITY);
        // The item is made known under serial 1 first, since the next call refers to it by that
        // serial alone.
        Models.mlEquipmentInventory.SetNewEquipment(new() { serialno = 1, tableindex = weapon.Index, level = 1, raretype = 1, count = 1 });
        Models.mlEquipmentInventory.SetMyEquipmentData(new() { serialnos = [1] });
        player.Tap("Bonuses");
        var values = Line("Attack");
        Assert.NotEqual("0%", values[1]);
        // Five columns: the second is equipment and the last is the sum. With one weapon both must
        // be equal and the rest stay at 0%.
        Assert.Equal(["0%", values[1], "0%", "0%", values[1]], values);

        player.Tap("In trade");
        Assert.Equal(5, Line("Gold of estates").Length);
        Assert.False(player.Sees("Attack"));

        // For everybody, which is the last line.
        string[] Line(string title) => [.. Popups.OpenPopupList[^1].Node.GetAllBelow<StatusRow>().Single(row => row.itemName!.Text == title)
            .Node.GetAllBelow<StatusLine>().Last().values.Select(value => value.Text)];
    }

    [Fact]
    public void DancesThatHeHasLearntComeFirstAndTheOthersCanBeWatched()
    {
        var popup = Open();
        // Hero level 5 unlocks two dances, so the third card is the first one with a lock.
        Models.mlHeroDance.UpdateUnlockInfo(HeroDanceUnlockType.HERO_LEVEL, 5);
        player.Tap("Dances");
        var cards = popup.Node.GetAllBelow<DanceCardVP>().OrderBy(card => card.dataIndex).ToList();
        Assert.Equal([false, false, true], cards.Take(3).Select(card => card.lockObj!.IsActive));
        Assert.Equal("+15", popup.Node.GetBelow<DanceInventory>()!.danceBonusMaxLevelLabel!.Text);
        Assert.Equal("Wind Me Up", cards[2].danceNameLabel!.Text);

        // This card is still locked, yet its play button opens the dance window with the third
        // dance.
        player.Tap(cards[2].Node.FindDeep("PlayBtn")!);
        host.Run(0.5f);
        Assert.Equal("dance-03", Assert.IsType<UI_PopupHeroDance>(Popups.OpenPopupList[^1]).Dancer!.Animation);
    }

    UI_PopupInventory Open()
    {
        player.Tap(Screens.GetItem<UI_Game>(UI_TYPE.UI_GAME)!.heroBtn!.Node);
        // The window needs this long before its contents can be tapped.
        host.Run(0.5f);
        return Assert.IsType<UI_PopupInventory>(Popups.OpenPopupList.Single());
    }
}
