namespace Hourgate.Engine;

public enum AdvertResult { Failed, Skipped, Finished }

/// <summary>Films that a player may watch for a reward.</summary>
public interface IAdverts
{
    bool IsReady(string place);

    /// <summary>Answers when the film is over, or at once where there is none.</summary>
    void Show(string place, Action<AdvertResult> done);
}

/// <summary>Has no films, so every player gets the reward without.</summary>
public sealed class GrantedAdverts(Host host) : IAdverts
{
    public bool IsReady(string place) => true;
    public void Show(string place, Action<AdvertResult> done) => host.Post(() => done(AdvertResult.Finished));
}
