namespace Hourgate.Engine;

/// <summary>
/// Shows one sprite after the other on its node: all whose names start with <see cref="Prefix"/>, in the order of
/// the numbers that follow.
/// </summary>
public sealed class FlipBook : Component
{
    string? prefix;
    string[] pages = [];
    float passed;

    public string? Prefix
    {
        get => prefix;
        set
        {
            if (prefix == value) return;
            prefix = value;
            // "step2" comes before "step10".
            pages = string.IsNullOrEmpty(value) ? [] : Host.Sprites.Names
                .Where(name => name.StartsWith(value, StringComparison.Ordinal))
                .OrderBy(name => name.Length).ThenBy(name => name, StringComparer.Ordinal).ToArray();
            if (pages.Length == 0 && !string.IsNullOrEmpty(value)) Host.Log.WarnOnce($"no sprites \"{value}…\"");
        }
    }

    public float FramesPerSecond { get; set; } = 20;
    public float Speed { get; set; } = 1;

    /// <summary>Starts again after the last page, which otherwise stays.</summary>
    public bool Loops { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>From the first page; showing the node does the same.</summary>
    public void Play()
    {
        (passed, IsPlaying) = (0, true);
        Turn(0);
    }

    protected override void OnEnabled() => Play();

    protected override void OnFrame()
    {
        if (!IsPlaying || pages.Length == 0) return;
        passed += Host.Clock.Delta * Speed * FramesPerSecond;
        var page = (int)(passed + 0.001f);
        IsPlaying = Loops || page < pages.Length;
        Turn(Loops ? page % pages.Length : Math.Min(page, pages.Length - 1));
    }

    void Turn(int page)
    {
        if (page < pages.Length && Node.Get<UISprite>() is { } sprite) sprite.SpriteName = pages[page];
    }
}
