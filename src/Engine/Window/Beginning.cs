namespace Hourgate.Engine;

/// <summary>The host's first moments: a window takes as long to open as a game to load, so meanwhile another thread runs it.</summary>
sealed class Beginning : IDisposable
{
    readonly ManualResetEventSlim isOver = new();
    readonly Host host;
    readonly Task task;
    volatile bool isLoaded;

    /// <param name="begin">Loads the game and starts it.</param>
    public Beginning(Host host, Action begin)
    {
        this.host = host;
        task = Task.Run(() =>
        {
            host.Enter();
            begin();
            isLoaded = true;
            while (!isOver.Wait(TimeSpan.FromSeconds(host.Clock.FrameLength))) host.Guard(host.Frame, "the frame");
        });
    }

    /// <summary>Whether there is anything that the window could take over.</summary>
    public bool IsReady => isLoaded || task.IsCompleted;

    /// <summary>From now on the host is this thread's. Fails as loading has failed.</summary>
    public void End()
    {
        Dispose();
        task.GetAwaiter().GetResult();
        host.Enter();
    }

    public void Dispose()
    {
        isOver.Set();
        Task.WaitAny(task);
    }
}
