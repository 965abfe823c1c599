using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The estates at work: a little town that grows with each that opens. Its layout says what comes when.</summary>
public sealed class CityArbeitFrame : Listener
{
    CityArbeitObject[] objects = [];
    int level; // the one that shows, beginning with an empty meadow

    // Bound by name from the layout.
    public Particles[] Fog = [];
    public Node? Opening;

    /// <summary>Shows a level of the layout's own, and not how many estates the player has.</summary>
    public bool isTest;
    public int levelIndex;

    /// <summary>The estate that opens with a spectacle, and how long that lasts until the building is there.</summary>
    public int OpeningLevel { get; set; }
    public float OpeningSeconds { get; set; }

    protected override void OnCreated()
    {
        objects = [.. Node.GetAllBelow<CityArbeitObject>(hidden: true).OrderBy(thing => thing.Level)];
        Events.Add(Estates.citygold_update_all, Follow);
    }

    protected override void OnEnabled()
    {
        // What was about to happen when the player looked away has happened since.
        foreach (var thing in objects) thing.Show(thing.IsThere(level));
        Opening.Show(false);
        Follow();
    }

    void Follow()
    {
        if (!IsRunning || (isTest ? levelIndex : FindCityLevel()) is var now && now == level) return;
        // Whoever has just come to the lobby has seen it before.
        var isOpening = level > 0 && level < OpeningLevel && now >= OpeningLevel;
        level = now;
        StopRoutines();
        Run(Grow(isOpening));
    }

    /// <summary>How many estates are open. They open one after the other.</summary>
    static int FindCityLevel()
    {
        var open = 0;
        while (open < Estates.Cities.Count && Estates.Cities[open].upgradeLv > 0) open++;
        return open;
    }

    IEnumerator<Wait> Grow(bool isOpening)
    {
        Opening.Show(isOpening);
        if (isOpening) yield return Wait.Seconds(OpeningSeconds);
        foreach (var thing in objects)
            if (!thing.IsThere(level)) thing.Show(false);
        foreach (var thing in objects)
        {
            if (!thing.IsThere(level) || thing.Node.ActiveSelf) continue;
            // One after the other when a whole town comes. What is next is announced when all have seen the latest.
            yield return Wait.Seconds(thing.IsNext ? 0.8f : 0.04f);
            Pop(thing);
        }
        yield return Wait.Seconds(2);
        Opening.Show(false);
    }

    void Pop(CityArbeitObject thing)
    {
        thing.Show();
        TweenScale.Start(thing.Node, 0.4f, new Vec3(0.2f, 0.1f, 1), Vec3.One, Curve.Back);
        foreach (var fog in Fog)
        {
            if (fog.IsActive) continue;
            fog.Node.WorldPosition = thing.Node.WorldPosition;
            fog.Play();
            return;
        }
    }
}

/// <summary>Something in the scene of the estates, and how many of them must be open for it to be there.</summary>
public sealed class CityArbeitObject : Component
{
    public int Level { get; set; }

    /// <summary>The level that takes it away again.</summary>
    public int Until { get; set; } = int.MaxValue;

    /// <summary>It only announces its level, and is there while that is the next.</summary>
    public bool IsNext { get; set; }

    public bool IsThere(int level) => IsNext ? level == Level - 1 : level >= Level && level < Until;
}
