namespace Hourgate.Game;

/// <summary>Tells screens to ask anew after an absence.</summary>
public sealed class K75ServerTimeSyncModel : K75Model
{
    public override void Initialize() => Session.ReConnectDel.Add(Tell);

    public override void OnApplicationPause(bool paused)
    {
        if (!paused) Tell();
    }

    void Tell() => ReferenceManager.Instant.ReturnFromBackground.Call(this);
}
