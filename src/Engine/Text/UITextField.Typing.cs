namespace Hourgate.Engine;

/// <summary>Keys, typed text and the pointer.</summary>
public sealed partial class UITextField
{
    string composed = "";
    int composedCaret;

    bool hasSubmitted;
    bool isCommanded; // by the last key, which no input method had a use for

    /// <summary>Whether somebody has clicked it, or come with Tab. Where it had the keyboard from the start, Escape means the window.</summary>
    bool isChosen;

    double wordMarked = double.MinValue; // when a double click did so last

    void ITypist.OnFocus(bool has)
    {
        if (has)
        {
            editor.MoveTo(editor.Text.Length, false);
            hasSubmitted = false;
        }
        else
        {
            isChosen = false;
            // The last Hangul syllable is unfinished until the next key; leaving the field must not lose it.
            TakeSyllable();
        }
        Refresh();
        if (!has && SubmitsOnLeave && !hasSubmitted) Submit();
        FocusChanged.Call(this, has);
    }

    void ITypist.OnType(string text)
    {
        var isHere = text == Host.Input.Taken;
        Host.Input.Taken = null;
        // A Russian keyboard writes its letter also with Control held.
        if (isHere || isCommanded && Commands) return;
        // On Linux the space that ends a Hangul syllable comes before the syllable itself.
        if (IsHangul(composed) && text is [< '\x80']) TakeSyllable();
        composed = "";
        editor.Insert(text);
        Refresh();
    }

    void TakeSyllable()
    {
        if (composed == "") return;
        Host.Input.Taken = composed;
        composed = "";
        editor.Insert(Host.Input.Taken);
    }

    static bool IsHangul(string text) => text is [.., >= '\u3131' and <= '\u318E' or >= '\uAC00' and <= '\uD7A3'];

    void ITypist.OnCompose(string text, int caret)
    {
        if (text != "" && editor.From != editor.To) editor.Insert("");
        if (text != "") (Host.Input.Taken, isCommanded) = (null, false);
        composed = text[..Math.Min(text.Length, editor.Room)];
        composedCaret = Math.Clamp(caret, 0, composed.Length);
        Refresh();
    }

    /// <summary>Whether keys command now. Windows takes AltGr, which writes the Polish ą, for Control and Alt.</summary>
    bool Commands => Host.Input.IsHeld(Key.Control) && !Host.Input.IsHeld(Key.Alt) || Host.Input.IsHeld(Key.Command);

    bool ITypist.OnKey(Key key)
    {
        isCommanded = false;
        // The input method has its own use for the keys while it puts letters together; only in Hangul return and Tab
        // mean what they say.
        if (composed != "" && !(key is Key.Enter or Key.Tab && IsHangul(composed))) return true;
        var input = Host.Input;
        bool selects = input.IsHeld(Key.Shift), commands = isCommanded = Commands;
        switch (key)
        {
            case Key.Tab:
                (selects ? last : Next)?.Replace();
                return true;
            case Key.Escape when input.IsCovered(this): return false; // it means what lies there
            case Key.Escape:
                var isUsed = isChosen || editor.Text != given;
                input.Focus(null);
                return isUsed;
            case Key.Enter when !input.WentDown(key): return true; // held a little long, it meant the line before
            case Key.Enter when Label.Wrap && editor.From == editor.To: // the next line, but no text keeps more than a blank of that
                ((ITypist)this).OnType("\n");
                return true;
            case Key.Enter when Next != null:
                Next.Replace();
                return true;
            case Key.Enter when Submitted.IsEmpty: return true; // one writes on
            case Key.Enter: Enter(); return true;
            case Key.Left: editor.Move(-1, commands, selects); break;
            case Key.Right: editor.Move(1, commands, selects); break;
            case Key.Up: MoveLine(1, selects); break;
            case Key.Down: MoveLine(-1, selects); break;
            case Key.Home: editor.MoveTo(0, selects); break;
            case Key.End: editor.MoveTo(editor.Text.Length, selects); break;
            case Key.Backspace: editor.Erase(-1, commands); break;
            case Key.Delete: editor.Erase(1, commands); break;
            case Key.A when commands: editor.SelectAll(); break;
            case Key.C when commands: Copy(); break;
            case Key.X when commands:
                Copy();
                editor.Insert("");
                break;
            case Key.V when commands && Host.System.Clipboard is not "" and var copied: editor.Insert(copied); break;
            default: return true;
        }
        Refresh();
        return true;
    }

    /// <summary>Whoever hears of it may give the keyboard back, for more.</summary>
    void Enter()
    {
        var wasChosen = isChosen;
        hasSubmitted = true;
        Host.Input.Focus(null);
        Submit();
        isChosen = wasChosen && IsFocused;
    }

    void Copy()
    {
        if (editor.Selected != "") Host.System.Clipboard = editor.Selected;
    }

    void MoveLine(int up, bool selects)
    {
        var at = Label.CaretAt(editor.Caret - first).Centre;
        editor.MoveTo(first + Label.IndexAt(at + new Vec2(0, up * Label.ShownFontSize * 1.2f)), selects);
    }

    void ITouchable.OnPress(bool down)
    {
        if (!down) return;
        // A long line moves when the field gets the keyboard. Here it stays, or a second click would mean another word.
        var (place, shown) = (PointedAt(), first);
        // What is unfinished stays where it was written.
        Host.Input.IsCutShort |= composed != "";
        TakeSyllable();
        Focus();
        (isChosen, first) = (true, shown);
        if (Host.Clock.Time - wordMarked <= Input.DoubleClickTime) editor.SelectAll();
        else editor.MoveTo(place, Host.Input.IsHeld(Key.Shift));
        Refresh();
    }

    void ITouchable.OnDoubleClick()
    {
        wordMarked = Host.Clock.Time; // a third click marks all
        editor.SelectWord();
        Refresh();
    }

    bool ITouchable.TakesDrag(Vec2 way) => IsFocused && Math.Abs(way.X) > Math.Abs(way.Y);

    void ITouchable.OnDrag(Vec2 by)
    {
        editor.MoveTo(PointedAt(), true);
        Refresh();
    }

    int PointedAt()
    {
        var local = Label.Node.ToLocal(Host.Input.Pointer);
        return editor.Text == "" ? 0 : first + Label.IndexAt(new(local.X, local.Y));
    }
}
