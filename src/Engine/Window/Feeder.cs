namespace Hourgate.Engine;

/// <summary>Hands what the player does in the window on to the host's input, in the order in which it happened.</summary>
sealed class Feeder(Host host)
{
    /// <summary>The first letter beyond the Latin ones.</summary>
    const int Greek = 0x370;

    /// <summary>Where the virtual screen is now.</summary>
    public Letterbox Box { get; set; }

    public void Take(SdlEvent what)
    {
        var input = host.Input;
        switch (what.Type)
        {
            case SdlEvent.MouseMotion: input.Move(Box.ToUnits(what.X, what.Y)); break;
            case SdlEvent.MouseDown when what.Button == 1:
                // A touch has no way there: its press is the first that is heard of the place.
                input.Move(Box.ToUnits(what.X, what.Y));
                input.Press();
                break;
            case SdlEvent.MouseUp when what.Button == 1:
                input.Move(Box.ToUnits(what.X, what.Y));
                input.Release();
                break;
            case SdlEvent.MouseWheel: input.Scroll(what.WheelY); break;
            case SdlEvent.KeyDown when KeyOf(what.KeyCode, what.KeyPlace) is var key and not Key.None: input.KeyDown(key); break;
            case SdlEvent.KeyUp when KeyOf(what.KeyCode, what.KeyPlace) is var key and not Key.None: input.KeyUp(key); break;
            case SdlEvent.TextInput: input.Type(what.Text); break;
            case SdlEvent.TextEditing: input.Compose(what.Text, what.TextStart); break;
        }
    }

    /// <summary>Keys that write have their character as code; the others a place on the keyboard, marked by bit 30.</summary>
    static Key KeyOf(int code, int place) => code switch
    {
        >= 'a' and <= 'z' => Key.A + (code - 'a'),
        // Whoever writes Greek, Russian or the like has no Latin letters, and takes the keys where they would be.
        >= Greek and < 1 << 30 when place is >= 4 and <= 29 => Key.A + (place - 4),
        27 => Key.Escape,
        13 or 1 << 30 | 88 => Key.Enter,
        9 => Key.Tab,
        ' ' => Key.Space,
        8 => Key.Backspace,
        127 => Key.Delete,
        >= (1 << 30 | 58) and <= (1 << 30 | 69) => Key.F1 + (code - (1 << 30 | 58)),
        1 << 30 | 74 => Key.Home,
        1 << 30 | 75 => Key.PageUp,
        1 << 30 | 77 => Key.End,
        1 << 30 | 78 => Key.PageDown,
        1 << 30 | 79 => Key.Right,
        1 << 30 | 80 => Key.Left,
        1 << 30 | 81 => Key.Down,
        1 << 30 | 82 => Key.Up,
        1 << 30 | 224 or 1 << 30 | 228 => Key.Control,
        1 << 30 | 225 or 1 << 30 | 229 => Key.Shift,
        1 << 30 | 226 or 1 << 30 | 230 => Key.Alt,
        1 << 30 | 227 or 1 << 30 | 231 => Key.Command,
        _ => Key.None,
    };
}
