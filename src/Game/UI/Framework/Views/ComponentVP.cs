using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A bar along the upper edge: where one is, the way back, and the purse.</summary>
public sealed class ComponentVP : Component
{
    // Bound by name from the layout.
    public Node? Top, MoneyCashTop, MoneyCoinTop;
    public TweenPosition? TopAnimation;
    public UIButton? ExitButton;
    public UILabel? TitleLabel, MoneyCashTopLabel, MoneyCoinTopLabel;

    /// <summary>The newest.</summary>
    public static ComponentVP? Instant => Host.Current.FindSingle<ComponentVP>();

    protected override void OnCreated() => Host.SetSingle(this);
}

/// <summary>Where the menus are.</summary>
public sealed class PopupMenu : Component
{
    /// <summary>The newest.</summary>
    public static PopupMenu? Instant => Host.Current.FindSingle<PopupMenu>();

    protected override void OnCreated() => Host.SetSingle(this);
}
