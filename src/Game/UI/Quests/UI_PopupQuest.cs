/*
 * Supplies TaskPopup with its data: tab 0 is the daily list, any other tab the epic one. The base
 * class draws the rows and passes a tapped button's index to RequestReward. Answers return through
 * the model's events, which mark the list for redrawing, open the reward popup or toast an error.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The quests of the day, and those of a lifetime.</summary>
public sealed class UI_PopupQuest : TaskPopup
{
    // Bound by name from the layout.
    public UILabel? descText;

    static K75QuestModel Model => Models.mlQuest;

    protected override int Count(int tab) => ListOf(tab).Count;
    protected override bool HasReward(int tab) => tab == 0 ? Model.IsNewDailyQuest() : Model.IsNewEpicQuest();
    protected override void ShowRow(QuestView row, int tab, int index) => row.SetData(ListOf(tab)[index]);
    protected override void RequestReward(int tableIndex) => Model.RequestQuestReward(tableIndex);
    protected override void OnTab(int tab) => descText.SetText(tab == 0 ? K75Text.Get("212003", Midnight) : K75Text.Get("212004"));

    /// <summary>The server's, by the player's clock.</summary>
    static string Midnight => Models.mlEvent.HourHere(0) is not "00:00" and var hour ? hour : K75Text.Get("quest.midnight");

    /// <summary>
    /// The handlers are added before the list is requested, so an answer cannot come before there
    /// is somebody to hear it.
    /// </summary>
    protected override void OnEnableUI()
    {
        Events.Add(Model.onQuestAchievement, (_, _) => OnUpdate());
        Events.Add(Model.onRewardQuest, OnRewardQuest);
        Events.Add(Model.onError, (_, reason) => PacketResults.Toast(reason));
        base.OnEnableUI();
        Model.RequestQuestList(QuestKindType.NONE);
    }

    void OnRewardQuest(Quest quest)
    {
        // This sound stands in for the popup's own, which is muted on the next line; otherwise
        // both could play.
        GeneralUtils.PlayButtonClickSound_Type2(2);
        OnReward(isMuteOpenSound: true)?.SetData(quest.quest, isLevelupEvent: false);
    }

    static List<Quest> ListOf(int tab) => tab == 0 ? Model.DailyQuests : Model.EpicQuests;
}
