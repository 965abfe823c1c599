/*
 * Checks which happenings FirebaseWrap reports, and under which event names and tokens. The
 * constructor puts a listening recorder in place of the host's analytics, so whatever the called
 * methods report ends up in its lists Told and Tokens, which the tests then read. The first test
 * empties these lists before each case, while the second lets them fill up and compares the tokens
 * as a whole.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.FirebaseWrap;

namespace Hourgate.Tests.Game;

public sealed class FirebaseWrapTests : IDisposable
{
    readonly Host host = new();
    readonly ListeningAnalytics heard = new();

    public FirebaseWrapTests() => host.Services.Analytics = heard;

    public void Dispose() => host.Dispose();

    [Fact]
    public void OnlyRisesToCertainMarksAreTold()
    {
        (Action Happens, string Event)[] cases =
        [
            (() => HeroAchievementLevel(1, 2), "event_level_2_achievenment"),
            (() => HeroAchievementLevel(19, 20), "event_level_20_achievenment"),
            (() => HeroAchievementLevel(1, 3), ""),
            (() => HeroAchievementLevel(20, 20), ""),
            (() => HeroAchievementLevel(21, 20), ""),
            (() => StageAchievementNo(4, 5), "event_stage_5_complete"),
            (() => StageAchievementNo(900, 1000), "event_stage_1000_complete"),
            (() => StageAchievementNo(4, 6), ""),
            (() => StageAchievementNo(5, 5), ""),
            (() => LinkedAccount(AccountType.Goole), "event_linked_account_google"),
            (() => LinkedAccount(AccountType.Naver), "event_linked_account_portal"),
            (() => LinkedAccount(AccountType.Guest), ""),
        ];
        // A mark counts when the new value lands on it and is higher than the old one: 900 to 1000
        // tells of stage 1000, but 1 to 3 passes level 2 in silence.
        foreach (var (happens, name) in cases)
        {
            heard.Told.Clear();
            heard.Tokens.Clear();
            happens();
            // The names are joined, so a second event in the same case would lengthen the text and
            // fail, and silence equals "".
            Assert.Equal(name, string.Concat(heard.Told));
            Assert.Equal(name == "" ? 0 : 1, heard.Tokens.Count);
        }
    }

    /// <summary>Two events with one token would be counted as the same.</summary>
    [Fact]
    public void EachOfTheTwentyTokensStandsForOneEvent()
    {
        foreach (var (before, now) in ((int, int)[])[(1, 2), (2, 20)]) HeroAchievementLevel(before, now);
        foreach (var (before, now) in ((int, int)[])[(1, 5), (5, 1000)]) StageAchievementNo(before, now);
        foreach (var step in Enum.GetValues<TitleScene.PrepareStep>()) TitleStep(step);
        foreach (var type in Enum.GetValues<AccountType>())
        {
            LinkedAccount(type);
            TitleStepLogin(type);
        }
        TutorialComplete();
        OpenServiceAgrement();
        OpenNickNamePopup();
        RegistNickNameOk();
        RewardedAdvert();
        // Distinct tokens and all tokens must both be twenty: one token shared by two events would
        // give 19 here, and an event told twice would give 21 below.
        Assert.Equal(20, heard.Tokens.Distinct().Count());
        Assert.Equal(20, heard.Tokens.Count);
        Assert.All(heard.Tokens, token => Assert.Matches("^[a-z0-9]{6}$", token));
    }
}
