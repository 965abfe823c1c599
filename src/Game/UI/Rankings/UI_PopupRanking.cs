/*
 * Draws two rankings in one list, with the player's own place beside them. The toggle decides
 * which RankingList a redraw reads. Opening or coming back from the background requests both, and
 * an Updated event brings the redraw.
 */
namespace Hourgate.Game;

/// <summary>Who has the best knights, and who has come furthest; and where the player stands.</summary>
public sealed class UI_PopupRanking : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggleController? Kinds;
    public UIWrapContentController? Players;
    public RankingView? Own;

    static K75RankingModel Model => Models.mlRanking;

    RankingView.Type Kind => (RankingView.Type)(Kinds?.Selected ?? 0);
    RankingList List => Kind == RankingView.Type.Knight ? Model.Knights : Model.Stages;

    protected override void OnStartUI()
    {
        Players?.SetOnItemUpdate<RankingView>((row, index) => row.SetData(List.Best[index], Kind));
        if (Kinds != null) Events.Add(Kinds.Changed, _ => Show());
    }

    protected override void OnEnableUI()
    {
        // An answer for the ranking out of sight draws nothing; Show reads it once its toggle is
        // chosen.
        foreach (var list in (RankingList[])[Model.Knights, Model.Stages]) Events.Add(list.Updated, () => { if (list == List) Show(); });
        Events.Add(ReferenceManager.Instant.ReturnFromBackground, Ask);
        Ask();
        Kinds?.Set(0, report: false);
        Show();
    }

    static void Ask()
    {
        Model.RequestKnightRankingList();
        Model.RequestStageRankingList();
    }

    void Show()
    {
        // Without an own entry the list counts as not yet loaded, even if Best has rows.
        if (List.Own == null) Players?.ShowLoading(); else Players?.Reset(List.Best.Count);
        Own?.SetData(List.Own, Kind);
    }
}
