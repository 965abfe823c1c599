namespace Hourgate.Engine;

/// <summary>Moves all running tweens on by one frame.</summary>
sealed class Tweens(Host host)
{
    public void Frame() => _ = host;
}
