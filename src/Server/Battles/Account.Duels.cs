using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    /// <summary>What the last week with duels has come to, and the one before it.</summary>
    public DuelWeek Duels { get; set; } = new();
    public DuelWeek LastDuels { get; set; } = new();

    /// <summary>The last week whose reward for duels the player has had.</summary>
    public long DuelsRewardedWeek { get; set; }

    /// <summary>Whom he fights; none between two duels.</summary>
    public Rival? Rival { get; set; }

    /// <summary>How strong the next one is, as a part of the player himself: more after a victory, less after a defeat.</summary>
    public double RivalStrength { get; set; } = 0.8;

    public DuelWeek DuelsIn(long week) => Duels.Week == week ? Duels : LastDuels.Week == week ? LastDuels : new() { Week = week };

    public void AddDuel(bool isWin, long week)
    {
        if (Duels.Week != week) (LastDuels, Duels) = (Duels, new() { Week = week });
        Duels.Fought++;
        if (isWin) Duels.Won++;
        Duels.Streak = isWin ? Duels.Streak + 1 : 0;
        // Whoever plays as he did wins five of eight, whatever his equipment adds that an opponent's doesn't.
        RivalStrength = Math.Max(0.2, RivalStrength * (isWin ? 1.1 : 0.85));
    }
}

/// <summary>A week of duels.</summary>
public sealed class DuelWeek
{
    public long Week { get; set; }
    public int Fought { get; set; }
    public int Won { get; set; }

    /// <summary>Victories since the last defeat.</summary>
    public int Streak { get; set; }

    /// <summary>The rows of the rewards for a number of duels that the player has had.</summary>
    public List<int> Rewarded { get; set; } = [];

    internal long Score => new DuelRecord((uint)Won, (uint)Fought).Score;
}

/// <summary>An opponent, as he comes to a duel.</summary>
public sealed class Rival
{
    public long UserId { get; set; }
    public int HeroLevel { get; set; }
    public List<int> Rows { get; set; } = [];
    public List<int> Upgrades { get; set; } = [];
    public List<int> Promotions { get; set; } = [];
    public List<List<int>> Runes { get; set; } = [];
}
