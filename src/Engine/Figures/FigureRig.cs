namespace Hourgate.Engine;

/// <summary>
/// The bones of a kind of figure and everything it can play. One rig serves many figures; only their parts and
/// proportions differ. Units are those of the drawings, y up, feet at the origin, facing left.
/// </summary>
public sealed class FigureRig
{
    public required string Name { get; init; }

    /// <summary>Parents come before their children.</summary>
    public required FigureBone[] Bones { get; init; }

    public required FigureAnimation[] Animations { get; init; }

    /// <summary>What others aim at, for proportions of 1.</summary>
    public required Box Body { get; init; }

    /// <summary>The bone that carries all the others, and with them the figure as it jumps.</summary>
    internal int BodyBone { get => field >= 0 ? field : field = Math.Max(0, FindBone("bone")); } = -1;

    public int FindBone(string name)
    {
        for (var i = 0; i < Bones.Length; i++)
            if (Bones[i].Name == name) return i;
        return -1;
    }

    public FigureAnimation? Find(string name)
    {
        foreach (var animation in Animations)
            if (animation.Name == name) return animation;
        return null;
    }
}

/// <summary>A joint: where it sits when nothing moves, from its parent's joint.</summary>
public readonly record struct FigureBone(string Name, int Parent, Vec2 Rest)
{
    /// <summary>How far it turns towards the aimed point, from 0 to 1; a bow arm does, a leg doesn't.</summary>
    public float Aims { get; init; }
}

/// <summary>
/// A movement, sampled by the build at the pace of the game's frames with easing and follow-through worked in,
/// so that playing it is a look-up.
/// </summary>
public sealed class FigureAnimation
{
    public const int SamplesPerSecond = 50;

    /// <summary>What an animation can move of a bone, in this order: x, y, degrees, width, height.</summary>
    public const int ValuesPerBone = 5;

    public required string Name { get; init; }
    public required float Length { get; init; }

    /// <summary>How far the feet lead in one round, for proportions of 1; 0 for what flies, glides or stays.</summary>
    public float Way { get; init; }

    /// <summary>In the order in which they are reached.</summary>
    public required FigureEvent[] Events { get; init; }

    /// <summary>The values that this moves, each as bone × <see cref="ValuesPerBone"/> + value.</summary>
    public required ushort[] Channels { get; init; }

    /// <summary>One value a channel, sample after sample.</summary>
    public required float[] Samples { get; init; }

    /// <summary>For each sample a bit for every mark that is set, such as shut eyes.</summary>
    public required byte[] Marks { get; init; }

    public int SampleCount => Marks.Length;

    /// <summary>How far a bone is above its rest at a moment.</summary>
    internal float HeightOf(int bone, float time)
    {
        var channel = Array.IndexOf(Channels, (ushort)(bone * ValuesPerBone + 1));
        if (channel < 0) return 0;
        var at = Math.Clamp(time * SamplesPerSecond, 0, SampleCount - 1);
        var first = (int)at;
        var height = Samples[first * Channels.Length + channel];
        return at > first ? height + (Samples[(first + 1) * Channels.Length + channel] - height) * (at - first) : height;
    }

    /// <summary>
    /// Stands in for an animation that doesn't exist, so that attacks still hit and the dead still go: a key event
    /// with the name that was asked for, then the end.
    /// </summary>
    internal static FigureAnimation StandIn { get; } = new()
    {
        Name = "", Length = 1, Events = [new(0.5f, "")], Channels = [], Samples = [], Marks = [0],
    };
}

/// <summary>A moment that the game waits for, such as the one in which a blow lands.</summary>
public readonly record struct FigureEvent(float Time, string Name);
