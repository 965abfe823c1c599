using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class LobbyShots
{
    [Shot("lobby", After = 6)]
    internal static void Lobby(Host host)
    {
        SampleParty.Fill(stage: 27, level: 27);
        SampleParty.OpenLobby(host);
    }

    /// <summary>After a night, with numbers as long as they get.</summary>
    [Shot("offline-work", After = 1)]
    static void Away(Host host)
    {
        Lobby(host);
        Journey.SetHeroLevel(128);
        Models.mlAccount.Net_rs_accumulation_info(new() { rebirthcount = 128, topstageno = 12345, topdestroyfloorno = 87, medalcount = 4.56e13, honorcoin = 12345, artifactcount = 231 });
        Popups.RequestOpenPopUpUI<UI_PopupOfflineWork>(UI_TYPE.UI_POPUP_OFFLINE_REWARD)!.SetData(new()
        {
            progresstime = 360_000, startstageno = 11_120, endstageno = 12_180, progressspeed = 145, safeboxchargecount = 30, ChestKey = 1060, goldoutput = new(9.9999e83),
        });
    }

    /// <summary>Nothing bought, one skill of three, and the stone still empty.</summary>
    [Shot("hud-fresh", After = 1)]
    static void Newcomer(Host host)
    {
        Lobby(host);
        Host.Current.Preferences.Set("ExSkillPoint", 0);
    }

    /// <summary>Triple speed for two hours, one skill resting and one ready.</summary>
    [Shot("hud-triple", After = 6)]
    static void Triple(Host host)
    {
        Lobby(host);
        Characters.GodCharData!.godLv = 12;
        Journey.ProcGameSpeed3X();
        Journey.IsAutoGodTrans = true;
        Journey.UseGodSpecialSkill(0);
        Journey.UseGodSpecialSkill(2);
        Host.Current.Preferences.Set("ExSkillPoint", 30);
    }

    /// <summary>Triple speed for the weekend, a skill that is resting, and what the stone says of itself.</summary>
    [Shot("hud-weekend", After = 0.1f, Frames = 6, Every = 0.08f)]
    static void Weekend(Host host)
    {
        Lobby(host);
        var offer = CShop_Manager.Instance.GetInfoList().First(row => row.PurchaseType == ShopPurchaseType.WEEKEND3X);
        K75TableUtil.Instant.dicShopPurchaseData[offer.Index] = new() { tableShop = offer, buycount = 1, remainexpiretime = 170_000 };
        host.Run(4);
        Journey.GameSpeedOn = false;
        var screen = host.SceneRoot;
        screen.FindDeep("godStoneBtn")!.Get<UIButton>()!.Click();
        screen.GetAllBelow<GodSkillButton>().First().Button!.Click();
    }

    /// <summary>A supporter's speed, and a stone that has just become full.</summary>
    [Shot("hud-supporter", After = 0.1f, Frames = 4, Every = 0.2f)]
    static void Supporter(Host host)
    {
        Lobby(host);
        Characters.GodCharData!.godLv = 123;
        K75ShopUtil.mSupporterPackageCurrentValue = new(1, CSupporterPackage_Manager.Instance.GetInfo(1), 30 * 86400);
        Shop.EventChangeSupporterPackage.Call(Shop);
        host.Run(1);
        Journey.SetExSkillPointAdd(K75PAM.Instant.ExSkillPointMax);
    }
}
