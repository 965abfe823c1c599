using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A short text that fades in, stays a while and fades out. <see cref="PopupManager"/> makes it.</summary>
public sealed class GenericToast : Component
{
    const float FadeTime = 0.5f;

    // Bound by name from the layout.
    public UILabel? PopupText;

    public string GetText() => PopupText?.Text ?? "";

    public void Show(string text, float seconds, Action? faded)
    {
        PopupText.SetText(text);
        TweenAlpha.Start(Node, FadeTime, 0, 1);
        After(FadeTime + seconds, () => TweenAlpha.Start(Node, FadeTime, 0).Ended.Once(() =>
        {
            Node.Destroy();
            faded?.Invoke();
        }));
    }
}
