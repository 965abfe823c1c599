/*
 * Checks when the hero's speech may change: a line spoken while dodging holds against small talk
 * until the transformation status is reported. Each text is looked up in a range of text keys.
 */
using Hourgate.Engine;
using Hourgate.Game;
using Xunit;
using static Hourgate.Game.HeroDialogueActionType;

namespace Hourgate.Tests.Game;

public sealed class HeroDialogueTests : GameTest
{
    [Fact]
    public void SmallTalkWaitsUntilHeHasDodged()
    {
        var hero = new Node("Dialogue", host.SceneRoot).Add<K75charHeroDialogueManager>();
        hero.Label = hero.Node.Add<UILabel>();
        var (talk, dodges) = (Lines(500000, 500026), Lines(510001, 510006));

        hero.SetState(DIALOGUE_AVOID);
        Assert.Contains(hero.Label.Text, dodges);
        hero.SetState(DIALOGUE_STANDARD);
        Assert.Contains(hero.Label.Text, dodges);
        K75UIActionManager.Instant.main_battle_in.Call(this, 1); // nobody has taken the word back
        hero.SetState(DIALOGUE_STANDARD);
        Assert.Contains(hero.Label.Text, dodges);
        // The same SetState that was ignored before gets through only after this signal.
        Journey.ml_god_transformation_status.Call(this, true);
        hero.SetState(DIALOGUE_STANDARD);
        Assert.Contains(hero.Label.Text, talk);

        // Both ends count: 510001 to 510006 gives six lines.
        static List<string> Lines(int first, int last) => [.. Enumerable.Range(first, last - first + 1).Select(key => K75Text.Get($"{key}"))];
    }
}
