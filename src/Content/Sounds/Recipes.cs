using Hourgate.Engine;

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
sealed class Recipes(Work work)
{
    public Dictionary<string, Instrument> Instruments { get; } = [];
    public Dictionary<string, Effect> Effects { get; } = [];

    public void Read(string file)
    {
        Instrument? instrument = null;
        Effect? effect = null;
        EditedFile.Read(work, file, (words, _) =>
        {
            if (words.TryTake("instrument"))
            {
                (instrument, effect) = (new(words.Take("a name"), []), null);
                if (!Instruments.TryAdd(instrument.Name, instrument)) throw Taken(instrument.Name);
            }
            else if (words.TryTake("sound"))
            {
                (instrument, effect) = (null, new(words.Take("a name")));
                if (!Effects.TryAdd(effect.Name, effect)) throw Taken(effect.Name);
            }
            else if (effect != null && words.TryTake("level")) effect.Level = words.Number();
            else if (effect != null && words.TryTake("room")) (effect.RoomSize, effect.RoomVolume) = (words.Number(), words.Number());
            else
            {
                var layers = instrument?.Layers ?? effect?.Layers ?? throw new MistakeException("expected \"sound NAME\" or \"instrument NAME\" first");
                layers.Add(Layer.Read(words, Instruments));
            }
        });

        static MistakeException Taken(string name) => new($"expected a new name; \"{name}\" exists already");
    }
}
