namespace Hourgate.Game;

/// <summary>A popup that only tells something: all of it stands in its layout.</summary>
public sealed class UI_PopupExplain : UI_PopupBase;
