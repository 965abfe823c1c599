/*
 * Feeds version lines to K75PAM and checks when the update popup offers itself, both at first and
 * when asked again.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class RecommendUpdateTests : GameTest
{
    /// <summary>This game is 1.1.0.</summary>
    [Theory]
    [InlineData("1 1 1", false, true, true)]
    [InlineData("1 1 1", true, true, false)]   // each version once
    [InlineData("1 2 0", true, true, false)]
    [InlineData("2 0 0", false, true, true)]
    [InlineData("1 1 0", false, false, false)]
    [InlineData("1 0 9", false, false, false)]
    [InlineData("0 9 9", true, false, false)]
    public void ANewerGameIsRecommended(string version, bool isOnce, bool atFirst, bool again)
    {
        // The numbers count from left to right: 0 9 9 is older than 1.1.0 despite its nines.
        K75PAM.ParseConfigText($"RECOMMEND_APP_VERSION_ANDROID {version}\r\nRECOMMEND_APP_ACTIVE_ONCE {(isOnce ? 1 : 0)}");
        var popup = AssetObject.CreateGameObject("Scenes/Title/RecommendUpdate.prefab")!.Get<UI_PopupRecommendUpdate>()!;
        // The tuple is evaluated in order, so the second Offer already knows of the first.
        Assert.Equal((atFirst, again), (popup.Offer(), popup.Offer()));

        // What was recommended before keeps nobody from hearing of the next.
        K75PAM.ParseConfigText("RECOMMEND_APP_VERSION_ANDROID 3 0 0");
        Assert.True(popup.Offer());
    }
}
