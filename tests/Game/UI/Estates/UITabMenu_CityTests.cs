/*
 * Opens the lobby at the estates' tab and checks what its rows offer, what a newcomer is advised,
 * how the list moves and when the red dot calls. Own sets the levels and the purse and lets two
 * steps pass, after which Offer and the local helpers read the rows by their dataIndex. As there
 * is no server, the tests make its answers themselves and hand them to Estates, and to
 * NetworkEvent as well where a level-up has to be announced.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.UI_LobbyMain;

namespace Hourgate.Tests.Game;

/// <summary>The estates' tab, in a lobby without a server.</summary>
public sealed class UITabMenu_CityTests : GameTest
{
    readonly UI_LobbyMain lobby;

    public UITabMenu_CityTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
        lobby = Screens.GetItem<UI_LobbyMain>(UI_TYPE.UI_LOBBY_MAIN)!;
        lobby.SetTabMenu(MainLobbyMenuType.CITY);
    }

    /// <summary>All estates that there are, the first of them with these levels.</summary>
    void Own(double gold, params int[] levels)
    {
        var estates = CCityGoldStatus_Manager.Instance.GetInfoList().Select(row => row.Index).ToList();
        // Estates beyond the given levels get 0, as ElementAtOrDefault yields for a place past the
        // end: Own(13, 1) opens the first one alone.
        Estates.Net_rs_city_property(new()
        {
            serialno = [.. estates.Select(estate => (long)estate)], tableindex = estates, level = [.. estates.Select((_, place) => levels.ElementAtOrDefault(place))],
        });
        Money.SetGold(new(gold), permitSetGold: true);
        host.Step();
        host.Step();
    }

    /// <summary>What can be pressed in the row of an estate, or what stands there instead.</summary>
    string Offer(int estate)
    {
        // Single throws unless just one row bears the number, so the estate asked for must have
        // its row in the list at that moment.
        var row = lobby.GetTabMenu(MainLobbyMenuType.CITY)!.Node.GetAllBelow<CityGoldView>().Single(row => row.dataIndex == estate);
        // If two of the four showed at once, both texts would be in the answer and the comparison
        // would fail.
        return string.Join(" ", new[] { row.levelUpBtn!.Node, row.recruitBtn!.Node, row.noticeLabel!.Node, row.MaxNoticeObj! }
            .Where(node => node.IsActive).Select(node => string.Join(" ", node.GetAllBelow<UILabel>().Select(label => label.Text))));
    }

    [Fact]
    public void EachRowSaysWhatItsEstateNeeds()
    {
        Own(100, 300, 12);
        Assert.Equal(["Top level", "Level up 2.34a", "Open 5.4a", "Open Beekeeper's first"], Enumerable.Range(1, 4).Select(Offer));
        // Whoever can pay for several needn't open them one by one, and sees what that costs.
        Own(200_000, 300, 12);
        // The price includes the third estate, which has to be opened on the way: 167.4a less its
        // 5.4a leaves 162a for the fourth.
        Assert.Equal("Open 167.4a", Offer(4));
    }

    [Theory]
    [InlineData("wait", 12, 0, 1)] // the purse must hold more than the price
    [InlineData("raise 1", 13, 0, 1)]
    [InlineData("open 2", 181, 0, 1)]
    [InlineData("wait", 170, 1, 40)] // the next one opens sooner without
    [InlineData("safe", 0, 1, 1, 1, 1, 1, 1, 1, 1, 10)]
    [InlineData("wait", 0, 0, 1, 1, 1, 1, 1, 1, 1, 10)]
    public void ANewcomerIsToldWhatToDoNext(string advice, double gold, int safeBoxes, params int[] levels)
    {
        Estates.Net_rs_city_safebox_count(new() { count = safeBoxes, remaintime = 600 });
        Own(gold, levels);
        Assert.Equal(advice, Advice());
        // The limit itself is already too high: at GuideMaxLevel the advice stops, whatever it was
        // before.
        Journey.HeroLevel = K75PAM.Instant.GuideMaxLevel;
        Assert.Equal("wait", Advice());

        // The arms are tried in order, so advice about an estate goes before the safe. An estate
        // at level 0 is to be opened, any other to be raised.
        static string Advice() => K75CityGoldUtil.Advise() switch
        {
            ({ upgradeLv: 0 } estate, _) => $"open {estate.tableIndex}",
            ({ } estate, _) => $"raise {estate.tableIndex}",
            (_, true) => "safe",
            _ => "wait",
        };
    }

    [Fact]
    public void TheHandStaysWithItsEstateWhileTheListMoves()
    {
        // With 13 gold and the first estate at level 1 the advice is to raise it, so the hand
        // points there.
        Own(13, 1);
        var list = lobby.GetTabMenu(MainLobbyMenuType.CITY)!.Node.GetBelow<UIScrollView>()!;
        Assert.Equal([1], Pointed());
        for (var notch = 0; notch < 40; notch++)
        {
            host.Input.Move(new(0, -300));
            host.Input.Scroll(notch < 20 ? -1 : 1);
            host.Step();
            // The list goes 20 notches down and 20 back. The hand may leave the sight with its
            // row, but a row that showed another estate while it still had the hand would give
            // that number here.
            Assert.True(Pointed() is [] or [1]);
        }
        host.Run(2);
        Assert.Equal([1], Pointed());

        int[] Pointed() => [.. list.Node.GetAllBelow<CityGoldView>().Where(row => row.guideObj!.IsActive).Select(row => row.dataIndex)];
    }

    [Fact]
    public void TheNextEstateComesIntoSightOnceNobodyPresses()
    {
        Own(1e9, 9, 9, 9);
        var rows = lobby.GetTabMenu(MainLobbyMenuType.CITY)!.Node.GetBelow<UIWrap>()!;
        Open(4);
        host.Run(5);
        Assert.True(rows.Shows(1)); // the fifth is in sight: nothing moves
        Open(5);
        // A tap each second keeps the list where it is. Once the taps stop, the 4 s below are
        // enough for it to move.
        for (var second = 0; second < 5; second++)
        {
            player.Tap(0, 400); // the battle
            host.Run(1);
        }
        // Places count from 0, so this asks for the sixth estate, the next after the fifth.
        Assert.False(rows.Shows(5));
        host.Run(4);
        Assert.True(rows.Shows(4) && rows.Shows(5));

        void Open(int estate)
        {
            var answer = new rs_city_levelup { serialno = estate, level = 1 };
            // Estates takes the answer before it is announced, so those who listen find the new
            // level in place.
            Estates.Net_rs_city_levelup(answer);
            NetworkEvent.Instance.Call(answer);
        }
    }

    [Fact]
    public void ARedDotCallsWhoIsElsewhereWhenAnEstateCanBeOpened()
    {
        Own(0, 1);
        lobby.SetTabMenu(MainLobbyMenuType.GUILD);
        // More than the 181 that are enough to open the second estate in the advice above.
        Money.SetGold(new(200), permitSetGold: true);
        host.Run(4);
        Assert.True(lobby.cityNotice!.IsActive);
        lobby.SetTabMenu(MainLobbyMenuType.CITY);
        host.Step();
        Assert.False(lobby.cityNotice.IsActive);
    }
}
