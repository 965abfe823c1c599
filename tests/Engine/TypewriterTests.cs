/*
 * Lets a typewriter reveal a label's text and counts the letters actually drawn after each stretch
 * of time. Restart, Append and Finish are mixed to check that each completed typing is told once.
 */
using Hourgate.Engine;
using Xunit;

namespace Hourgate.Tests.Engine;

public class TypewriterTests
{
    [Fact]
    public void ShowsLetterByLetterAndTellsOnceWhenAllAreOut()
    {
        using var host = new Host();
        var label = new Node("label", host.SceneRoot).Add<UILabel>();
        var writer = label.Node.Add<Typewriter>();
        var (finished, list) = (0, new DrawList());
        writer.Finished.Add(() => finished++);
        writer.LettersPerSecond = 10;
        label.Text = "[ffd24a]ab[-]cd";

        // One letter shows at once, and at ten a second 0.22 s adds two more, which makes three.
        writer.Restart();
        Assert.Equal(1, Seen());
        host.Run(0.22f);
        Assert.Equal(3, Seen());
        writer.Restart();
        host.Run(0.12f);
        Assert.Equal(2, Seen());
        writer.Finish();
        writer.Finish();
        Assert.Equal((4, 1, false), (Seen(), finished, writer.IsTyping));

        writer.Restart();
        host.Run(1);
        Assert.Equal((4, 2), (Seen(), finished));

        writer.Append("ef", lineBreaks: 2);
        Assert.Equal((5, "[ffd24a]ab[-]cd\n\nef"), (Seen(), label.Text));
        // Both additions belong to one typing, so finished rises only from 2 to 3.
        writer.Append("g"); // before it is done
        host.Run(1);
        Assert.Equal((7, 3), (Seen(), finished));

        // Each visible letter is one quad; colour marks and line breaks draw none.
        int Seen()
        {
            host.Picture.Draw(list);
            return list.Quads;
        }
    }
}
