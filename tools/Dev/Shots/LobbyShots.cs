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

    /// <summary>As if a server had told it.</summary>
    [Shot("lobby-guild", After = 1)]
    static void Talk(Host host)
    {
        Lobby(host);
        var guild = K75ModelManager.Instant.mlGuild;
        guild.SetMyGuildSerial(1);
        (long User, string Name, string Text)[] lines =
        [
            (0, "[SYSTEM]", "161401//Second Breakfast"),
            (7, "Second Breakfast", "Good evening. Is there anything left?"),
            (8, "Rye", "[ff0000]Jam[-] and {0} other things, if you don't mind what they are and can reach the upper shelf."),
            (0, "[SYSTEM]", "161406//Rye"),
        ];
        for (var i = 0; i < 12; i++)
            guild.NewGuildChat(new() { chatSerial = i + 1, userSerial = lines[i % 4].User, strArgs = [lines[i % 4].Name, lines[i % 4].Text], intArgs = [0, 4000 - 300 * i] });
        host.Run(1);
        LobbyUIManager.Instant.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!.SetTabMenu(UI_LobbyMain.MainLobbyMenuType.GUILD);
    }

    /// <summary>After a night, with numbers as long as they get.</summary>
    [Shot("offline-work", After = 1)]
    static void Away(Host host)
    {
        Lobby(host);
        K75ModelManager.Instant.mlAccount.Net_rs_accumulation_info(new() { rebirthcount = 128, topstageno = 12345, topdestroyfloorno = 87, medalcount = 4.56e13, honorcoin = 12345, artifactcount = 231 });
        PopupManager.Instant.RequestOpenPopUpUI<UI_PopupOfflineWork>(UI_TYPE.UI_POPUP_OFFLINE_REWARD)!.SetData(new()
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
        var models = K75ModelManager.Instant;
        models.mlCharacter.GodCharData!.godLv = 12;
        models.mlGame.ProcGameSpeed3X();
        models.mlGame.IsAutoGodTrans = true;
        models.mlGame.UseGodSpecialSkill(0);
        models.mlGame.UseGodSpecialSkill(2);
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
        K75ModelManager.Instant.mlGame.GameSpeedOn = false;
        var screen = host.SceneRoot;
        screen.FindDeep("godStoneBtn")!.Get<UIButton>()!.Click();
        screen.GetAllBelow<GodSkillButton>().First().Button!.Click();
    }

    /// <summary>A supporter's speed, and a stone that has just become full.</summary>
    [Shot("hud-supporter", After = 0.1f, Frames = 4, Every = 0.2f)]
    static void Supporter(Host host)
    {
        Lobby(host);
        var models = K75ModelManager.Instant;
        models.mlCharacter.GodCharData!.godLv = 123;
        K75ShopUtil.mSupporterPackageCurrentValue = new(1, CSupporterPackage_Manager.Instance.GetInfo(1), 30 * 86400);
        models.mlShop.EventChangeSupporterPackage.Call(models.mlShop);
        host.Run(1);
        models.mlGame.SetExSkillPointAdd(K75PAM.Instant.ExSkillPointMax);
    }
}
