/*
 * Turns the text of a film into a FilmScript, one line at a time. Take handles the first word of a
 * line: picture and sound hold for the whole film, while captions and actors go to the scene
 * opened last. Set then reads an actor's options until the line is used up. Faults are thrown as
 * MistakeException, and complain gets them with file and line.
 */
namespace Hourgate.Engine;

/// <summary>
/// Reads the script of a film: "scene SECONDS", then what is seen in it, a line each. Every fault is told with its
/// line and left out.
/// </summary>
sealed class FilmReader(string file, Action<string> complain)
{
    readonly List<FilmScene> scenes = [];
    Vec2 size = new(720, 720);
    string? sound;

    public FilmScript Read(string text)
    {
        Words.ReadLines(text.Split('\n'), (words, _) => Take(words), (line, fault) => complain($"{file}:{line}: {fault}"));
        // The script holds the reader's own list, not a copy, so each film needs a new reader.
        return new(size, sound, scenes);
    }

    void Take(Words words)
    {
        var word = words.Take("a word");
        switch (word)
        {
            case "picture": size = new(Positive(words), Positive(words)); break;
            case "sound": sound = words.Take("a name"); break;
            // A scene starts where the one before ends: "scene 4" and then "scene 2.5" start at 0
            // and 4, and the film lasts 6.5 seconds.
            case "scene": scenes.Add(new(scenes.Count == 0 ? 0 : scenes[^1].End, Positive(words))); break;
            case "caption": Scene.Caption = words.Take("a name"); break;
            case "sprite" or "figure" or "effect":
                var actor = new FilmActor(Enum.Parse<FilmActorKind>(word, ignoreCase: true), words.Take("a name"), Scene.Length);
                while (words.Any) Set(actor, words);
                // Added only once its options are read, so a fault in one of them leaves out the
                // whole actor.
                Scene.Actors.Add(actor);
                break;
            default: throw new MistakeException($"expected picture, sound, scene, caption, sprite, figure or effect, not \"{word}\"");
        }
    }

    FilmScene Scene => scenes.Count > 0 ? scenes[^1] : throw new MistakeException("expected \"scene SECONDS\" first");

    static void Set(FilmActor actor, Words words)
    {
        var word = words.Take("a word");
        switch (word)
        {
            case "at": actor.From = words.Point("two numbers"); break;
            case "to": actor.To = words.Point("two numbers"); break;
            case "in": actor.Travel = Positive(words); break;
            // Sets both ends, so that an actor without "grows" keeps its size; "grows" has to come
            // after "size" or is overwritten.
            case "size": actor.Size = actor.SizeAtEnd = Positive(words); break;
            case "grows": actor.SizeAtEnd = Positive(words); break;
            case "after": actor.Appears = Positive(words); break;
            case "until": actor.Leaves = Positive(words); break;
            case "plays": actor.Plays = words.Take("a name"); break;
            case "does": (actor.Plays, actor.PlaysOnce) = (words.Take("a name"), true); break;
            case "then": actor.Then = words.Take("a name"); break;
            case "right": actor.FacesRight = true; break;
            case "tint": actor.Tint = Colour.TryParse(words.Take("a colour"), out var colour) ? colour : throw new MistakeException("expected a colour, rrggbb, after \"tint\""); break;
            default: throw new MistakeException($"expected at, to, in, size, grows, after, until, plays, does, then, right or tint, not \"{word}\"");
        }
    }

    /// <summary>
    /// Zero, negative numbers and NaN all fail the comparison.
    /// </summary>
    static float Positive(Words words) => words.Number() is > 0 and var number ? number : throw new MistakeException("expected a number above 0");
}
