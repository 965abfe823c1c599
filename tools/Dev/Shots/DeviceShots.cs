/*
 * Opens the lobby and then switches the screen saver to deep mode.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class DeviceShots
{
    [Shot("screen-saver", After = 126)]
    static void Saver(Host host)
    {
        LobbyShots.Lobby(host);
        ScreenSaver.Instant.SetSaveMode(eSaveMode.Deep);
    }
}
