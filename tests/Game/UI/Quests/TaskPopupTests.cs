/*
 * Drives the quest popup against quest lists handed straight to the quest model, with no server
 * involved. The constructor fills a party and opens the lobby, since the popup is opened over a
 * running lobby. Each test first feeds a response to Models.mlQuest, then calls Open, finds a
 * QuestView by quest index and turns it into text with Show. The last test sends a further update
 * while the popup stays open.
 */
using Hourgate.Game;
using Xunit;

namespace Hourgate.Tests.Game;

/// <summary>Quests as a player sees them, without a server.</summary>
public sealed class TaskPopupTests : GameTest
{
    public TaskPopupTests()
    {
        SampleParty.Fill(stage: 12, level: 12);
        SampleParty.OpenLobby(host);
    }

    static IEnumerable<QuestData_Info> Daily => CQuestData_Manager.Instance.GetInfoList().Where(row => row.QuestType is QuestKindType.DAILY or QuestKindType.TIME);

    UI_PopupQuest Open()
    {
        var popup = Popups.RequestOpenPopUpUI<UI_PopupQuest>(UI_TYPE.UI_QUEST_POPUP)!;
        host.Run(0.5f);
        return popup;
    }

    /// <summary>What stands at the right of a row, and how much of its bar is full.</summary>
    static string Show(QuestView row)
    {
        // Pairs a word with each node that may stand there and keeps the active ones. Two shown at
        // once would be joined with "+", so an overlap fails the comparison too.
        var shown = new[] { ("collect", row.openBtn!.Node), ("done", row.completeBox!), (row.progressDesc!.Text.Replace('\n', ' '), row.progressBox!) }.Where(one => one.Item2.IsActive);
        return $"{string.Join("+", shown.Select(one => one.Item1))} {row.progress!.Value * 100:n0}%";
    }

    /// <summary>
    /// The bar follows the count while a quest runs: 12 of 30 gives 40%. From Reward on the status
    /// decides, so the same 12 gives 100%.
    /// </summary>
    [Theory]
    [InlineData(QuestStatus.Ready, 0, "0 of 30 0%")]
    [InlineData(QuestStatus.Progress, 12, "12 of 30 40%")]
    [InlineData(QuestStatus.Reward, 12, "collect 100%")] // the server knows better
    [InlineData(QuestStatus.Completed, 0, "done 100%")]
    public void ARowShowsHowFarItsQuestIs(QuestStatus status, int count, string shown)
    {
        var quest = Daily.First(row => row.QuestContents == QuestContentsType.STAGE_WIN);
        Models.mlQuest.OnResponseQuestList(new() { questtype = -1, tableindexs = [quest.Index], completedcounts = [count], queststatuss = [(sbyte)status] });
        var popup = Open();
        Assert.Equal(shown, Show(popup.List!.FindView<QuestView>(quest.Index)!));
    }

    [Fact]
    public void TheListKeepsItsPlaceWhileTheBattleGoesOn()
    {
        var rows = Daily.ToList();
        Models.mlQuest.OnResponseQuestList(new() { questtype = -1, tableindexs = rows.ConvertAll(row => row.Index), completedcounts = rows.ConvertAll(_ => 0), queststatuss = rows.ConvertAll(_ => (sbyte)1) });
        var popup = Open();
        popup.List!.ResetPositionImmediaely(3);
        // The offset is read after the jump and must not be the default, or an unmoved list would
        // pass the final check.
        var (place, last) = (popup.List.View!.Offset, rows[^1]);
        Assert.False(place == default);
        Models.mlQuest.OnResponseQuestUpdate(new() { tableindexs = [last.Index], completedcounts = [4] });
        host.Run(0.5f);
        Assert.Equal((place, "4 of 10 40%"), (popup.List.View.Offset, Show(popup.List.FindView<QuestView>(last.Index)!)));
    }
}
