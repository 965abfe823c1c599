/*
 * Lays out sample texts to judge by eye how labels and text fields are drawn: sizes, scripts,
 * colour tags, outlines, overflow, caret and wrapping. Labels uses Label for free text and Boxed
 * for text held to a bar of known size. Fields uses Field to build inputs and then types into one
 * through the host's input, as a player would.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

static class TextShots
{
    static readonly Colour Gold = Colour.FromRgb(0xffd24a), Parchment = Colour.FromRgb(0xfff4d9);

    [Shot("text-labels", Height = 900)]
    static void Labels(Host host)
    {
        // Counts down as the lines are placed, by 1.4 times the size of each. The five sizes add
        // up to 122, so the line with colour tags lands at 420 - 170.8 = 249.2.
        var y = 420f;
        foreach (var size in (float[])[14, 18, 22, 28, 40])
        {
            // The pivot at the left edge makes lines of different length start at the same x.
            Label(host, -340, y, size, "The quick brown fox, AVATAR 0123456789 한글 이름 ★").Pivot = new(0, 0.5f);
            y -= size * 1.4f;
        }
        Label(host, -340, y, 28, "Gold [ffd24a]1,250[-] of [9be564]3,000[-] 기사의 [ff7a6b]체력[-] → ₩5,900").Pivot = new(0, 0.5f);

        var title = Label(host, 0, 130, 52, "Victory! 승리!");
        (title.Bold, title.Colour, title.Outline, title.Shadow) = (true, Gold, 4, new(0, -4));
        var ribbon = Label(host, 0, 70, 34, "Ribbon title");
        (ribbon.Bold, ribbon.Colour, ribbon.Shadow) = (true, Parchment, new(0, -3));
        var damage = Label(host, 250, 120, 44, "12.5K");
        (damage.Bold, damage.Outline, damage.OutlineColour) = (true, 3, Colour.FromRgb(0xb3202a));

        const string Sentence = "Knights of the northern gate fight on while you sleep, and bring home what they find.";
        // The same sentence under different overflow and wrap settings. Columns 230 apart leave 20
        // between bars 210 wide.
        Boxed(host, -230, -50, TextOverflow.Shrink, false, Sentence);
        Boxed(host, 0, -50, TextOverflow.Shrink, true, Sentence);
        Boxed(host, 230, -50, TextOverflow.Clamp, true, Sentence);
        Boxed(host, -230, -200, TextOverflow.Clamp, false, Sentence);
        Boxed(host, 0, -200, TextOverflow.Grow, true, Sentence);
        Boxed(host, 230, -200, TextOverflow.Shrink, true, "북쪽 문의 기사들은 당신이 잠든 동안에도 싸우고, 찾은 것을 집으로 가져옵니다.");

        // By eye: capitals and digits in the middle of the bar.
        Boxed(host, -230, -350, TextOverflow.Shrink, false, "UPGRADE", 60);
        Boxed(host, 0, -350, TextOverflow.Shrink, false, "12,500", 60);
        Boxed(host, 230, -350, TextOverflow.Shrink, false, "강화하기", 60);
    }

    [Shot("text-fields", Height = 420)]
    static void Fields(Host host)
    {
        Field(host, 150).Placeholder = "Your name";
        Field(host, 50).Text = "Hourgate 기사단 [ffd24a]";
        var writing = Field(host, -50);
        writing.Text = "A line too long for its field, seen where the caret is";
        writing.Focus();
        // Shift is never let go, so the nine steps to the left are made with it held. The field
        // needs the focus first, or the keys would not reach it.
        host.Input.KeyDown(Key.Shift);
        for (var i = 0; i < 9; i++) host.Input.KeyDown(Key.Left);
        var notice = Field(host, -150);
        notice.Label.Wrap = true;
        notice.Text = "A notice of the guild may be as long as two or even three lines";
    }

    static UITextField Field(Host host, float y)
    {
        var node = host.SceneRoot.Put("field", 0, y, 400, 70, "Input").Node;
        // The label is smaller than the field by 40 in width and 10 in height, which leaves a
        // margin of 20 at the sides and 5 above and below.
        var label = new Node("Label", node).Add<UILabel>();
        (label.Width, label.Height, label.FontSize, label.Align, label.Colour) = (360, 60, 26, TextAlign.Left, Colour.Ink);
        var field = node.Add<UITextField>();
        (field.Width, field.Height) = (400, 70);
        return field;
    }

    /// <summary>
    /// Depth 1 is for Boxed, which puts a sprite on the same node and leaves that sprite's depth as
    /// it is.
    /// </summary>
    static UILabel Label(Host host, float x, float y, float size, string text)
    {
        var node = new Node("Label", host.SceneRoot);
        node.MoveTo(x, y);
        var label = node.Add<UILabel>();
        (label.Text, label.FontSize, label.Depth) = (text, size, 1);
        return label;
    }

    /// <summary>
    /// Label and bar get the same size, so text that leaves its box or is cut short can be told
    /// from the bar's edge.
    /// </summary>
    static void Boxed(Host host, float x, float y, TextOverflow overflow, bool wrap, string text, float height = 110)
    {
        var label = Label(host, x, y, 26, text);
        (label.Width, label.Height, label.Overflow, label.Wrap) = (210, height, overflow, wrap);
        var back = label.Node.Add<UISprite>();
        (back.SpriteName, back.Colour, back.Width, back.Height) = ("white", Colour.FromRgb(0x3a3050), 210, height);
    }
}
