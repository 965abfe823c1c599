using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The full texts that players agree to, one behind each tab.</summary>
public sealed class TermsDetail : Component
{
    static readonly string[] files = ["Term", "Private", "Push"];

    // Bound by name from the layout.
    public UIToggleController? TabButton;
    public UIScrollView? scrollView;
    public UILabel? Text;

    public void Open(int index)
    {
        Node.SetActive(true);
        TabButton!.Reset(index);
    }

    /// <summary>In the player's language if they have been written in it.</summary>
    public static string? Read(Assets assets, int index, string language) =>
        assets.LoadText($"Terms/{language}_{files[index]}.txt") ?? assets.LoadText($"Terms/English_{files[index]}.txt");

    protected override void OnCreated() => TabButton!.Changed.Add(index =>
    {
        Text.SetText(Read(Host.Assets, index, PlayerSetting.Instant.SystemLanguage));
        scrollView!.ResetPosition(); // also when it is the text of the last time
    });
}
