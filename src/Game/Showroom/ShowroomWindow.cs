/*
 * Fills a long list without storing its entries: Fill works out each row from its index alone. A
 * change of tab leads through Refill, which sets the count and scrolls back to the start.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One of each widget, over a list of 10,000 entries.</summary>
public sealed class ShowroomWindow : Component
{
    const int Entries = 10_000;

    static readonly string[] First = ["Rowan", "Mirel", "Elwin", "Tilda", "Bram", "Isolde", "Corvin", "Wren", "Odo", "Sable"];
    static readonly string[] Last = ["of the river", "the Quiet", "Lanternhand", "of Nine Hills", "the Late", "Gatewright", "Thistlecoat"];
    static readonly string[] Rarities = ["normal", "advanced", "rare", "epic", "legend", "myth"];

    public UIScrollView? View;
    public UIWrap? Rows;
    public UITabs? Tabs;
    public UIButton? exitButton;
    public UIButton? Close;
    public UIToggle? Music;

    protected override void OnStarted()
    {
        exitButton.OnClick(Node.Destroy);
        Close.OnClick(Node.Destroy);
        Music.SetValue(true);
        // Both handlers are in place before the first tab is chosen below, so that the first
        // filling finds them.
        Tabs!.Changed += _ => Refill();
        Rows!.Placed = Fill;
        Tabs.Reset(0);
        TweenScale.Start(Node.Find("Window")!, 0.2f, new(0.8f, 0.8f, 1), Vec3.One, Curve.Back);
    }

    void Refill()
    {
        Rows!.SetCount(Entries);
        View!.ResetPosition();
    }

    void Fill(Node row, int number, int index)
    {
        // Indices run downwards from 0: index -12 is entry 12, shown as number 13. A positive
        // index would give a negative remainder and fail in the arrays.
        var entry = -index;
        row.Find<UISprite>("Frame").SetSprite("item-" + Rarities[entry * 7 % Rarities.Length]);
        row.Find<UISprite>("Frame/Icon").SetSprite(Tabs!.Selected switch { 0 => "helmet", 1 => "necklace", _ => "mail" });
        // Ten first and seven last names give 70 pairs before one repeats; entry 12 is "Elwin
        // Gatewright".
        row.Find<UILabel>("Title").SetText($"{First[entry % First.Length]} {Last[entry % Last.Length]}");
        row.Find<UILabel>("Story").SetText($"Number {entry + 1:n0} of {Entries:n0}");
        // Steps of 13 make neighbours differ: entry 7 has 91, entry 8 has 4.
        row.Find<UIProgressBar>("Growth").SetValue(entry * 13 % 100, 100);
    }
}
