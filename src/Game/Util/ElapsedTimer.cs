namespace Hourgate.Game;

/// <summary>A countdown that its owner moves on, so that it keeps the owner's time: a battle runs at its own speed.</summary>
public sealed class ElapsedTimer
{
    float currTime, callTime;

    /// <summary>Whether it is counting.</summary>
    public bool isActive { get; private set; }

    /// <summary>Whether the time has run out; true until something starts it again.</summary>
    public bool isFinish { get; private set; }

    public float GetCurrentTime() => currTime;

    /// <summary>The part of the time that has run, up to 1.</summary>
    public float Progress => callTime > 0 ? Math.Min(1, currTime / callTime) : 1;

    public void StartTimer(float seconds)
    {
        callTime = seconds;
        Reset();
    }

    /// <summary>Starts again with the same time.</summary>
    public void Reset() => (currTime, isActive, isFinish) = (0, true, false);

    public void Reset(float seconds) => StartTimer(seconds);

    /// <summary>Pauses the countdown, or goes on from where it stood.</summary>
    public void Active(bool active) => (isActive, isFinish) = (active, false);

    /// <summary>Changes the time to reach; what has been counted stays.</summary>
    public void SetCallTime(float seconds) => callTime = seconds;

    public void UpdateFrame(float elapsed)
    {
        if (!isActive || isFinish) return;
        currTime += elapsed;
        if (currTime < callTime) return;
        (currTime, isActive, isFinish) = (callTime, false, true);
    }
}
