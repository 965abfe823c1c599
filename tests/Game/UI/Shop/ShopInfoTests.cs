/*
 * Switches the shop notice to its premium mode, closes it, and checks that a plain opening
 * restores the text and the background.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class ShopInfoTests : GameTest
{
    [Fact]
    public void AfterPremiumGoodsTheNoticeComesBack()
    {
        var popup = Open();
        var darkness = popup.BGsprite!.Alpha;
        popup.SwitchMode(isShopPremiumInfo: true);
        host.Run(0.1f);
        Assert.True(player.Sees("Premium goods"));
        Assert.False(popup.Text!.Node.IsActive);
        Assert.True(popup.BGsprite.Alpha > darkness);

        player.Tap("OK");
        host.Run(0.5f);
        // The checks below still read the reference from the first opening, so they rely on the
        // same popup instance being shown again.
        Open();
        Assert.False(player.Sees("Premium goods"));
        Assert.True(popup.Text.Node.IsActive);
        Assert.Equal(darkness, popup.BGsprite.Alpha);
    }

    UI_PopupShopInfo Open()
    {
        var popup = Popups.RequestOpenPopUpUI<UI_PopupShopInfo>(UI_TYPE.UI_POPUP_SHOP_INFO)!;
        host.Run(0.5f);
        return popup;
    }
}
