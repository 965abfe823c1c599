using Hourgate.Game;

namespace Hourgate.Server;

public sealed partial class Account
{
    public Season<DuelWeek> DuelSeason { get; set; } = new();

    /// <summary>Whom he fights; none between two duels.</summary>
    public Rival? Rival { get; set; }

    /// <summary>How strong the next one is, as a part of the player himself: more after a victory, less after a defeat.</summary>
    public double RivalStrength { get; set; } = 0.8;

    public void AddDuel(bool isWin, long now)
    {
        var duels = DuelSeason.Current(now);
        duels.Fought++;
        if (isWin) duels.Won++;
        duels.Streak = isWin ? duels.Streak + 1 : 0;
        // Whoever plays as he did wins five of eight, whatever his equipment adds that an opponent's doesn't.
        RivalStrength = Math.Max(0.2, RivalStrength * (isWin ? 1.1 : 0.85));
    }
}

/// <summary>A week of duels.</summary>
public sealed class DuelWeek : RankedWeek
{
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
