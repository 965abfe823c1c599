namespace Hourgate.Engine;

/// <summary>The pointer and the keyboard, fed by the window or by a test, told to widgets once a frame.</summary>
public sealed class Input(Host host)
{
    internal void Frame() => _ = host;
}
