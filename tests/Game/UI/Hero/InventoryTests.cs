using Hourgate.Dev;
using Hourgate.Engine;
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
        host.Run(0.5f);
        Assert.Equal((0, "Hero"), (Open().Pages!.CurrentOpenIndex, popup.titleLabel.Text));
    }

    UI_PopupInventory Open()
    {
        player.Tap(LobbyUIManager.Instant.GetItem<UI_Game>(UI_TYPE.UI_GAME)!.heroBtn!.Node);
        host.Run(0.5f);
        return Assert.IsType<UI_PopupInventory>(PopupManager.Instant.OpenPopupList.Single());
    }
}
