using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a week pays to a band of a ranking. It stands on the layout piece "band".</summary>
public sealed class BandView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Medal;
    public UILabel? Rank;
    public RewardView[] Rewards = [];

    public void SetData(int start, int end, params ReadOnlySpan<(CurrencyType Type, double Amount)> rewards)
    {
        ShowPlaces(Medal, Rank, start, end);
        for (var i = 0; i < Rewards.Length; i++) Rewards[i].SetData(MailType.MSGTYPE_PROPERTY, (int)rewards[i].Type, rewards[i].Amount, isWrittenOut: true);
    }

    /// <summary>Medals are for single places: a band of several that begins with the first has none.</summary>
    public static void ShowPlaces(UISprite? medal, UILabel? label, int start, int end) =>
        RankingView.ShowPlace(medal, label, IsOne(start, end) ? start : int.MaxValue, BandText(start, end));

    /// <summary>"No. 1", "No. 4 to 10" or "Top 30%".</summary>
    public static string BandText(int start, int end) =>
        end < 0 ? K75Text.Get("214211", -end) : IsOne(start, end) ? K75Text.Get("214213", start) : K75Text.Get("214212", start, end);

    static bool IsOne(int start, int end) => start > 0 && (end == 0 || end == start);
}
