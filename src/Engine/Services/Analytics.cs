namespace Hourgate.Engine;

/// <summary>Tells the makers how far players get. Nobody waits for an answer.</summary>
public interface IAnalytics
{
    void Screen(string name);
    void Event(string name);

    /// <summary>Reports to the company that brought the player, by the token that it gave the event.</summary>
    void Attribute(string token);
    void Revenue(string token, double amount, string currency, string transaction);
}

/// <summary>Tells nobody.</summary>
public sealed class NoAnalytics : IAnalytics
{
    public void Screen(string name) { }
    public void Event(string name) { }
    public void Attribute(string token) { }
    public void Revenue(string token, double amount, string currency, string transaction) { }
}
