/*
 * Checks what the client pays out, reports and shows when answers about battles arrive. Each test
 * logs in, lets the game run for a moment and only then clears the talk, so that Said holds what
 * the tested answer causes.
 */
using Hourgate.Game;
using Hourgate.Tests.Server;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>What the client does with answers about battles, before any model keeps them.</summary>
public sealed class BattleAnswersTests : OnlineTest
{
    readonly OnlineClient client;

    public BattleAnswersTests()
    {
        client = game.Join().Login();
        game.Run(0.1f);
        client.Talk.Clear();
    }

    /// <summary>
    /// Type 3 pays flags and type 9 statues. If the lists differ in length nothing is paid, not
    /// even the 2 that has a partner; -1 is the value of a currency not yet set. The four requests
    /// follow in each of these cases.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 5.0, 2, 7 }, 2, 7)]
    [InlineData(1, new[] { 5.0, 2, 7 }, -1, -1)] // a lost battle
    [InlineData(0, new[] { 5.0, 2 }, -1, -1)] // an answer that nobody can read
    public void DungeonsPayIntoThePurse(int result, double[] amounts, double flags, double statues)
    {
        client.Hear(new rs_dungeon_end { result = (sbyte)result, dungeonIndex = 3, currencytypes = [0, 3, 9], currencyamounts = [.. amounts] });
        var money = client.Models.mlMoney;
        Assert.Equal((flags, statues), (money.GetValue(CurrencyType.PT_DUNGEON_FLAG), money.GetValue(CurrencyType.PT_DUNGEON_STONESTATUE)));
        Assert.Equal(["-> DUNGEON_DATA", "-> DUNGEON_STATUS", "-> CURRENCY_DATA", "-> QUEST_LIST"], client.Said());
    }

    [Fact]
    public void TheDamageOfARaidIsReportedInItsStoredForm()
    {
        client.Session.On_rq_guildraid_damage(new(1e6), 2);
        client.Host.Step();
        var line = game.Server.Visitors.Single().Connection;
        MDPacket? packet = null;
        // The frame crosses a real connection, so the server's side has to wait for it.
        Assert.True(SpinWait.SpinUntil(() => line.TryTake(out packet), RealTime.Patience));
        var report = new rq_guildraid_damage();
        Assert.Equal(report.ProtocolID, packet!.Cmd);
        report.Read(packet);
        // 1e6 travels as 1e-294. The division matters: next to so small a number a tolerance of
        // 1e-9 would let even 0 pass.
        Assert.Equal(1, report.damage / 1e-294, 1e-9);
    }

    [Fact]
    public void PlayersLearnThatNobodyWantsToFightThem()
    {
        client.Hear(new rs_pvp_battle_start { result = (int)PACKET_RESULT.eNotFound2 });
        Assert.Equal("Nobody wants to fight you just now.", client.Host.GlobalRoot.GetBelow<GenericToast>()?.GetText());
    }

    [Fact]
    public void ADungeonThatDoesNotExistPaysNothing()
    {
        client.Hear(new rs_dungeon_end { dungeonIndex = 999, currencytypes = [3], currencyamounts = [2] });
        Assert.Equal(-1, client.Models.mlMoney.GetValue(CurrencyType.PT_DUNGEON_FLAG));
        Assert.Empty(client.Said());
    }
}
