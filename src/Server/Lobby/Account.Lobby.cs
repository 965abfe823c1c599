using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>Where the player stands on the road, as his client last said.</summary>
    public int Stage { get; set; } = 1;

    /// <summary>How far he has come in this life.</summary>
    public int BestStage { get; set; } = 1;

    public int HeroLevel { get; set; } = 1;

    /// <summary>The god who is with him, from 0.</summary>
    public int God { get; set; }

    /// <summary>Seconds left of double, triple and fivefold speed. They pass only in battle.</summary>
    public List<float> SpeedTimes { get; set; } = [];

    /// <summary>When the client last reported its gold: from then on the player was away.</summary>
    public long PlayedAt { get; set; }

    /// <summary>Up to when absences are paid.</summary>
    public long AwayPaidAt { get; set; }

    /// <summary>What the estates earn in one period, in stored form, as the client last reported.</summary>
    public double Production { get; set; }

    public double RebirthPoints { get; set; }

    /// <summary>Percent more medals for rebirths in a row.</summary>
    public int RepeatBonus { get; set; }

    // Of the last day and week with a rebirth.
    public long RebirthDay { get; set; }
    public int RebirthsThatDay { get; set; }
    public long RebirthWeek { get; set; }
    public double PointsThatWeek { get; set; }

    public int RebirthsOn(long day) => RebirthDay == day ? RebirthsThatDay : 0;
    public double PointsInWeek(long week) => RebirthWeek == week ? PointsThatWeek : 0;

    /// <summary>Takes a stage that the player has reached over. One that can't be is ignored.</summary>
    public void Reach(int stage)
    {
        if (stage < 1 || stage > K75PAM.Instant.MBMaxStageCount) return;
        // One key for every tenth stage that is won.
        var keys = (stage - 1) / 10 - (BestStage - 1) / 10;
        if (keys > 0) Gain(CurrencyType.PT_CHEST_KEY_STAGE, keys);
        (Stage, BestStage) = (stage, Math.Max(stage, BestStage));
    }
}
