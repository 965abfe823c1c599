/*
 * Works out what each bone does at any moment of a play, which marks are on and when events are
 * told. At and MarksAt have Find name the two steps of each layer that the moment lies between; At
 * then eases from one pose to the other and combines the layers. Nothing is kept between calls, so
 * moments can be asked for in any order.
 */
using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>An animation as written, read off at any time: layers of poses, eased into one another and added up.</summary>
sealed class Motion(RigSource rig, FigureKind kind, PlaySource play)
{
    const int Values = FigureAnimation.ValuesPerBone;

    /// <summary>What a value is while nothing moves: 0, but 1 for width and height.</summary>
    public static float AtRest(int value) => value % Values < 3 ? 0 : 1;

    /// <summary>What is done to each bone.</summary>
    public float[] At(float time)
    {
        var sum = Still();
        foreach (var layer in play.Layers)
        {
            var (from, to, part) = Find(layer, time);
            if (to == null) continue;
            float[] a = Pose(from), b = Pose(to);
            var share = Eased(to.Ease, part);
            for (var i = 0; i < sum.Length; i++)
            {
                var value = a[i] + (b[i] - a[i]) * share;
                // Shifts and turns of several layers add up, sizes multiply: turns of 10 and 5
                // give 15, widths of 1.2 and 0.5 give 0.6.
                if (AtRest(i) == 0) sum[i] += value; else sum[i] *= value;
            }
        }
        return sum;
    }

    /// <summary>
    /// A step's marks are on from the moment its easing starts, not from when its pose is reached.
    /// </summary>
    public byte MarksAt(float time) => (byte)play.Layers.Aggregate(0, (marks, layer) => marks | (Find(layer, time).To?.Marks ?? 0));

    /// <summary>
    /// An event falls at the end of its step: after steps of 0.2 and 0.3 seconds the second tells
    /// at 0.5, or at the play's end if that is sooner.
    /// </summary>
    public IEnumerable<FigureEvent> Events()
    {
        var events = new List<FigureEvent>();
        foreach (var layer in play.Layers.Where(layer => !layer.Repeats))
        {
            var time = 0f;
            foreach (var step in layer.Steps)
            {
                time += step.Seconds;
                if (step.Tells != null) events.Add(new(Math.Min(time, play.Length), step.Tells));
            }
        }
        return events.OrderBy(e => e.Time);
    }

    /// <summary>The steps that the moment lies between, and how far.</summary>
    (StepSource? From, StepSource? To, float Part) Find(LayerSource layer, float time)
    {
        var steps = layer.Steps;
        var length = steps.Sum(step => step.Seconds);
        if (steps.Count == 0) return default;
        if (length <= 0) return (steps[^1], steps[^1], 1);
        if (layer.Repeats)
        {
            // It has to fit a whole number of times, or the loop would jump.
            var round = play.Length / MathF.Max(1, MathF.Round(play.Length / length));
            // Steps of 0.3 seconds in a play of 1 make three rounds of 0.333 each; time 0.4 is
            // 0.067 into the second, which is 0.06 in the steps' own time.
            time = time % round * length / round;
        }
        else if (play.Loops) time %= play.Length;

        // A loop enters its first step from its last one; what runs once starts at rest.
        var from = play.Loops || layer.Repeats ? steps[^1] : null;
        foreach (var step in steps)
        {
            // A step of 0 seconds never matches here; it only becomes the pose that the next one
            // starts from.
            if (time < step.Seconds) return (from, step, time / step.Seconds);
            time -= step.Seconds;
            from = step;
        }
        return (steps[^1], steps[^1], 1);
    }

    float[] Pose(StepSource? step)
    {
        var values = Still();
        if (step == null) return values;
        foreach (var name in step.Poses)
            foreach (var bend in rig.Pose(name, kind)?.Bends ?? []) Add(values, bend);
        foreach (var bend in step.Bends) Add(values, bend);
        return values;
    }

    float[] Still() => [.. Enumerable.Range(0, rig.Bones.Count * Values).Select(AtRest)];

    static void Add(float[] values, Bend bend)
    {
        var at = bend.Bone * Values;
        values[at] += bend.Shift.X;
        values[at + 1] += bend.Shift.Y;
        values[at + 2] += bend.Turn;
        values[at + 3] *= bend.Scale.X;
        values[at + 4] *= bend.Scale.Y;
    }

    /// <summary>
    /// Each curve leads from 0 to 1. Over goes past 1 on the way, being about 1.09 at half time,
    /// and comes back.
    /// </summary>
    static float Eased(Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.In => t * t,
        Ease.Out => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.Over => 1 + 2.7f * (t - 1) * (t - 1) * (t - 1) + 1.7f * (t - 1) * (t - 1),
        _ => t * t * (3 - 2 * t),
    };
}
