using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>A rig as people write it: in the coordinates of the drawings, y down, turning clockwise.</summary>
sealed class RigSource(string name, string file)
{
    public string Name => name;
    public string File => file;

    public bool FacesRight { get; set; }

    /// <summary>The point between the feet.</summary>
    public Vec2 Origin { get; set; }

    public Box Body { get; set; }

    /// <summary>How large it stands there, against its drawing.</summary>
    public float Size { get; set; } = 1;

    /// <summary>What portraits show, if the rig says it: a square, and without which bones.</summary>
    public (Vec2 Middle, float Side, string[] Without) Face { get; set; } = (Vec2.Zero, 0, []);

    /// <summary>The drawing with all parts; none for a rig with slots, whose figures choose a drawing for each.</summary>
    public string? Art { get; set; }

    public string[] Slots { get; set; } = [];

    /// <summary>Slots that stay empty unless a form or the end of a figure's line fills them.</summary>
    public string[] Extras { get; set; } = [];

    /// <summary>The slot whose choice changes how the figure moves, as a weapon does.</summary>
    public string? VariesBy { get; set; }

    /// <summary>Proportions of those who choose a certain drawing for a slot.</summary>
    public Dictionary<string, Vec2> Builds { get; } = [];

    public List<BoneSource> Bones { get; } = [];
    public List<DrawSource> Draws { get; } = [];
    public List<PoseSource> Poses { get; } = [];
    public List<PlaySource> Plays { get; } = [];

    /// <summary>Names of the marks that switch parts on and off, such as shut eyes; each has a bit.</summary>
    public List<string> Marks { get; } = [];

    /// <summary>From the drawings' directions to the game's: y up, facing left.</summary>
    public Vec2 Way(Vec2 drawn) => new(FacesRight ? -drawn.X : drawn.X, -drawn.Y);

    public int Bone(string bone) => Bones.FindIndex(b => b.Name == bone) is >= 0 and var index ? index
        : throw new MistakeException($"expected a bone above this line, not \"{bone}\"");

    /// <summary>A pose as one kind of figure takes it; one made for that kind goes before the general one.</summary>
    public PoseSource? Pose(string pose, FigureKind kind) =>
        Poses.Find(p => p.Name == pose && kind.IsOneOf(p.For)) ?? Poses.Find(p => p.Name == pose && p.For.Length == 0);

    public byte Mark(string mark)
    {
        if (!Marks.Contains(mark)) Marks.Add(mark);
        return Marks.Count <= 8 ? (byte)(1 << Marks.IndexOf(mark)) : throw new MistakeException("expected at most 8 different marks");
    }
}

/// <summary>What changes how figures of one rig move.</summary>
/// <param name="Choice">Of the slot that varies it, as a weapon does.</param>
readonly record struct FigureKind(string? Choice, bool Flies)
{
    const string Flying = "flying";

    /// <summary>That of its rig, after whose name it stands.</summary>
    public string Suffix => (Choice == null ? "" : $"-{Choice}") + (Flies ? $"-{Flying}" : "");

    public bool IsOneOf(string[] kinds) => kinds.Contains(Choice) || Flies && kinds.Contains(Flying);
}

/// <summary>A joint. With a tip it swings like a cloth or a tail: pulled along, late, and past its goal.</summary>
sealed record BoneSource(string Name, int Parent, Vec2 At)
{
    public float Aims { get; init; }
    public Vec2? Tip { get; init; }

    /// <summary>Swings a second, and how much of the body's movement it takes up.</summary>
    public float Pace { get; init; }
    public float Strength { get; init; }
}

/// <summary>Groups of the drawings that together make one picture on a bone.</summary>
sealed record DrawSource(int Line, int Bone, string[] Groups)
{
    /// <summary>The point of the drawing that lies on the joint, if it isn't the joint's own place.</summary>
    public Vec2? At { get; init; }
    public bool Flipped { get; init; }

    /// <summary>Instead of a drawing a soft shadow of this width, flat on the ground.</summary>
    public float Shadow { get; init; }

    public Colour Tint { get; init; } = Colour.White;
    public string? If { get; init; }
    public string? Unless { get; init; }
}

/// <summary>What a pose does to a bone: shift, turn, scale.</summary>
readonly record struct Bend(int Bone, Vec2 Shift, float Turn, Vec2 Scale);

sealed record PoseSource(string Name, string[] For, Bend[] Bends);

/// <summary>A named animation: a layer, and more that are added on top, each with a rhythm of its own.</summary>
sealed record PlaySource(string Name, string[] For, int Line, bool Loops)
{
    /// <summary>Only adds its layers to the animation of that name.</summary>
    public bool IsExtra { get; init; }

    public List<LayerSource> Layers { get; init; } = [new(false)];
    public WalkSource? Walk { get; set; }
    public float Length => Layers[0].Steps.Sum(step => step.Seconds);
}

/// <summary>How far a round of a walk leads, and the feet that step together, those first who are set down as it begins; none hop.</summary>
sealed record WalkSource(float Way, int[][] Feet);

sealed record LayerSource(bool Repeats)
{
    public List<StepSource> Steps { get; } = [];
}

/// <summary>The way to a pose: how long it takes, how it gets there, what the game is told on arrival.</summary>
sealed record StepSource(float Seconds, Ease Ease, string[] Poses, Bend[] Bends, byte Marks, string? Tells);

enum Ease { Gently, Linear, In, Out, Over }
