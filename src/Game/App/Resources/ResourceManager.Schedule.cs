namespace Hourgate.Game;

// Builds queued screens beside the running game, with rests that grow while the player is busy.
public sealed partial class ResourceManager
{
    const float DefaultWaitTime = 0.02f;

    float scheduleTimer, waitTime = DefaultWaitTime, busyTime = float.PositiveInfinity;

    /// <summary>Builds the next screen if its time has come.</summary>
    public void ScheduleLoader(float fElapsed)
    {
        busyTime -= fElapsed;
        if (busyTime <= 0) UnRegisterScheduleWaitTime();
        else if ((scheduleTimer += fElapsed) < waitTime) return;
        scheduleTimer = 0;
        BuildNext();
    }

    /// <summary>Rests longer from now on, or with <paramref name="autoDestroy"/> just once.</summary>
    public void RegisterScheduleWaitTime(WaitTimeType type, bool autoDestroy)
    {
        waitTime = type is WaitTimeType.ButtonClick or WaitTimeType.UIShowHide ? 0.1f : 0.3f;
        busyTime = autoDestroy ? waitTime : float.PositiveInfinity;
    }

    public void UnRegisterScheduleWaitTime() => (waitTime, busyTime) = (DefaultWaitTime, float.PositiveInfinity);
}

public enum WaitTimeType { ButtonClick, UIShowHide }
