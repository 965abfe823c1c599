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

    protected override void OnCreated() => TabButton!.Changed.Add(index =>
    {
        Text.SetText(Read(index, PlayerSetting.Instant.SystemLanguage) ?? Read(index, "English"));
        scrollView!.ResetPosition(); // also when it is the text of the last time
    });

    string? Read(int index, string language) => Host.Assets.LoadText($"Terms/{language}_{files[index]}.txt");
}
