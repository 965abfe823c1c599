using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What a week pays to a band of a ranking. It stands on the layout piece "band".</summary>
public sealed class BandView : UIViewBase
{
    // Bound by name from the layout piece.
    public UISprite? Medal;
    public UILabel? Rank;
    public RewardView[] Rewards = [];

    /// <param name="index">Among the bands: each of the first three is one place.</param>
    public void SetData(int index, int start, int end, params ReadOnlySpan<(CurrencyType Type, double Amount)> rewards)
    {
        RankingView.ShowPlace(Medal, Rank, index < 3 ? index + 1 : int.MaxValue, BandText(start, end));
        for (var i = 0; i < Rewards.Length; i++) Rewards[i].SetData(MailType.MSGTYPE_PROPERTY, (int)rewards[i].Type, rewards[i].Amount);
    }

    /// <summary>"No. 1", "No. 4 to 10" or "Top 30%".</summary>
    public static string BandText(int start, int end) =>
        end < 0 ? K75Text.Get("214211", -end) : end == 0 || end == start ? K75Text.Get("214213", start) : K75Text.Get("214212", start, end);
}
