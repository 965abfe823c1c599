using Hourgate.Engine;
using Hourgate.Game;
using Hourgate.Server;
using Hourgate.Tests.Engine;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Journeys;

/// <summary>The master of a small guild in the rooms of its raids.</summary>
public sealed class RaidJourneyTests : OnlineTest
{
    readonly OnlineClient client;

    public RaidJourneyTests()
    {
        client = game.Join().Login();
        Account.HeroLevel = 3;
        Account.Gain(CurrencyType.PT_DIAMOND, 10_000);
        Ask(session => session.On_rq_create_guild("Owls", "We hoot.", 1, 0, K75GuildModel.GuildJoinType.Free));
        Ask(session => session.On_rq_guild_info(Guild.Serial));
        Account.Gain(CurrencyType.PT_RAID_STONE1, 10); // each counts eleven times
        client.Mine(() => LobbyUIManager.Instant.RequestOpenUI(UI_TYPE.UI_TabMenu_WordMap));
    }

    Guild Guild => game.Server.World.GuildOf(Account.UserId)!;
    K75RaidModel Raids => client.Models.mlRaid;

    void Ask(Action<NetworkSession> ask)
    {
        client.Mine(() => ask(client.Session));
        game.Run(0.1f);
    }

    void Tap(params string[] texts)
    {
        foreach (var text in texts)
        {
            client.Mine(() => new Player(client.Host).Tap(text));
            game.Run(0.5f);
        }
    }

    bool Sees(string text) => client.Mine(() => new Player(client.Host).Sees(text));

    /// <summary>Asks for a raid, up to the button that opens it.</summary>
    UIButton Choose(RaidRarityType raid)
    {
        client.Mine(() => LobbyUIManager.Instant.GetItem<UITabMenu_WorldMap>(UI_TYPE.UI_TabMenu_WordMap)!.raidUI!.RaidEntranceFrames[(int)raid].RaidOpenBtn!.Button.Click());
        return client.Mine(() => LobbyUIManager.Instant.GetItem<UI_PopupRaidOpenRaid>(UI_TYPE.UI_RAID_OPEN_RAID_POPUP)!.ConfirmBtn!.Button);
    }

    void OpenRaid()
    {
        Ask(session => session.On_rq_donate_guild_raid_stone(RaidRarityType.Rare, 10));
        Tap("Guild raid");
        Choose(RaidRarityType.Rare).Click();
        game.Run(0.5f);
    }

    [Fact]
    public void StonesOpenARaidForTheGuild()
    {
        OpenRaid();
        Assert.Equal((RaidRarityType.Rare, 50), (Guild.OpenRaid!.Level.RaidType, client.Models.mlGuild.MyGuild!.RaidStoneAmounts[0]));
        Assert.True(Sees("Fight") && Sees("3/10"));
        // The way back leads past the three bosses.
        client.Mine(() => BackButtonManager.Instant.ActiveTab!.GoBack());
        game.Run(0.2f);
        Assert.True(Sees("Join in"));
        client.Mine(() => BackButtonManager.Instant.ActiveTab!.GoBack());
        Assert.False(Sees("Join in"));
    }

    /// <summary>Whoever is refused can try again.</summary>
    [Fact]
    public void AGuildWithoutStonesIsToldSo()
    {
        Tap("Guild raid");
        var confirm = Choose(RaidRarityType.Epic);
        client.Mine(confirm.Click);
        game.Run(0.3f);
        Assert.True(Sees("No raid was opened. Epic raids cost more stones than the guild has."));
        Assert.True(confirm.IsEnabled && !Raids.IsRaidOpen);
    }
}
