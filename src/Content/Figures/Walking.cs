using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Sets the feet of a walk on the ground: each stands still there while the body passes over it, then is lifted to the
/// front. Worked out from where the hips are, so whoever draws a walk only moves the rest of the body.
/// </summary>
sealed class Walking(WalkSource walk, FigureBone[] bones)
{
    const int Values = FigureAnimation.ValuesPerBone;

    /// <summary>How high a foot is lifted, in parts of its leg.</summary>
    const float Lifted = 0.22f;

    /// <summary>The middle of a foot, likewise. It keeps to the ground, while the foot rolls over heel and toe.</summary>
    const float Ankle = 0.15f;

    /// <summary>How much higher it is on heel or toe, for each unit from below the hip.</summary>
    const float Rolled = 0.18f;

    public void Add(float[][] frames, float length)
    {
        if (walk.Feet.Length == 0) Hop(frames);
        for (var i = 0; i < frames.Length; i++)
            for (var group = 0; group < walk.Feet.Length; group++)
                foreach (var foot in walk.Feet[group]) Set(frames[i], foot, (float)i / FigureAnimation.SamplesPerSecond / length + (float)group / walk.Feet.Length);
    }

    /// <summary>Puts one foot where it is at a moment of its round, which begins as it touches the ground.</summary>
    void Set(float[] frame, int foot, float round)
    {
        round -= MathF.Floor(round);
        var (above, rest) = (PlaceOf(frame, bones[foot].Parent), JointOf(foot));
        // Figures face left. Half of the way it stands, and the body passes over it.
        var way = walk.Way / 4 * (round < 0.5f ? 4 * round - 1 : 1 - 2 * Smooth(2 * round - 1));
        var height = round < 0.5f ? 0 : MathF.Sin((2 * round - 1) * MathF.PI) * rest.Y * Lifted;
        var leg = above.Inverse().Apply(rest.X + way, height + rest.Y * Ankle + Math.Abs(way) * Rolled) - bones[foot].Rest;
        frame.AsSpan(foot * Values, Values).Clear();
        frame[foot * Values + 2] = MathF.Atan2(leg.X, -leg.Y) * 180 / MathF.PI;
        frame[foot * Values + 3] = 1;
        frame[foot * Values + 4] = leg.Length / rest.Y / (1 - Ankle);
    }

    /// <summary>Whoever hops gets on only in the air.</summary>
    void Hop(float[][] frames)
    {
        var body = Array.FindIndex(bones, bone => bone.Name == "bone");
        // The last frame is the first again.
        var (steps, flown, sum) = (frames.Length - 1, 0, 0f);
        var flies = frames.Take(steps).Count(frame => IsUp(frame));
        var shifts = new float[frames.Length];
        for (var i = 0; i < frames.Length; i++)
        {
            shifts[i] = walk.Way * ((float)i / steps - (float)flown / Math.Max(1, flies));
            sum += shifts[i];
            if (IsUp(frames[i])) flown++;
        }
        for (var i = 0; i < frames.Length; i++) frames[i][0] += shifts[i] - sum / frames.Length;

        bool IsUp(float[] frame) => frame[body * Values + 1] > 0.5f;
    }

    Affine PlaceOf(float[] frame, int bone)
    {
        if (bone < 0) return Affine.Identity;
        var own = frame.AsSpan(bone * Values, Values);
        return PlaceOf(frame, bones[bone].Parent) * Affine.Place(bones[bone].Rest.X + own[0], bones[bone].Rest.Y + own[1], own[2], own[3], own[4]);
    }

    /// <summary>Where a joint is while nothing moves. The foot is on the ground below it.</summary>
    Vec2 JointOf(int bone) => bone < 0 ? Vec2.Zero : JointOf(bones[bone].Parent) + bones[bone].Rest;

    static float Smooth(float t) => t * t * (3 - 2 * t);
}
