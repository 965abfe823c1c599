using Hourgate.Engine;

namespace Hourgate.Tests;

/// <summary>Remembers what the makers of the game would hear.</summary>
sealed class ListeningAnalytics : IAnalytics
{
    /// <summary>Screens and events, in their order.</summary>
    public readonly List<string> Told = [];
    public readonly List<string> Tokens = [];
    public readonly List<double> Revenues = [];

    public void Screen(string name) => Told.Add(name);
    public void Event(string name) => Told.Add(name);
    public void Attribute(string token) => Tokens.Add(token);
    public void Revenue(string token, double amount, string currency, string transaction) => Revenues.Add(amount);
}
