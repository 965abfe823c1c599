using Hourgate.Engine;

namespace Hourgate.Tests;

/// <summary>Tests of the game's own tables, which need nothing else of it.</summary>
public abstract class BuiltTables : IDisposable
{
    readonly Host host = new();

    protected BuiltTables() => host.Assets.Root = BuiltGame.Content;

    public void Dispose() => host.Dispose();
}
