namespace Hourgate.Engine;

/// <summary>Moves all running tweens on by one frame, in the order in which they were started.</summary>
sealed class Tweens(Host host)
{
    readonly List<Tween> running = [];
    double realTime;

    public void Add(Tween tween)
    {
        if (tween.IsListed) return;
        tween.IsListed = true;
        running.Add(tween);
    }

    public void Frame()
    {
        var real = (float)(host.Clock.RealSeconds - realTime);
        realTime = host.Clock.RealSeconds;
        // What finish handlers start joins the list behind these and waits for the next frame.
        for (int i = 0, n = running.Count; i < n; i++)
            Advance(running[i], running[i].RealTime ? real : host.Clock.Delta);

        var kept = 0;
        for (var i = 0; i < running.Count; i++)
            if (running[i] is { IsPlaying: true, IsRunning: true } tween) running[kept++] = tween;
            else running[i].IsListed = false;
        running.RemoveRange(kept, running.Count - kept);
    }

    void Advance(Tween tween, float seconds)
    {
        try
        {
            tween.Advance(seconds);
        }
        catch (Exception e)
        {
            host.Log.Error($"{tween} failed", e);
            tween.Stop();
        }
    }
}
