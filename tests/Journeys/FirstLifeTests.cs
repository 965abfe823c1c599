using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.CurrencyType;

namespace Hourgate.Tests.Journeys;

/// <summary>From the first click to the second life, by nothing but taps on what the game offers.</summary>
public sealed class FirstLifeTests : NewcomerTest
{
    [Fact]
    public void WhoeverTapsWhereTheHandPointsIsReborn()
    {
        GoOnToTheLobby();
        FollowTheHand(minutes: 10);
        Assert.InRange(Account.Stage, 21, 40);

        for (var minute = 10; Account.Rebirths == 0; minute++)
        {
            Assert.InRange(minute, 10, 30);
            FollowTheHand(minutes: 1);
        }
        FollowTheHand(minutes: 1);
        Assert.Equal(Account.HeroLevel, client.Models.mlGame.HeroLevel);
        Assert.True(Account.HeroLevel > 1);
        Assert.True(Account.Has(PT_STONE_MEDAL) > 0);
    }

    /// <summary>A tap a second: where a hand points, else out of whatever has opened.</summary>
    void FollowTheHand(int minutes)
    {
        for (var second = 0; second < minutes * 60; second++)
        {
            client.Mine(TapWhereItPoints);
            game.Run(1);
        }
    }

    void TapWhereItPoints()
    {
        var lesson = TutorialManagerEx.Instance?.Overlay is { IsActive: true } overlay ? overlay : null;
        var popup = Popups.OpenPopupList.LastOrDefault();
        var place = (lesson ?? popup?.Node ?? client.Host.SceneRoot).GetAllBelow<UISprite>().Find(sprite => sprite.SpriteName == "hand")?.Node.WorldPosition;
        if (place is { } at) player.Tap(at.X - 16, at.Y + 16); // its finger
        else if (lesson != null) player.Tap(0, 300); // on with what is said
        else if (popup != null && !player.TryTap("Take it")) player.Key(Key.Escape); // but not past the day's gift
    }
}
