namespace Hourgate.Engine;

/// <summary>
/// A figure's shadow as a thing of its own, which can lie beneath everybody else's feet. It goes along with the figure's
/// leaps; its node stands where the figure's does.
/// </summary>
public sealed class FigureShadow : Drawable
{
    public Figure? Of { get; set; }

    public float Alpha { get; set; } = 1;

    protected internal override void Draw(DrawList list, in Look look)
    {
        if (Of is { Visible: true } figure) figure.DrawShadow(list, look with { Alpha = look.Alpha * Alpha });
    }
}
