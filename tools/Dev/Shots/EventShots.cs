using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class EventShots
{
    /// <summary>A weekend on which a newcomer has bought the package: all that there can be.</summary>
    [Shot("lobby-events")]
    static void All(Host host)
    {
        LobbyShots.Lobby(host);
        K75TableUtil.Instant.dicShopPurchaseData[Products.WildWeekend] = new() { buycount = 1, remainexpiretime = 90_000 };
        Models.mlEvent.OnResponseEventData(SampleParty.Events(EventType.LEVEL, EventType.REBIRTH));
        Models.mlQuest.OnResponseQuestList(SampleParty.LevelQuest(QuestStatus.Reward));
        Models.mlStory.Set_Receive_WelcomeStoryGuide(false);
        host.Run(6);
        host.SceneRoot.GetBelow<EventButtons>()!.showEventBtn!.Click();
        host.Run(0.5f);
    }
}
