namespace Hourgate.Content;

/// <summary>One effect: its layers, how loud it is among the others, and the room it sounds in.</summary>
sealed class Effect(string name)
{
    public string Name => name;
    public List<Layer> Layers { get; } = [];

    /// <summary>Decibels above or below the common loudness.</summary>
    public float Level { get; set; }

    public float RoomSize { get; set; }
    public float RoomVolume { get; set; }
}

/// <summary>
/// The recipes of content/sounds: blocks that begin with "instrument NAME" or "sound NAME", then a layer a line.
/// </summary>
sealed class Recipes(Action<Line, string> mistake)
{
    public Dictionary<string, Instrument> Instruments { get; } = [];
    public Dictionary<string, Effect> Effects { get; } = [];

    public void Read(string file)
    {
        Instrument? instrument = null;
        Effect? effect = null;
        foreach (var line in Line.Read(file))
            try
            {
                switch (line.First)
                {
                    case "instrument":
                        (instrument, effect) = (new(line.Word(1, "a name"), []), null);
                        if (!Instruments.TryAdd(instrument.Name, instrument)) throw Taken(instrument.Name);
                        break;
                    case "sound":
                        (instrument, effect) = (null, new(line.Word(1, "a name")));
                        if (!Effects.TryAdd(effect.Name, effect)) throw Taken(effect.Name);
                        break;
                    case "level" when effect != null:
                        effect.Level = line.Value(1);
                        break;
                    case "room" when effect != null:
                        (effect.RoomSize, effect.RoomVolume) = (line.Value(1), line.Value(2));
                        break;
                    default:
                        var layers = instrument?.Layers ?? effect?.Layers ?? throw new MistakeException("expected \"sound NAME\" or \"instrument NAME\" first");
                        layers.Add(Layer.Parse(line, Instruments));
                        break;
                }
            }
            catch (MistakeException e)
            {
                mistake(line, e.Message);
            }

        static MistakeException Taken(string name) => new($"expected a new name; \"{name}\" exists already");
    }
}
