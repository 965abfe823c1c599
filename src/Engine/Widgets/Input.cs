namespace Hourgate.Engine;

/// <summary>
/// The pointer and the keyboard. The window or a test feeds them at any time; widgets are told at the start of the
/// next frame, in the order in which things happened.
/// </summary>
public sealed partial class Input(Host host)
{
    enum Kind { Move, Press, Release, Scroll, KeyDown, KeyUp, Type, Compose }

    readonly record struct Happening(Kind Kind, Vec2 Point = default, float Amount = 0, Key Key = default, string? Text = null);

    /// <summary>So many seconds somebody may think before he writes.</summary>
    const double Thought = 60;

    List<Happening> coming = [], told = [];
    readonly HashSet<Key> held = [], wentDown = [];

    /// <summary>The pointer moved to a point of the virtual screen.</summary>
    public void Move(Vec2 point)
    {
        // A mouse reports a thousand moves a second; only the last before the next event matters.
        if (coming.Count > 0 && coming[^1].Kind == Kind.Move) coming[^1] = new(Kind.Move, point);
        else coming.Add(new(Kind.Move, point));
    }

    public void Press() => coming.Add(new(Kind.Press));
    public void Release() => coming.Add(new(Kind.Release));

    /// <summary>The wheel turned; one notch is 1, and turning away from the player is positive.</summary>
    public void Scroll(float notches) => coming.Add(new(Kind.Scroll, Amount: notches));

    /// <summary>A key went down, or repeats while it is held.</summary>
    public void KeyDown(Key key) => coming.Add(new(Kind.KeyDown, Key: key));

    public void KeyUp(Key key) => coming.Add(new(Kind.KeyUp, Key: key));

    /// <summary>Text came from the keyboard or from the system's input method.</summary>
    public void Type(string text) => coming.Add(new(Kind.Type, Text: text));

    /// <summary>Text that the system's input method is still putting together; empty when it is done.</summary>
    public void Compose(string text, int caret = 0) => coming.Add(new(Kind.Compose, Amount: caret, Text: text));

    public bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Whether the key went down in this frame; repeats don't count.</summary>
    public bool WentDown(Key key) => wentDown.Contains(key);

    /// <summary>The game time of the last press, key or turn of the wheel; moving the pointer doesn't count.</summary>
    public double LastUse { get; private set; }

    /// <summary>The back key (Escape) went down, and no text field had a use for it.</summary>
    public Handlers Back { get; } = new();

    /// <summary>Who gets the keys and the typed text now; none: nobody is writing.</summary>
    public ITypist? Typist { get; private set; }

    /// <summary>Whether somebody is at a text field. A chat keeps the keyboard for the next line, which may never come.</summary>
    public bool IsWriting => Typist != null && (Typist is not UITextField { Text: "" } || host.Clock.Time - LastUse < Thought);

    /// <summary>What a field has taken over unfinished. The input method may still deliver it, and often only to the next field.</summary>
    internal string? Taken { get; set; }

    /// <summary>A click came while the input method was putting text together: the window lets it begin anew.</summary>
    internal bool IsCutShort { get; set; }

    /// <summary>Hands the keyboard to a text field, or takes it away; the one before it is told first.</summary>
    public void Focus(ITypist? next)
    {
        if (Typist == next) return;
        var last = Typist;
        Typist = null;
        last?.OnFocus(false);
        if (Typist != null || next == null) return; // losing it made another one take over
        Typist = next;
        next.OnFocus(true);
    }

    /// <summary>Whose handlers are running.</summary>
    internal UIButton? Button;
    internal UIToggle? Toggle;

    internal void Frame()
    {
        wentDown.Clear();
        if (Typist is Component { IsRunning: false }) Focus(null);
        // What handlers feed while they run belongs to the next frame.
        (coming, told) = (told, coming);
        foreach (var happening in told)
            try
            {
                Tell(happening);
            }
            catch (Exception e)
            {
                host.Log.Error($"{happening.Kind} on {Hovered?.Path ?? "nothing"} failed", e);
            }
        told.Clear();
        Wait();
    }

    void Tell(in Happening what)
    {
        if (what.Kind != Kind.Move) LastUse = host.Clock.Time;
        if (host.Picture.IsSaving && what.Kind is not (Kind.Move or Kind.Release or Kind.KeyUp))
        {
            if (what.Kind == Kind.KeyDown) held.Add(what.Key); // or its first repeat would pass for a press
            return;
        }
        switch (what.Kind)
        {
            case Kind.Move: Moved(what.Point); break;
            case Kind.Press: Pressed(); break;
            case Kind.Release: Released(); break;
            case Kind.Scroll: Scrolled(what.Amount); break;
            case Kind.KeyDown:
                var repeats = !held.Add(what.Key);
                if (!repeats) wentDown.Add(what.Key);
                if (Typist?.OnKey(what.Key) != true && what.Key == Key.Escape && !repeats) Back.Call("the back key");
                break;
            case Kind.KeyUp:
                held.Remove(what.Key);
                break;
            case Kind.Type: Typist?.OnType(what.Text!); break;
            case Kind.Compose: Typist?.OnCompose(what.Text!, (int)what.Amount); break;
        }
    }
}

/// <summary>A text field, as the keyboard sees it.</summary>
public interface ITypist
{
    /// <summary>The keyboard came or went. It goes before the press that took it away is told.</summary>
    void OnFocus(bool has);

    /// <summary>A key went down or repeats; answers whether the field had a use for it.</summary>
    bool OnKey(Key key);

    void OnType(string text);

    /// <summary>Unfinished text of the system's input method, to be shown at the caret.</summary>
    void OnCompose(string text, int caret) { }
}

public enum Key
{
    None, Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Shift, Control, Alt, Command,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}
