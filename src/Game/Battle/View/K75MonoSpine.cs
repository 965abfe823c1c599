using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What battles and screens ask of the figure on the same node. Attacks, skills and deaths go by what it tells.</summary>
public sealed class K75MonoSpine : Component
{
    /// <summary>Moments of an animation at which something happens.</summary>
    public enum EventType { Attack, Attack1, Attack2, Attack3, Attack4, Skill, Skill1, Skill2, Skill3, Skill4, Effect }

    /// <summary>What animations call them. Any other word tells nothing.</summary>
    static readonly Dictionary<string, EventType> moments =
        Enum.GetValues<EventType>().ToDictionary(static moment => moment == EventType.Effect ? "effectshow" : moment.ToString().ToLowerInvariant());

    /// <summary>What animations can tell.</summary>
    public static IReadOnlyCollection<string> Moments => moments.Keys;

    /// <summary>How a blow is felt: pixels that the head is thrown back, and the seconds until he has caught himself.</summary>
    const float FlinchWay = 30, FlinchSeconds = 0.3f;

    /// <summary>Its light, and the seconds until the next: whoever is struck by many must not glow all the time.</summary>
    const float FlashLight = 0.7f, FlashSeconds = 0.45f;

    Figure? figure;
    float? heldSpeed;
    float flinch, flinchWay, flash, flashLight; // seconds left of each, and how strongly it began

    /// <summary>An animation has ended, a loop each time round; its name.</summary>
    public readonly Handlers<string> anim_complete_event = new();
    public readonly Handlers<EventType> anim_handle_event = new();

    /// <summary>What others strike and aim at, from the feet, as large as the node. It turns with the figure.</summary>
    public Box Body => Figure?.Body ?? default;

    /// <summary>How far the whole body is above the ground.</summary>
    public float Lift => Figure?.Lift ?? 0;

    Figure? Figure => figure ??= Node.Get<Figure>();

    public Figure? GetSkeletonAnimation() => Figure;

    /// <summary>Plays an animation from its start. One that the figure lacks still tells its moment and its end.</summary>
    public void ChangeAnim(string name, bool loop, float timeScale)
    {
        SetAnimTimeScale(timeScale);
        Figure?.Play(name, loop);
    }

    public float GetAnimTimeScale() => heldSpeed ?? Figure?.TimeScale ?? 1;

    public void SetAnimTimeScale(float timeScale)
    {
        if (heldSpeed != null) heldSpeed = timeScale;
        else if (Figure is { } figure) figure.TimeScale = timeScale;
    }

    /// <inheritdoc cref="Engine.Figure.WalkingSpeed"/>
    public float WalkingSpeed => Figure?.WalkingSpeed ?? 0;

    /// <summary>Seconds at normal speed; 1 for one that the figure lacks.</summary>
    public float GetAnimationTime(string name) => Figure is { } figure && figure.HasAnimation(name) ? figure.LengthOf(name) : 1;

    /// <summary>Struck: a flash, and the head is thrown back for a moment. Only the picture moves, and giants hardly do.</summary>
    /// <param name="isFromBehind">Then he is thrown forwards.</param>
    public void Flinch(bool isFromBehind)
    {
        if (Figure is not { } figure || figure.Body.Height <= 0) return;
        (flinch, flinchWay) = (FlinchSeconds, FlinchWay / figure.Body.Height * (isFromBehind ? -1 : 1));
        // At high speed they would flicker.
        if (flash <= 0) (flash, flashLight) = (FlashSeconds, FlashLight / Math.Max(1, figure.TimeScale));
        Settle(0);
    }

    /// <summary>Lets time pass for whoever has been struck.</summary>
    public void Settle(float seconds)
    {
        if (flinch <= 0 && flash <= 0 || Figure is not { } figure) return;
        (flinch, flash) = (Math.Max(0, flinch - seconds), Math.Max(0, flash - seconds));
        var left = flinch / FlinchSeconds;
        (figure.Lean, figure.Shine) = (flinchWay * left * left, flashLight * Math.Max(0, 3 * flash / FlashSeconds - 2));
    }

    /// <summary>Stands still until it is let go.</summary>
    public void Hold()
    {
        if (heldSpeed != null || Figure is not { } figure) return;
        heldSpeed = figure.TimeScale;
        figure.TimeScale = 0;
    }

    public void LetGo()
    {
        if (heldSpeed is not { } speed) return;
        heldSpeed = null;
        SetAnimTimeScale(speed);
    }

    public void SetSortingOrder(int order)
    {
        if (Figure is { } figure) figure.SortingOrder = order;
    }

    public void SetAlpha(float alpha)
    {
        if (Figure is { } figure) figure.Alpha = alpha;
    }

    public bool HasBone(string bone) => Figure?.HasBone(bone) == true;

    /// <summary>From the feet, as large as the node; zero for a bone that the figure lacks.</summary>
    public Vec2 GetBonePosition(string bone) => Figure?.BonePosition(bone) ?? Vec2.Zero;

    /// <summary>
    /// Keeps something below the figure's own node on a bone, turned as that is, and as fast and as clear as the figure.
    /// Without such a bone it stays where it is.
    /// </summary>
    /// <param name="order">How far above the figure it is drawn, or below.</param>
    public void Carry(K75MonoEffect thing, string bone, int order)
    {
        if (Figure is not { } figure) return;
        thing.SetTimeScale(figure.TimeScale);
        thing.SetSortingOrder(figure.SortingOrder + order);
        thing.Node.Get<UIPanel>()!.Alpha = figure.Alpha;
        if (figure.HasBone(bone)) (thing.Node.Position, thing.Node.Angle) = (figure.BonePosition(bone), figure.BoneAngle(bone));
    }

    /// <summary>Lets bow arms and the like point somewhere, seen from the figure.</summary>
    public void SetAimBoneDir(Vec3 direction)
    {
        if (Figure is { } figure) figure.Aim = direction == Vec3.Zero ? null : (Vec2)direction * 1000;
    }

    protected override void OnCreated()
    {
        if (Figure is not { } figure) return;
        figure.Completed.Add(name => anim_complete_event.Call(this, name));
        figure.KeyEvent.Add(name =>
        {
            if (moments.TryGetValue(name, out var moment)) anim_handle_event.Call(this, moment);
        });
    }

    protected override void OnDisabled()
    {
        heldSpeed = null;
        Settle(FlashSeconds);
    }
}
