using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Counts on a label, in whole steps, from one number to another, and tells when it is done.</summary>
public sealed class LableCounter : Component
{
    enum LableCountProcess { Idle, Count, Result }

    LableCountProcess process;
    int currValue, increaseValue;
    float playTime = 1, endDelayTime = 0.5f, countTime;
    bool delayOn;

    /// <summary>Shows the number; the label of the same node unless a layout names another.</summary>
    public UILabel? targetLable;

    /// <summary>The last number stands there, and has been waited for.</summary>
    public Handlers EndLableCountEvent { get; } = new();

    /// <param name="endtime">Seconds to wait at the end, if told so; otherwise those of the last time.</param>
    public void SetCount(int increase, int curr = 0, float time = 1, float? endtime = null, bool isdelay = false)
    {
        (currValue, increaseValue, playTime, endDelayTime, delayOn) = (curr, increase, time, endtime ?? endDelayTime, isdelay);
        StartCount();
    }

    /// <summary>Counts the same once more.</summary>
    public void StartCount() => (process, countTime) = (LableCountProcess.Count, 0);

    protected override void OnCreated() => targetLable ??= Node.Get<UILabel>();

    protected override void OnFrame()
    {
        if (process == LableCountProcess.Idle) return;
        var isCounting = process == LableCountProcess.Count;
        if (countTime < (isCounting ? playTime : endDelayTime))
        {
            if (isCounting) targetLable.SetNumber(currValue + (int)(countTime / playTime * increaseValue));
            countTime += Host.Clock.Delta;
            return;
        }
        countTime = 0;
        if (isCounting) targetLable.SetNumber(currValue + increaseValue);
        process = isCounting && delayOn ? LableCountProcess.Result : LableCountProcess.Idle;
        if (process == LableCountProcess.Idle) EndLableCountEvent.Call(this);
    }
}
