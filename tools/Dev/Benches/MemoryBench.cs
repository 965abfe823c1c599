using Hourgate.Game;

namespace Hourgate.Dev;

static class MemoryBench
{
    /// <summary>Games of this kind are left running for days. The player looks around, too: each minute at other rooms.</summary>
    [Bench("memory")]
    static IEnumerable<Reading> Measure()
    {
        using var host = Scenes.Load();
        SampleParty.Fill(stage: 27, level: 27);
        SampleParty.OpenLobby(host);
        // Whatever opens once is kept ready for the next time, so all have been open before the first reading.
        for (var i = 0; i < rooms.Length; i++) Minute(i);
        var first = GC.GetTotalMemory(forceFullCollection: true);
        for (var i = 0; i < 60; i++) Minute(i);
        yield return new("memory after an hour against the first minutes", (double)GC.GetTotalMemory(forceFullCollection: true) / first, "times", 1.1);

        void Minute(int number)
        {
            var room = rooms[number % rooms.Length];
            Popups.RequestOpenPopUpUI(room);
            host.Run(10);
            Popups.RequestClosePopUpUI(room);
            host.Run(50);
        }
    }

    static readonly UI_TYPE[] rooms = [UI_TYPE.UI_INVENTORY_POPUP, UI_TYPE.UI_LIBRARY_POPUP, UI_TYPE.UI_MAIL_BOX_POPUP, UI_TYPE.UI_QUEST_POPUP, UI_TYPE.UI_SETTING_POPUP];
}
