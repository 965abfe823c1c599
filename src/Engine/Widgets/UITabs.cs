namespace Hourgate.Engine;

/// <summary>Toggles of which one is on: those in <see cref="Toggles"/>, at first all below its node.</summary>
public class UITabs : Component
{
    UIToggle?[]? toggles;

    /// <summary>The tabs in order; gaps are allowed.</summary>
    public UIToggle?[] Toggles
    {
        get
        {
            if (toggles == null) Toggles = [.. Node.GetAllBelow<UIToggle>(hidden: true)];
            return toggles!;
        }
        set
        {
            toggles = value;
            foreach (var toggle in toggles)
                if (toggle != null) toggle.Tabs = this;
        }
    }

    public int Selected { get; private set; }

    /// <summary>Asked before a tap chooses a tab, whether it may. Unset: all may.</summary>
    public Func<int, bool>? Allows { get; set; }

    /// <summary>The player has tapped a tab that may be chosen, also one that was already; tells its index.</summary>
    public Handlers<int> Tapped { get; } = new();

    /// <summary>Another tab was chosen, or the choice was reset; tells its index.</summary>
    public Handlers<int> Changed { get; } = new();

    /// <summary>Chooses a tab and reports it, also when it is the one chosen already. An index without a tab leaves none on.</summary>
    public void Reset(int index)
    {
        if (!TurnOn(index)) return;
        Selected = index;
        Changed.Call(this, index);
    }

    /// <summary>Chooses a tab and reports it if that is a change. An index without a tab leaves none on.</summary>
    public void Set(int index, bool report = true)
    {
        if (!TurnOn(index) || index == Selected) return;
        Selected = index;
        if (report) Changed.Call(this, index);
    }

    /// <summary>Does what a tap of the player does.</summary>
    public void Tap(int index)
    {
        if (Allows?.Invoke(index) == false) return;
        var before = Selected;
        Set(index);
        if (Selected != before) OnTapped();
        Tapped.Call(this, index);
    }

    /// <summary>The player has chosen another tab.</summary>
    protected virtual void OnTapped() { }

    internal void Click(UIToggle toggle) => Tap(Array.IndexOf(Toggles, toggle));

    // Once only: when a screen lights its tabs itself, showing it again must not light the first.
    protected override void OnCreated()
    {
        if (Selected < Toggles.Length) Toggles[Selected]?.SetSilently(true);
    }

    bool TurnOn(int index)
    {
        // The old one goes off first, so that no handler ever sees two on.
        for (var i = 0; i < Toggles.Length; i++)
            if (i != index && Toggles[i] is { } other) other.Value = false;
        if (index < 0 || index >= Toggles.Length || Toggles[index] is not { } chosen) return false;
        chosen.Value = true;
        return true;
    }
}
