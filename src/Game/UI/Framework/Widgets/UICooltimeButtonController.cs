using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Keeps the button on its node off for a while, below a cover that goes away meanwhile.</summary>
public sealed class UICooltimeButtonController : Component
{
    // Bound by name from the layout.
    public UISprite? coolTimeSprite;

    float total, left;

    /// <summary>The cover grows instead, and stays: a charge, not a rest.</summary>
    public bool IsFilled { get; set; }

    public bool isCooltime { get; private set; }

    public void StartCoolTime(float seconds)
    {
        (total, left) = (seconds, seconds);
        SetLeft(seconds > 0 ? 1 : 0);
    }

    /// <summary>Shows how much is left, from 1 to 0, of a time that others keep, such as that of a battle.</summary>
    public void SetLeft(float part)
    {
        isCooltime = part > 0;
        Node.Get<UIButton>().SetEnabled(!isCooltime);
        coolTimeSprite.Show(isCooltime || IsFilled);
        if (coolTimeSprite.Exists()) coolTimeSprite.FillAmount = IsFilled ? 1 - part : part;
    }

    protected override void OnCreated() => coolTimeSprite.Show(IsFilled);

    protected override void OnFrame()
    {
        if (left <= 0) return;
        left = Math.Max(0, left - Host.Clock.Delta);
        SetLeft(left / total);
    }
}
