using System.Globalization;
using Hourgate.Engine;
using static Hourgate.Game.K75GuildModel;

namespace Hourgate.Game;

/// <summary>Where a guild says what it is like and whom it takes: at its founding, and later. It stands on the layout piece "guild-terms".</summary>
public sealed class GuildTerms : UIViewBase
{
    const int HighestLimit = 65;

    /// <summary>Tells that there is a word among them that guilds can't use.</summary>
    internal const string Blocked = "금칙어가 포함되어있습니다";

    // Bound by name from the layout piece.
    public UITextField? Desc, Level;
    public UIToggleController? Joining; // in the order of GuildJoinType

    public string Description => Desc?.Text ?? "";
    public GuildJoinType JoinType => (GuildJoinType)(Joining?.Selected ?? 0);

    /// <summary>0 for what is no number.</summary>
    public int LevelLimit => int.TryParse(Level?.Text, CultureInfo.InvariantCulture, out var level) ? Math.Clamp(level, 0, HighestLimit) : 0;

    public void SetData(string description, int levelLimit, GuildJoinType joinType)
    {
        if (Desc != null) Desc.Text = description;
        if (Level != null) Level.Text = levelLimit == 0 ? "" : levelLimit.ToString(CultureInfo.InvariantCulture);
        Joining?.Set((int)joinType, report: false);
    }

    public static string JoinText(GuildJoinType joinType) => K75Text.Get(joinType == GuildJoinType.Free ? "160108" : "160109");

    /// <summary>Whether guilds may use the description. If not, the player is told so, and writes on.</summary>
    public bool IsAllowed()
    {
        if (!GeneralUtils.HasBlockWord(Description)) return true;
        Toast(Blocked);
        Desc?.Focus();
        return false;
    }

    protected override void OnCreated()
    {
        if (Desc != null) Desc.Next = Level;
        if (Level == null) return;
        Level.SubmitsOnLeave = true;
        Level.Submitted.Add(OnLevel);
    }

    /// <summary>Shows what will be sent.</summary>
    void OnLevel()
    {
        if (!int.TryParse(Level!.Text, CultureInfo.InvariantCulture, out var level) || level == LevelLimit) return;
        if (level > HighestLimit) Toast("160113", HighestLimit);
        Level.Text = LevelLimit.ToString(CultureInfo.InvariantCulture);
    }
}
