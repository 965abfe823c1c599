using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Something in a list that has levels, with a button that raises it.</summary>
public abstract class LevelRow : UIViewBase
{
    const int LevelsPerGrade = 25, HighestGrade = 6;

    // Bound by name from the layout.
    public UICharIconBGController? Frame;
    public UISprite? Icon;
    public UILabel? Title, Level;
    public UIProgressBar? Growth;
    public UIButtonLayoutController? Buy;
    public UIEffectPlayer? Gain;

    object? shown;

    protected void Show(object what, string icon, string name, int level, BigDecimal price, bool isForSale)
    {
        // The burst belongs to what was raised, not to the row that scrolls on.
        if (what != shown) Gain?.DisableEffect();
        shown = what;
        Frame?.SetImage(Math.Min(1 + level / LevelsPerGrade, HighestGrade));
        Icon.SetSprite(icon);
        Title.SetText(name);
        Level.SetText(K75Text.Get("showroom.level", level));
        Growth.SetValue(level % LevelsPerGrade, LevelsPerGrade);
        Buy?.SetPrice(K75CommonUtil.GetUIDisplay1000Mark(price, DamagePointType.Point1, true), isForSale);
    }
}
