using Hourgate.Game;
using static Hourgate.Game.BannerReaction;

namespace Hourgate.Content;

/// <summary>What the list of events shows while it goes on. The pictures lie on the patch server.</summary>
sealed class BannerTable : Table<EventBanner_Info>
{
    protected override void Fill()
    {
        // A calendar for newcomers, more medals for each rebirth, Queen Ilara at the altar, a package, a mission that pays twice, and
        // the way to help.
        Banner(1, Calendar, "welcome-week");
        Banner(2, Hero, "rebirth-hour");
        Banner(3, Summons, "royal-visit", Keys.Knight(25));
        Banner(4, Packages, "moving-in", Products.MovingIn, filter: 1);
        foreach (var (place, mission) in Mission.All.Index()) Banner(5 + place, BannerReaction.Dungeon, "loud-echoes", mission.Number);
        Banner(9, Support, "write-to-us");
    }

    void Banner(int number, BannerReaction reaction, string picture, int advertised = 0, int filter = 0) => Add(new()
    {
        Index = number,
        Order = number,
        // The server decides when events run; these dates only matter for articles of the forum.
        StartDate = "2020.1.1_00:00:00",
        EndDate = "2099.12.31_23:59:59",
        ReactionType = (int)reaction,
        // The game looks for the event by the second of them.
        ReactionParam1 = advertised,
        ReactionParam2 = advertised,
        ReactionParam3 = filter,
        URL = $"banners/{picture}.png",
    });
}
