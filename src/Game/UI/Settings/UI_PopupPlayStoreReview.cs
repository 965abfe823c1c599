using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Asks a player who has come far whether he knows others, and shows from where they get the game.</summary>
public sealed class UI_PopupPlayStoreReview : UI_PopupBase
{
    // Bound by name from the layout.
    public UIButton? Review;

    protected override void OnEnableUI()
    {
        Events.Busy<rq_review_result>(Review);
        Events.Add(NetworkEvent.Instance.On<rs_review_result>(), ReviewResult);
    }

    void HandleOnClickReviewBtn() => Session.On_rq_review_result();

    void ReviewResult(rs_review_result answer)
    {
        if (answer.result == 0) ServerPages.Open("download");
        Close();
    }
}
