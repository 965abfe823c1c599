using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Lets the bar on its node move to another value, a step each frame: the nearer it comes, the smaller they are.</summary>
public sealed class AnimSlideBar : Component
{
    int target;

    public int currValue { get; set; }
    public int maxValue { get; set; } = 100;

    /// <summary>The part of the way that a step takes from afar.</summary>
    public float Haste { get; set; } = 0.1f;

    /// <summary>Answers whether it is there already.</summary>
    public bool SetTarget(int value) => (target = value) == currValue;

    /// <summary>Shows the present value.</summary>
    public void instantChange() => Node.Get<UIProgressBar>().SetValue(currValue, maxValue);

    protected override void OnCreated()
    {
        target = currValue;
        instantChange();
    }

    protected override void OnFrame()
    {
        var way = target - currValue;
        if (way == 0) return;
        var part = way > 0 ? (float)currValue / target : 1 - (float)target / currValue;
        currValue += (int)(part * way * Haste) + Math.Sign(way);
        // Emptied, it keeps a last bit, so that there is something to see.
        if (way < 0) target = Math.Max(1, target);
        currValue = way > 0 ? Math.Min(currValue, target) : Math.Max(currValue, target);
        instantChange();
    }
}
