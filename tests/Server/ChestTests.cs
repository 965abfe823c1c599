/*
 * Opens chests through a logged-in client and compares three places afterwards: the client's chest
 * model, the popup it shows and the server's account. The constructor joins and logs in, so each
 * test starts with a client that has its keys. Requests go out inside client.Mine, and their
 * effects are read after game.Run has given the answer time to arrive.
 */
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Server;

/// <summary>Chests as the client opens them: a new player has five keys of time.</summary>
public sealed class ChestTests : OnlineTest
{
    readonly OnlineClient client;
    readonly K75ChestModel chests;

    public ChestTests()
    {
        client = game.Join().Login();
        chests = client.Models.mlChestModel;
    }

    /// <summary>One at a time. The player reads what was in it.</summary>
    [Fact]
    public void AKeyOpensOneChest()
    {
        var opened = client.Collect<rs_chest_open>();
        client.Mine(() =>
        {
            var chest = K75ChestModel.GetChestList(PT_CHEST_KEY_TIME)[0];
            chests.On_rq_chest_open(chest);
            // Asked again before the first answer can arrive, this must cost nothing: five keys
            // become four, and one answer is collected.
            chests.On_rq_chest_open(chest);
        });
        game.Run(0.1f);
        Assert.Equal((4, 4, 4), (chests.ChestRemainCount, client.Models.mlMoney.GetValue(PT_CHEST_KEY_TIME), Account.Has(PT_CHEST_KEY_TIME)));
        // Five keys grow in a day, so the next is due in 86,400 / 5 = 17,280 seconds, less the
        // moment that has just passed.
        Assert.InRange(chests.RemainTime, 24 * 3600 / 5 - 1, 24 * 3600 / 5);
        Assert.Empty(Rewards());
        game.Run(0.15f); // one after another
        Assert.Single(Rewards());
        game.Run(1);
        Assert.Equal(Assert.Single(opened).rewardType.Count, Rewards().Count);
        Assert.All(Rewards(), view => Assert.True(view.Name!.Text != "" && view.Count!.Text[0] == '+'));

        // The last popup in the list has to be the chest's, or IsType fails before a reward is
        // counted.
        List<ChestRewardView> Rewards() => client.Mine(() => Assert.IsType<UI_PopupObtainChestItem>(Popups.OpenPopupList[^1]).Node.GetAllBelow<ChestRewardView>());
    }

    /// <summary>In a chest of hours badges are a part of what the player's best floor pays.</summary>
    [Theory]
    [InlineData(0, 1, 200)]
    [InlineData(57, 1000, 100_000)]
    public void MaterialsGrowWithWhoeverFindsThem(int floor, double least, double most)
    {
        var dungeon = CDungeonInfo_Manager.Instance.GetInfoList().First(row => row.type == DungeonType.NORMAL && K75DungeonModel.CurrencyOf(row.DropProperty2[0]) == PT_DUNGEON_BADGE);
        Account.DungeonFloors[dungeon.Index] = floor;
        Account.Gain(PT_CHEST_KEY_TIME, 200);
        var opened = client.Collect<rs_chest_open>();
        var chest = client.Mine(() => K75ChestModel.GetChestList(PT_CHEST_KEY_TIME)[0]);
        double? badges = null;
        // Not every chest has badges in it, so chests are opened until one does, a hundred at
        // most.
        for (var i = 0; badges == null && i < 100; i++)
        {
            client.Mine(() => client.Session.On_rq_chest_open(chest.Index, 1, 1));
            game.Run(0.1f);
            // Both lists of the answer run in step: the place of the badges in one is the place of
            // their amount in the other.
            var place = opened[^1].rewardTypeParam.IndexOf((int)PT_DUNGEON_BADGE);
            if (place >= 0) badges = opened[^1].rewardValue[place];
        }
        // If no chest had badges the 0 fails here, as least is 1 or more.
        Assert.InRange(badges ?? 0, least, most);
    }

    [Fact]
    public void KeysOfTheRoadAreSpentOnlyByAYes()
    {
        var offers = new List<int>();
        chests.RefreshStageBoxGuide.Add(offers.Add);
        // Gains only what is missing, so that there are exactly 30 keys whatever the account began
        // with.
        Account.Gain(PT_CHEST_KEY_STAGE, 30 - Account.Has(PT_CHEST_KEY_STAGE));
        client.Session.On_rq_currency_data(PT_CHEST_KEY_STAGE);
        game.Run(0.1f);
        Assert.Equal([2], offers); // of 10 and of 25 keys

        client.Mine(() => chests.On_rq_chest_open(K75ChestModel.GetChestList(PT_CHEST_KEY_STAGE)[1]));
        Assert.Equal(30, Account.Has(PT_CHEST_KEY_STAGE));
        client.Accept();
        game.Run(0.5f);
        // The second chest takes 25 of the 30 keys, and the 5 left are too few even for the one of
        // 10.
        Assert.Equal((5, 0), (Account.Has(PT_CHEST_KEY_STAGE), chests.PossibleOpenCount));
    }

    /// <summary>The client asks once when the next key is due, and again if the line breaks before the answer.</summary>
    [Fact]
    public void KeysGoOnGrowingAfterALostAnswer()
    {
        Account.Money[PT_CHEST_KEY_TIME] = 2;
        client.Hear(new rs_currency_data { type = [(sbyte)PT_CHEST_KEY_TIME], propertyAmount = [2], remainTime = [1], remainBuyCount = [0] });
        game.Server.Mischief.Delay = 100;
        client.Talk.Clear();
        game.Run(3);
        Assert.Single(client.Said(), "-> CURRENCY_DATA");

        game.Restart(client);
        game.Run(0.1f); // what a login asks for is answered
        game.Server.Host.Clock.Skip(24 * 3600);
        // The key is due once more, so a client still waiting for the lost answer would stay
        // silent and keep its 2 keys.
        client.Hear(new rs_currency_data { type = [(sbyte)PT_CHEST_KEY_TIME], propertyAmount = [2], remainTime = [1], remainBuyCount = [0] });
        game.Run(2);
        // A day brings five keys, but 2 and 5 don't make 7: growth ends at five.
        Assert.Equal(5, chests.ChestRemainCount);
    }
}
