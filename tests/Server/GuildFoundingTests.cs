/*
 * Tries to found a guild with different names, emblems and purses, and checks that a refusal
 * leaves both the player and his diamonds as they were.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Server;

public sealed class GuildFoundingTests : OnlineTest
{
    [Theory]
    [InlineData("Larks", 1, 100, true)]
    [InlineData("Night Watch", 1, 100, true)]
    [InlineData("Larks", 1, 99, false)]
    [InlineData("owls", 1, 100, false)] // taken
    [InlineData("\u041Ewls", 1, 100, false)]
    [InlineData("[SYSTEM]", 1, 100, false)]
    [InlineData("Mod.era.tor", 1, 100, false)]
    [InlineData("a/b", 1, 100, false)]
    [InlineData(" x ", 1, 100, false)]
    [InlineData("Larks", 999, 100, false)] // no such emblem
    public void AGuildNeedsADecentNameAndItsPrice(string name, int emblem, int diamonds, bool isFounded)
    {
        var founder = game.Join().Login();
        game.Server.Storage.Found(new(Account.UserId + 1, "", 1, 0, 0, 0), game.Server.Now).Name = "Owls";
        Account.Money[CurrencyType.PT_DIAMOND] = diamonds;
        founder.Session.On_rq_create_guild(name, "For all who really want to raid.", emblem, 0, K75GuildModel.GuildJoinType.Free);
        game.Run(0.1f);
        // The price is 100, so a founder who had just that is left with 0.
        Assert.Equal((isFounded, isFounded ? 0 : diamonds), (founder.Models.mlGuild.IsMyUserInGuild, Account.Has(CurrencyType.PT_DIAMOND)));
    }
}
