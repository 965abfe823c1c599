using Hourgate.Engine;

namespace Hourgate.Tests;

/// <summary>Films that end as a test wants, a frame after they begin.</summary>
sealed class Films(Host host) : IAdverts
{
    public AdvertResult Result { get; init; } = AdvertResult.Finished;

    /// <summary>What happens while one runs.</summary>
    public Action? Meanwhile { get; set; }

    /// <summary>How many have begun.</summary>
    public int Shown { get; private set; }

    public bool IsReady(string place) => true;

    public void Show(string place, Action<AdvertResult> done)
    {
        Shown++;
        host.Post(() =>
        {
            Meanwhile?.Invoke();
            done(Result);
        });
    }
}
