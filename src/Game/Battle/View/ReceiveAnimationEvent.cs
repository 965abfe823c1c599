using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Passes on what the animations of the figure on its node tell, and whatever else a layout sends it.</summary>
public sealed class ReceiveAnimationEvent : Component
{
    public readonly Handlers<string> OnEventMessage = new();

    public void ReceiveEvent(string message)
    {
        OnEventMessage.Call(this, message);
        LogFile.Write($"Message -> {message}");
    }

    protected override void OnCreated() => Node.Get<Figure>()?.KeyEvent.Add(ReceiveEvent);
}
