using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A value before and after. It stands on the layout piece "change".</summary>
public sealed class ChangeView : UIViewBase
{
    // Bound by name from the layout piece.
    public UILabel? Label, From, To;
    public UISprite? Arrow;

    public void SetData(string value) => SetData(value, value);

    /// <summary>What stays as it is stands there once.</summary>
    public void SetData(string from, string to)
    {
        From.SetText(from);
        To.SetText(to);
        From.Show(from != to);
        Arrow.Show(from != to);
    }
}
