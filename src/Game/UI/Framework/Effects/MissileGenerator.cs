using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Fires a volley each time it is shown. Each node below it is a missile: its child Body flies, its child Effect shows
/// where it lands.
/// </summary>
public sealed class MissileGenerator : Component
{
    /// <summary>Where they fly.</summary>
    public Node? Destination;

    /// <summary>Shown when the first has landed, on top of what each shows itself.</summary>
    public Node? TargetEffect;

    /// <summary>How long a missile flies.</summary>
    public float Seconds { get; set; } = 0.6f;

    /// <summary>How far apart the outermost bows are.</summary>
    public float Spread { get; set; }

    /// <summary>Each missile draws its own bow and time, instead of an even fan.</summary>
    public bool Scatters { get; set; }

    /// <summary>Seconds between two launches; 0: all at once.</summary>
    public float FireDelay { get; set; }

    /// <summary>Which generator it is, for those who listen to several; -1: it tells of no landing.</summary>
    public int Index { get; set; } = -1;

    /// <summary>A missile has landed; tells the <see cref="Index"/>.</summary>
    public Handlers<int> MissileFinished { get; } = new();

    protected override void OnEnabled()
    {
        TargetEffect.Show(false);
        foreach (var missile in Node.Children) missile.SetActive(false);
        Run(Fire());
    }

    IEnumerator<Wait> Fire()
    {
        for (var i = 0; i < Node.Children.Count; i++)
        {
            Launch(Node.Children[i], i);
            if (FireDelay > 0) yield return Wait.Seconds(FireDelay);
        }
    }

    void Launch(Node missile, int number)
    {
        if (!Destination.Exists()) return;
        (missile.Position, missile.Angle) = (default, 0);
        missile.Find("Body").Show();
        missile.Find("Effect").Show(false);
        missile.SetActive(true);

        var way = (Vec2)(Destination.WorldPosition - Node.WorldPosition);
        var aside = new Vec2(-way.Y, way.X) / Math.Max(1, way.Length);
        var place = (number - (Node.Children.Count - 1) / 2f) / Node.Children.Count;
        var seconds = Seconds;
        if (Scatters) (place, seconds) = (Host.Random.NextSingle() - 0.5f, Seconds * (0.8f + 0.4f * Host.Random.NextSingle()));
        // A flight passes its bow at half the distance.
        Flight.Start(missile, Destination, seconds, way * 0.2f + aside * (place * Spread * 2), () => Land(missile)).Aims = true;
    }

    void Land(Node missile)
    {
        missile.Find("Body").Show(false);
        missile.Find("Effect").Show();
        TargetEffect.Show();
        if (Index >= 0) MissileFinished.Call(this, Index);
    }
}
