/*
 * Checks, by running the host for fractions of a second, that what was queued for after an advert
 * happens later and one after another.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75CommonDataTests : GameTest
{
    [Fact]
    public void WhatAFilmWasForHappensAMomentAfterIt()
    {
        var told = new List<AdAfterUpdateType>();
        K75CommonData.Instant.CallAdAfterUpdateUnit.Add(told.Add);
        K75CommonData.Instant.AddAdAfterUpdateUnit(AdAfterUpdateType.Item);
        K75CommonData.Instant.AddAdAfterUpdateToastMsg("No film today");
        host.Run(0.15f);
        Assert.Empty(told);
        // After 0.25 seconds the first entry is told while the message still waits; by 0.35 it
        // shows.
        host.Run(0.1f);
        Assert.Equal([AdAfterUpdateType.Item], told);
        Assert.False(player.Sees("No film today"));
        host.Run(0.1f);
        Assert.True(player.Sees("No film today"));
    }
}
