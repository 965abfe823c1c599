/*
 * Checks when the story guide and a stage's film appear, judged by the account's topStageNo and
 * the hero's level. A film that plays shows in MainBattlePause.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

public sealed class K75StoryModelTests : GameTest
{
    [Theory]
    [InlineData(false, 19, 1, false)]
    [InlineData(false, 20, 1, true)]
    [InlineData(false, 1, 2, true)]
    [InlineData(true, 20, 2, false)]
    public void TheWayToTheStoryIsForThoseWhoHaveGotSomewhere(bool hasSeen, int topStage, int heroLevel, bool isShown)
    {
        Models.mlStory.Set_Receive_WelcomeStoryGuide(hasSeen);
        (Models.mlAccount.MyInfo.topStageNo, Journey.HeroLevel) = (topStage, heroLevel);
        // kIsWelcomeStory is false while the guide is shown. Stage 20 or hero level 2 is enough,
        // unless it has been seen.
        Assert.Equal(isShown, !Models.mlStory.kIsWelcomeStory);
    }

    /// <summary>Whoever has been there has seen the film, if on another device.</summary>
    [Theory]
    [InlineData(60, 61, true)]
    [InlineData(61, 61, false)]
    [InlineData(60, 62, false)]
    public void AFilmIsForTheFirstTime(int topStage, int stage, bool plays)
    {
        // Stage 61 plays its film after 60, but not once 61 itself has been reached.
        Models.mlAccount.MyInfo.topStageNo = topStage;
        Models.mlStory.Update_DefaultData();
        Models.mlStory.Check_StoryEvent(stage);
        host.Run(1.1f); // without a click
        Models.mlStory.UpdateFrame(0);
        Assert.Equal(plays, Journey.MainBattlePause);
    }
}
