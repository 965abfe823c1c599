namespace Hourgate.Engine;

/// <summary>A widget that takes its picture from the atlases, by name.</summary>
[MainSetting(nameof(SpriteName))]
public abstract class SpriteWidget : UIWidget
{
    string? name;

    [Names("sprite")]
    public string? SpriteName
    {
        get => name;
        set
        {
            if (name == value) return;
            name = value;
            Sprite = Host.Sprites.Find(value);
        }
    }

    /// <summary>None without a name, or for one that nobody drew.</summary>
    public Sprite? Sprite { get; private set; }

    /// <summary>Adds its light to what lies beneath instead of covering it.</summary>
    public bool Glows { get; set; }
}
