using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who in the party does how much, while it fights. It waits beyond the edge of the picture until it is asked for.</summary>
public sealed class DamageMeter : UIViewBase
{
    const float SlideSeconds = 0.3f;

    // Bound by name from the layout.
    public UIWidget? Panel;
    public DungeonDamageInfoView[] rows = [];

    bool isOpen, isStale;

    static IReadOnlyList<KnightDamage> Knights => Raids.Feats.All;

    /// <summary>Blows come by the dozen. Nobody need count them unless it is open, and then once a frame.</summary>
    public void Renew() => isStale = true;

    public void Close()
    {
        isOpen = false;
        Panel?.Node.MoveTo(-Panel.Width, 0);
    }

    protected override void OnLateFrame()
    {
        if (!isOpen || !isStale) return;
        isStale = false;
        for (var i = 0; i < rows.Length; i++)
        {
            var isThere = i < Knights.Count && Knights[i].Damage > 0;
            rows[i].Show(isThere);
            if (isThere) rows[i].SetData(Knights, i);
        }
    }

    void Toggle()
    {
        isOpen = !isOpen;
        if (Panel != null) TweenPosition.Start(Panel.Node, SlideSeconds, new(isOpen ? 0 : -Panel.Width, 0), Curve.Linear);
    }
}
