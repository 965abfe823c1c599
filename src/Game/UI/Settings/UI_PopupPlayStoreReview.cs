using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Asks a player who has come far to say so where others look for games.</summary>
public sealed class UI_PopupPlayStoreReview : UI_PopupBase
{
    // Bound by name from the layout.
    public UIButton? Review;

    protected override void OnEnableUI()
    {
        Review.SetEnabled(true);
        Events.Add(NetworkEvent.Instance.On<rs_review_result>(), ReviewResult);
        Events.Add(NetworkSession.Instant.EventDisconnected, () => Review.SetEnabled(true));
    }

    void HandleOnClickReviewBtn()
    {
        Review.SetEnabled(false);
        NetworkSession.Instant.On_rq_review_result();
    }

    /// <summary>Whatever the answer, he isn't asked again.</summary>
    void ReviewResult(rs_review_result answer)
    {
        if (answer.result == 0) Host.OpenPage(PlayerSetting.Instant.MarketUrl);
        K75ModelManager.Instant.mlAccount.SetReviewState(true);
        Close();
    }
}
