/*
 * Shows the safe with chosen fillings and waiting times by handing the estates the answers a
 * server would send. Open brings up the lobby, tells the count and only then opens the popup; Rich
 * and Payout send further answers afterwards. Hero does without all this and builds a layout
 * straight into the scene.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

/// <summary>The safe in the lobby, as if a server had told of it.</summary>
static class SafeBoxShots
{
    [Shot("safe-full", After = 1)]
    static void Full(Host host) => Open(host, fillings: 15, seconds: 0, needGuide: true);

    [Shot("safe-empty", After = 1)]
    static void Empty(Host host) => Open(host, fillings: 0, seconds: 433);

    /// <summary>The gift has just been taken, and the estates earn more than fits any label.</summary>
    [Shot("safe-rich", After = 1)]
    static void Rich(Host host)
    {
        Open(host, fillings: 12, seconds: 61);
        Shop.Net_rs_purchase_item(new() { shopIndex = Products.AdvertGift, param1 = 1, param2 = 4 * 3600 });
        // Works backwards from the sum wanted: multiplied by the 12 fillings, the ratio and the
        // rate, this comes to 9.99999e83 again.
        CCityGoldStatus_Manager.Instance.GetInfo(1)!.GoldPer3Second = new(9.99999e83 / 12 / K75PAM.Instant.CityGoldSafeBoxBonusRatio / Estates.goldPerSec3Rate);
        Estates.Net_rs_city_property(new() { serialno = [1], tableindex = [1], level = [1] });
    }

    [Shot("safe-payout", After = 0.1f, Frames = 6, Every = 0.3f)]
    static void Payout(Host host)
    {
        Open(host, fillings: 12, seconds: 240);
        host.Run(1);
        var paid = new rs_city_safebox_use { amount = new BigDecimal(4_825_000).ToDoubleNoScale() };
        Estates.Net_rs_city_safebox_use(paid);
        // The same answer goes first to the estates, which take it in, and then to whoever listens
        // for it.
        NetworkEvent.Instance.Call(paid);
    }

    /// <summary>What he thinks of it.</summary>
    [Shot("safe-hero", After = 1, Height = 152)]
    static void Hero(Host host)
    {
        SampleParty.Fill(stage: 1, level: 1);
        LayoutShots.Build(host, "Training", host.SceneRoot);
    }

    static void Open(Host host, int fillings, int seconds, bool needGuide = false)
    {
        LobbyShots.Lobby(host);
        Estates.Net_rs_city_safebox_count(new() { count = fillings, remaintime = seconds });
        Popups.RequestOpenPopUpUI<UI_PopUpReceiveSafeBox>(UI_TYPE.UI_POPUP_RECEIVE_SAFE_BOX)!.SetData(needGuide);
    }
}
