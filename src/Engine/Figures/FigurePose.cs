namespace Hourgate.Engine;

/// <summary>How the bones of one figure stand at a moment. Reused frame after frame.</summary>
sealed class FigurePose(FigureData figure)
{
    const int Values = FigureAnimation.ValuesPerBone;

    readonly FigureRig rig = figure.Rig;
    readonly float[] values = new float[figure.Rig.Bones.Length * Values];
    readonly float[] before = new float[figure.Rig.Bones.Length * Values];
    readonly Affine[] places = new Affine[figure.Rig.Bones.Length];

    /// <summary>The marks of the moment, as in <see cref="FigureAnimation.Marks"/>.</summary>
    public byte Marks { get; private set; }

    /// <summary>Where a bone stands in the figure's coordinates.</summary>
    public ref readonly Affine this[int bone] => ref places[bone];

    /// <summary>Remembers the present pose, to blend out of it.</summary>
    public void Keep() => values.CopyTo(before, 0);

    /// <summary>Takes the pose of a moment, still holding on to the kept one by a share from 0 to 1.</summary>
    public void Take(FigureAnimation animation, float time, float kept)
    {
        for (var i = 0; i < values.Length; i += Values) (values[i], values[i + 1], values[i + 2], values[i + 3], values[i + 4]) = (0, 0, 0, 1, 1);
        var at = Math.Clamp(time * FigureAnimation.SamplesPerSecond, 0, animation.SampleCount - 1);
        var first = (int)at;
        var rest = at - first;
        Marks = animation.Marks[first];
        var channels = animation.Channels;
        var samples = animation.Samples.AsSpan(first * channels.Length);
        var next = rest > 0 ? samples[channels.Length..] : samples;
        for (var i = 0; i < channels.Length; i++) values[channels[i]] = samples[i] + (next[i] - samples[i]) * rest;
        if (kept <= 0) return;
        for (var i = 0; i < values.Length; i++)
        {
            var way = before[i] - values[i];
            if (i % Values == 2) way -= MathF.Round(way / 360) * 360; // the short way round
            values[i] += way * kept;
        }
    }

    /// <summary>Puts the bones in place; those that aim turn towards a point.</summary>
    public void Place(Vec2? aim)
    {
        for (var i = 0; i < places.Length; i++)
        {
            ref readonly var bone = ref rig.Bones[i];
            var own = values.AsSpan(i * Values, Values);
            var turn = own[2];
            float x = bone.Rest.X * figure.Build.X, y = bone.Rest.Y * figure.Build.Y;
            if (aim is { } target && bone.Aims > 0) turn += Towards(target, places[bone.Parent].Apply(x, y)) * bone.Aims;
            var place = Affine.Place(x + own[0], y + own[1], turn, own[3], own[4]);
            places[i] = bone.Parent < 0 ? place : places[bone.Parent] * place;
        }
    }

    /// <summary>Degrees from straight ahead to the target. Steep aims bend the figure no further than it can look good.</summary>
    static float Towards(Vec2 target, Vec2 from)
    {
        const float most = 35;
        var way = target - from;
        return way.X >= 0 ? 0 : Math.Clamp((-way).Angle, -most, most);
    }
}
