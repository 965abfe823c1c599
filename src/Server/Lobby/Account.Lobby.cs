using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>Where the player stands on the road, as his client last said.</summary>
    public int Stage { get; set; } = 1;

    /// <summary>The farthest that he has ever come.</summary>
    public int TopStage { get; set; } = 1;

    /// <summary>Where this life began, and how far he has come in it.</summary>
    public int FirstStage { get; set; } = 1;
    public int BestStage { get; set; } = 1;

    public int HeroLevel { get; set; } = 1;

    /// <summary>The god who is with him, from 0.</summary>
    public int God { get; set; }

    /// <summary>The last step taken of each part of the tutorial, by their rows.</summary>
    public Dictionary<int, int> TutorialSteps { get; set; } = [];

    /// <summary>Seconds left of double, triple and fivefold speed, as the client last said. They pass only in battle.</summary>
    public List<float> SpeedTimes { get; set; } = [];

    /// <summary>Seconds of triple speed that were sold, but which the client doesn't count yet.</summary>
    public float SoldSpeed { get; set; }

    /// <summary>Up to when the purse holds what the estates have earned: the client's last report, or the end of an absence that was paid.</summary>
    public Moment PlayedAt { get; set; }
    public Moment AwayPaidAt { get; set; }

    /// <summary>What the estates earn in one period, in stored form, as the client last reported, but for what a supporter pack adds.</summary>
    public double Production { get; set; }

    /// <summary>0 for a life that began before anybody wrote that down.</summary>
    public Moment LifeBeganAt { get; set; }

    public int Rebirths { get; set; }
    public double RebirthPoints { get; set; }

    /// <summary>Percent more medals for rebirths in a row.</summary>
    public int RepeatBonus { get; set; }

    /// <summary>Rebirth points by week, for which the ranking of guilds pays.</summary>
    public Season<PointsWeek> RebirthSeason { get; set; } = new();

    /// <summary>Lets a new life begin. Of the last one, which ends on a stage, the hero keeps his level, and all that isn't paid for in gold.</summary>
    /// <param name="points">What the guild and its week have of it.</param>
    public void BeReborn(int heroLevel, int stage, double points, GameServer server)
    {
        Rebirths++;
        RebirthPoints += points;
        DaysPlayed.Open(server.Today).Rebirths++;
        RebirthSeason.Current(server.Now).Points += points;
        (HeroLevel, LifeBeganAt) = (heroLevel, server.Now);
        KeptEstate = Estates.Keys.DefaultIfEmpty(0).Max() - K75PAM.Instant.RebirthPreserverGoldLevel;
        (Money[CurrencyType.PT_GOLD], Production) = (CostOfKeptEstates(), 0);
        Estates.Clear();
        ResetKnights();
        Stage = FirstStage = BestStage = K75Formula.RebirthStartStage(heroLevel, stage, Premium(Products.RebirthStage, server.Now));
    }

    /// <summary>All but the last estates come back. The client opens them, but if it dies before that, the player has their price.</summary>
    double CostOfKeptEstates() => CCityGoldStatus_Manager.Instance.GetInfoList().Where(row => row.Index <= KeptEstate).Sum(row => row.LvUpCost.ToDoubleNoScale());
}
