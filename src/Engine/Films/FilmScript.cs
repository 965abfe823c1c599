namespace Hourgate.Engine;

/// <summary>What a film shows, scene by scene. The size is that of its picture; captions stand below.</summary>
sealed record FilmScript(Vec2 Size, string? Sound, List<FilmScene> Scenes)
{
    public float Length => Scenes.Count == 0 ? 0 : Scenes[^1].End;
}

sealed record FilmScene(float Start, float Length)
{
    public float End => Start + Length;

    /// <summary>The key of the sentence below the picture.</summary>
    public string? Caption { get; set; }

    /// <summary>Back to front.</summary>
    public List<FilmActor> Actors { get; } = [];
}

enum FilmActorKind { Sprite, Figure, Effect }

/// <summary>Something that is seen in a scene. Times are seconds from the start of the scene.</summary>
sealed record FilmActor(FilmActorKind Kind, string Name, float SceneLength)
{
    public float Appears { get; set; }
    public float Leaves { get; set; } = SceneLength;

    public Vec2 From { get; set; }
    public Vec2? To { get; set; }

    /// <summary>How long the way takes; none: as long as it is seen.</summary>
    public float? Travel { get; set; }

    public float Size { get; set; } = 1;
    public float SizeAtEnd { get; set; } = 1;
    public Colour Tint { get; set; } = Colour.White;
    public bool FacesRight { get; set; }

    /// <summary>A figure's animation on its way, and the one after it has arrived.</summary>
    public string Plays { get; set; } = "idle";
    public string? Then { get; set; }

    /// <summary>Whether the first one plays a single time.</summary>
    public bool PlaysOnce { get; set; }

    public float Arrives => Appears + (Travel ?? Leaves - Appears);

    /// <summary>The part of the way done at a time.</summary>
    public float Way(float time) => Arrives > Appears ? Math.Clamp((time - Appears) / (Arrives - Appears), 0, 1) : 1;
}
