using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who in the party does how much, while it fights. It waits beyond the edge of the picture until it is asked for.</summary>
public sealed class DamageMeter : UIViewBase
{
    const float SlideSeconds = 0.3f;

    // Bound by name from the layout.
    public UIWidget? Panel;
    public DungeonDamageInfoView[] rows = [];

    bool isOpen;

    /// <param name="knights">Whoever has dealt most first.</param>
    public void SetData(IReadOnlyList<KnightDamage> knights)
    {
        for (var i = 0; i < rows.Length; i++)
        {
            var isThere = i < knights.Count && knights[i].Damage > 0;
            rows[i].Show(isThere);
            if (isThere) rows[i].SetData(knights, i);
        }
    }

    public void Close()
    {
        isOpen = false;
        Panel?.Node.MoveTo(-Panel.Width, 0);
    }

    void Toggle()
    {
        isOpen = !isOpen;
        if (Panel != null) TweenPosition.Start(Panel.Node, SlideSeconds, new(isOpen ? 0 : -Panel.Width, 0), Curve.Linear);
    }
}
