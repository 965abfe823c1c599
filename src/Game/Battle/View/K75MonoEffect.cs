using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// How an effect or a missile behaves in a battle: where it shows, how long it lives, when it strikes. It also drives all
/// that moves below its node as one. Layouts set its fields.
/// </summary>
public sealed class K75MonoEffect : Component
{
    public enum ShowTarget { Source, Target }

    public enum ShowPosition { Top, Center, Bottom }

    /// <summary>What it lies above: just over or under whom it shows on, over all fighters, over the cut-ins, or on the ground.</summary>
    public enum OrderLayer { TargetPlus, TargetMinus, Top, CutIn, BGEffect }

    // Layouts set these.
    public float lifeTime = 5; // seconds
    public float damageDelayTime; // seconds until it strikes
    public ShowTarget showTarget = ShowTarget.Target;
    public ShowPosition showPosition = ShowPosition.Center;
    public string? showBone; // instead of a part of the body
    public Vec2 showOffset; // forwards and up; a blow on the ground before its fighter moves with it, so draw that one farther ahead instead
    public Vec2 showRandomArea; // width and height, within which each shows somewhere else
    public float showWithin; // of the way from the middle of the picture to its edges; 0 for anywhere
    public bool moveFollowAttach; // stays on whom it shows on
    public OrderLayer orderLayerType;
    public int orderLayerOffset;

    // Of missiles.
    public float[] projSkillEventOffsetY = []; // for each blow of an animation
    public float projFireInterval = 0.05f; // seconds between the shots of a volley
    public bool projRotateApply = true; // turns to where it flies
    public bool projMoveAttach; // goes with whoever has cast it, and for so many seconds
    public float projMoveAttachLifeTime = 1;

    // PERF: found once; effects come back from their pools several times a second.
    Particles[] particles = [];
    Wake[] wakes = [];
    Beam[] beams = [];
    Figure[] figures = [];
    StateAnimator[] animators = [];
    FlipBook[] books = [];
    Vec2 scatter; // of this showing
    float speed = 1;

    public bool IsOnBone => !string.IsNullOrEmpty(showBone);

    /// <summary>Seconds that a missile lives which stays in its place.</summary>
    public float MissileLife => projMoveAttach ? projMoveAttachLifeTime : lifeTime;

    /// <summary>The part of the body's height at which it shows.</summary>
    public float ShowHeight => showPosition switch { ShowPosition.Top => 1, ShowPosition.Center => 0.5f, _ => 0 };

    public Vec2 ShowOffset => new((showOffset.X + scatter.X) * Node.Scale.X, (showOffset.Y + scatter.Y) * Node.Scale.Y);

    /// <summary>The rays of a laser or a lightning.</summary>
    public LaserEffect[] Lasers { get; private set; } = [];

    /// <summary>The place of something in the drawing order that belongs to an entity, or to none.</summary>
    public int OrderOver(K75Entity? entity) => orderLayerOffset + orderLayerType switch
    {
        OrderLayer.TargetPlus when entity != null => entity.SortingOrder + 1,
        OrderLayer.TargetMinus when entity != null => entity.SortingOrder - 1,
        OrderLayer.CutIn => GameRenderLayer.K75CutInLOrder,
        OrderLayer.BGEffect => GameRenderLayer.K75BGEffectLOrder,
        _ => GameRenderLayer.K75ProjectileLOrder,
    };

    /// <summary>Moves the whole effect; its parts stay above each other as their layout has them.</summary>
    public void SetSortingOrder(int order) => Node.GetOrAdd<UIPanel>().SortingOrder = order;

    /// <summary>How fast everything in it runs; 0 holds it, and hides what flies free of it.</summary>
    public void SetTimeScale(float value)
    {
        if (value == speed) return;
        speed = value;
        foreach (var part in particles) part.Speed = value;
        foreach (var part in wakes) part.Speed = value;
        foreach (var part in beams) part.Speed = value;
        foreach (var part in animators) part.Speed = value;
        foreach (var part in books) part.Speed = value;
        foreach (var part in figures) part.TimeScale = value;
    }

    /// <summary>As new, for the next time that it shows.</summary>
    public void Clear()
    {
        SetTimeScale(1);
        SetAlpha(1);
        foreach (var wake in wakes) wake.Clear();
        foreach (var figure in figures) figure.Restart();
        if (showRandomArea != Vec2.Zero) scatter = new(showRandomArea.X * (Host.Random.NextSingle() - 0.5f), showRandomArea.Y * (Host.Random.NextSingle() - 0.5f));
    }

    public void SetAlpha(float alpha)
    {
        foreach (var part in particles) part.Alpha = alpha;
    }

    protected override void OnCreated()
    {
        (particles, wakes) = ([.. Node.GetAllBelow<Particles>(hidden: true)], [.. Node.GetAllBelow<Wake>(hidden: true)]);
        (beams, figures) = ([.. Node.GetAllBelow<Beam>(hidden: true)], [.. Node.GetAllBelow<Figure>(hidden: true)]);
        (animators, books) = ([.. Node.GetAllBelow<StateAnimator>(hidden: true)], [.. Node.GetAllBelow<FlipBook>(hidden: true)]);
        Lasers = [.. Node.GetAllBelow<LaserEffect>(hidden: true)];
    }
}
