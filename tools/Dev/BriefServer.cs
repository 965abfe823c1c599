using Hourgate.Engine;
using Hourgate.Server;

namespace Hourgate.Dev;

/// <summary>A running server for one picture or measurement. It leaves nothing behind.</summary>
sealed class BriefServer : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("hourgate-").FullName;

    public BriefServer()
    {
        Server = new(Scenes.BuiltContent, folder, clock: new Clock(followsSystem: true));
        Server.Start();
    }

    public GameServer Server { get; }

    public void Dispose()
    {
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
