using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Turns a rig as written into the one that the game plays: y up, facing left, each animation sampled. Where
/// figures of a rig move differently, as with sword and bow, each kind gets a rig of its own.
/// </summary>
sealed class RigBuild(RigSource source, FigureKind kind)
{
    // Seen in a mirror, a clockwise turn goes the other way; so it does with y pointing up. Both together cancel.
    readonly float side = source.FacesRight ? -1 : 1;

    public FigureRig Build(Work work)
    {
        var bones = source.Bones.Select(bone => new FigureBone(bone.Name, bone.Parent, source.Way(bone.At - JointAbove(bone))) { Aims = bone.Aims }).ToArray();
        Vec2 a = source.Way(new Vec2(source.Body.Left, source.Body.Bottom) - source.Origin), b = source.Way(new Vec2(source.Body.Right, source.Body.Top) - source.Origin);
        return new()
        {
            Name = source.Name + kind.Suffix,
            Bones = bones,
            Body = new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y)),
            Animations = [.. Plays().Select(play => Animation(work, play, bones)).OfType<FigureAnimation>()],
        };
    }

    Vec2 JointAbove(BoneSource bone) => bone.Parent < 0 ? source.Origin : source.Bones[bone.Parent].At;

    /// <summary>One of each name, with what is done besides; one made for this kind goes before the general one.</summary>
    IEnumerable<PlaySource> Plays() =>
        from play in source.Plays
        where play.For.Length == 0 || kind.IsOneOf(play.For)
        group play by play.Name into same
        let best = same.Where(play => !play.IsExtra).MaxBy(play => play.For.Length > 0)
        where best != null
        select best with { Layers = [.. best.Layers, .. same.Where(play => play.IsExtra).SelectMany(play => play.Layers)] };

    FigureAnimation? Animation(Work work, PlaySource play, FigureBone[] bones)
    {
        if (play.Length <= 0)
        {
            work.Error(source.File, play.Line, $"expected steps with seconds below \"{play.Name}\"");
            return null;
        }
        var motion = new Motion(source, kind, play);
        var frames = new float[(int)MathF.Ceiling(play.Length * FigureAnimation.SamplesPerSecond - 0.01f) + 1][];
        for (var i = 0; i < frames.Length; i++) frames[i] = Turned(motion.At((float)i / FigureAnimation.SamplesPerSecond));
        if (play.Walk is { } walk) new Walking(walk, bones).Add(frames, play.Length);
        new Swinging(source, bones).Add(frames, play.Loops);

        var channels = Enumerable.Range(0, frames[0].Length).Where(c => frames.Any(frame => Math.Abs(frame[c] - Motion.AtRest(c)) > 0.001f)).ToArray();
        return new()
        {
            Name = play.Name,
            Length = play.Length,
            Way = play.Walk?.Way ?? 0,
            Events = [.. motion.Events()],
            Channels = [.. channels.Select(c => (ushort)c)],
            // Proportions move the joints, not what the bones do.
            Samples = [.. frames.SelectMany(frame => channels.Select(c => c % FigureAnimation.ValuesPerBone < 2 ? frame[c] * source.Size : frame[c]))],
            Marks = [.. Enumerable.Range(0, frames.Length).Select(i => motion.MarksAt((float)i / FigureAnimation.SamplesPerSecond))],
        };
    }

    float[] Turned(float[] values)
    {
        for (var i = 0; i < values.Length; i += FigureAnimation.ValuesPerBone)
        {
            values[i] *= side;
            values[i + 1] *= -1;
            values[i + 2] *= -side;
        }
        return values;
    }
}
