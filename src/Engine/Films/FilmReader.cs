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
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var words = line.Split('#')[0].Split((char[])[' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                Take(new(words));
            }
            catch (FormatException e)
            {
                complain($"{file}:{number}: {e.Message}");
            }
        }
        return new(size, sound, scenes);
    }

    void Take(Queue<string> words)
    {
        var word = words.Dequeue();
        switch (word)
        {
            case "picture": size = new(Positive(words), Positive(words)); break;
            case "sound": sound = Next(words); break;
            case "scene": scenes.Add(new(scenes.Count == 0 ? 0 : scenes[^1].End, Positive(words))); break;
            case "caption": Scene.Caption = Next(words); break;
            case "sprite" or "figure" or "effect":
                var actor = new FilmActor(Enum.Parse<FilmActorKind>(word, ignoreCase: true), Next(words), Scene.Length);
                while (words.Count > 0) Set(actor, words);
                Scene.Actors.Add(actor);
                break;
            default: throw new FormatException($"expected picture, sound, scene, caption, sprite, figure or effect, not \"{word}\"");
        }
    }

    FilmScene Scene => scenes.Count > 0 ? scenes[^1] : throw new FormatException("expected \"scene SECONDS\" first");

    static void Set(FilmActor actor, Queue<string> words)
    {
        var word = words.Dequeue();
        switch (word)
        {
            case "at": actor.From = new(Value(words), Value(words)); break;
            case "to": actor.To = new(Value(words), Value(words)); break;
            case "in": actor.Travel = Positive(words); break;
            case "size": actor.Size = actor.SizeAtEnd = Positive(words); break;
            case "grows": actor.SizeAtEnd = Positive(words); break;
            case "after": actor.Appears = Positive(words); break;
            case "until": actor.Leaves = Positive(words); break;
            case "plays": actor.Plays = Next(words); break;
            case "does": (actor.Plays, actor.PlaysOnce) = (Next(words), true); break;
            case "then": actor.Then = Next(words); break;
            case "right": actor.FacesRight = true; break;
            case "tint": actor.Tint = Colour.TryParse(Next(words), out var colour) ? colour : throw new FormatException("expected a colour, rrggbb, after \"tint\""); break;
            default: throw new FormatException($"expected at, to, in, size, grows, after, until, plays, does, then, right or tint, not \"{word}\"");
        }
    }

    static string Next(Queue<string> words) => words.TryDequeue(out var word) ? word : throw new FormatException("expected another word at the end of the line");

    static float Positive(Queue<string> words) => Value(words) is > 0 and var number ? number : throw new FormatException("expected a number above 0");

    static float Value(Queue<string> words)
    {
        var word = Next(words);
        return Number.TryParse(word, out var number) ? number : throw new FormatException($"expected a number, not \"{word}\"");
    }
}
