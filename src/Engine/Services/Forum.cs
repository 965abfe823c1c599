namespace Hourgate.Engine;

/// <summary>The players' forum, whose account may serve for the game, too.</summary>
public interface IForum
{
    ISignIn Account { get; }

    /// <summary>Opens the forum over the game, at an article if one is named; false where there is no forum.</summary>
    bool Open(int article = 0);

    /// <summary>Opens the place where players write themselves.</summary>
    bool Write();

    /// <summary>Opens whatever else the forum has.</summary>
    bool OpenMore();
}

public sealed class NoForum(Host host) : IForum
{
    public ISignIn Account { get; } = new LocalSignIn(host, "forum");
    public bool Open(int article = 0) => false;
    public bool Write() => false;
    public bool OpenMore() => false;
}
