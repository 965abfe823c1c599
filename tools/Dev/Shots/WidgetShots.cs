/*
 * Builds a window out of plain nodes and sprites, with tabs, settings, buttons and a long list,
 * and pictures it in use. Window puts the parts together and returns the list's view, so that
 * other callers can have the window without the input that Widgets plays on it. Button and Text
 * are the shared builders, and the node names they give are what the list later looks its parts up
 * by.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>Every widget on one window, with a list of 10,000 rows that has been scrolled.</summary>
static class WidgetShots
{
    static readonly Colour Ink = Colour.Ink, Light = Colour.FromRgb(0xfffaf0);

    [Shot("widgets", After = 0.5f)]
    static void Widgets(Host host)
    {
        Window(host, entries: 10_000);

        // The pointer has to be over the list before the wheel turns; the middle of the window
        // lies inside the view.
        host.Input.Move(new(0, 0));
        for (var i = 0; i < 31; i++) host.Input.Scroll(-1);
        host.Run(1);
        host.Input.Move(new(-73, -508)); // over the second button
        host.Step();
        // The button is pressed and not released, so the picture catches it held down.
        host.Input.Press();
    }

    /// <summary>The window alone; answers its list.</summary>
    public static UIScrollView Window(Host host, int entries)
    {
        host.SceneRoot.Put("white", 0, 0, 720, 1440, "Ground").Colour = Colour.FromRgb(0x5b7f96);
        var window = host.SceneRoot.Put("popup", 0, 0, 672, 1200, "Window").Node;
        Tabs(window);
        Bars(window);
        Buttons(window);
        return List(window, entries);
    }

    static void Tabs(Node window)
    {
        var bar = window.Put("tab-bar", 0, 510, 624, 80, "Tabs").Node;
        var row = bar.Add<UIRow>();
        row.Gap = 4;
        foreach (var name in (string[])["Knights", "Relics", "Runes"])
        {
            // Three tabs of 196 with two gaps of 4 take 596 of the bar's 624.
            var tab = bar.Put("tab", 0, 0, 196, 72, name).Node.Add<UIToggle>();
            (tab.OnSprite, tab.OffSprite) = ("tab-selected", "tab");
            Text(tab.Node, name, 0, 4, 24, Light);
        }
        bar.Add<UITabs>().Set(1);
    }

    static UIScrollView List(Node window, int entries)
    {
        window.Put("panel", 0, 130, 624, 640, "Well");
        // The view is smaller than its well of 624 by 640 and sits 8 to the left, which leaves
        // room for the scroll bar at its right edge.
        var view = (UIScrollView)new Node("View", window) { Position = new(-8, 130) }.Add(new UIScrollView { Width = 590, Height = 616 });
        view.Bar = window.Put("scroll-track", 299, 130, 12, 600, "Bar").Node.Add<UIScrollBar>();
        view.Bar.Node.Put("scroll-thumb", 0, 0, 12, 60, "Thumb");
        var wrap = new Node("Rows", view.Node).Add<UIWrap>();
        // Eight rows serve any number of entries. At 120 each they cover 960, more than the view's
        // 616 plus a row cut off at either end.
        for (var i = 0; i < 8; i++) Row(wrap.Node, i);
        wrap.RowSize = 120;
        // Fills a row for the entry it now stands for, so it must set everything that differs
        // between entries. Index 12 reads "Entry 13", shows 2 of 10 and has its button off, as 12
        // divides by 3; index 13 has it on. It is assigned before SetCount, so that it is there
        // when the rows are first placed.
        wrap.Placed = (row, index) =>
        {
            row.Find<UILabel>("Name").SetText($"Entry {1 + index}");
            row.Find<UIProgressBar>("Progress").SetValue(index % 10, 10);
            row.Find<UIButton>("Take").SetEnabled(index % 3 != 0);
        };
        wrap.SetCount(entries);
        return view;
    }

    static void Row(Node parent, int number)
    {
        var row = parent.Put("row", 0, 0, 580, 112, $"Row_{number:D8}").Node;
        row.Put("chest", -232, 4, 64, 64, "Icon");
        // The text is left empty for Placed to fill. The pivot on the left edge makes names of any
        // length start at -180, clear of the chest, which ends at -200.
        Text(row, "", -180, 28, 24, Ink).Pivot = new(0, 0.5f);
        var bar = row.Put("progress", -50, -14, 260, 24, "Progress").Node;
        bar.Put("progress-green", 0, 0, 100, 16, "Fill");
        bar.Add<UIProgressBar>();
        Button(row, "button-green", 190, 4, 172, 80, "Take");
    }

    static void Bars(Node window)
    {
        var row = new Node("Settings", window) { Position = new(0, -260) };
        var options = row.Add<UIRow>();
        options.Gap = 24;
        foreach (var on in (bool[])[true, false])
        {
            var toggle = row.Put("toggle-off", 0, 0, 0, 0, "Toggle");
            // The sprite was put in with no size of its own; this call gives it one.
            toggle.MakePixelPerfect();
            var switching = toggle.Node.Add<UIToggle>();
            (switching.OnSprite, switching.OffSprite, switching.Value) = ("toggle-on", "toggle-off", on);
        }
        var slider = row.Put("progress", 0, 0, 300, 24, "Slider").Node;
        slider.Put("progress-gold", 0, 0, 100, 16, "Fill");
        slider.Put("slider-knob", 0, 0, 0, 0, "Knob").MakePixelPerfect();
        slider.Add<UISlider>().Value = 0.6f;
    }

    static void Buttons(Node window)
    {
        var row = new Node("Buttons", window) { Position = new(0, -508) };
        var buttons = row.Add<UIRow>();
        buttons.Gap = 8;
        Button(row, "button-gold", 0, 0, 140, 88, "Rest");
        Button(row, "button-gold", 0, 0, 140, 88, "Pressed");
        Button(row, "button-violet", 0, 0, 140, 88, "Other");
        Button(row, "button-gold", 0, 0, 140, 88, "Off").IsEnabled = false;
    }

    /// <summary>
    /// The text is both the caption and the name of the node, so changing "Take" in Row also means
    /// changing the lookup in List.
    /// </summary>
    static UIButton Button(Node parent, string sprite, float x, float y, float width, float height, string text)
    {
        var button = parent.Put(sprite, x, y, width, height, text).Node.Add<UIButton>();
        (button.DisabledSprite, button.DisabledInk) = ("button-disabled", Colour.FromRgb(0x574a7e));
        Text(button.Node, text, 0, 3, 26, sprite == "button-violet" ? Light : Ink);
        return button;
    }

    /// <summary>
    /// The node is named "Name" whatever the text says, and List finds a row's label by that.
    /// </summary>
    static UILabel Text(Node parent, string text, float x, float y, float size, Colour colour)
    {
        var label = new Node("Name", parent) { Position = new(x, y) }.Add<UILabel>();
        (label.Text, label.FontSize, label.Bold, label.Colour) = (text, size, true, colour);
        return label;
    }
}
