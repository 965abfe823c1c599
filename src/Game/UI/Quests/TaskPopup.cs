using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What there is to do, in two lists behind tabs. The player fetches the rewards one by one.</summary>
public abstract class TaskPopup : UI_PopupBase
{
    // Bound by name from the layout.
    public UIToggleController? Tabs;
    public UIWrapContentController? List;

    bool isOld;

    protected abstract int Count(int tab);
    protected abstract bool HasReward(int tab);
    protected abstract void ShowRow(QuestView row, int tab, int index);
    protected abstract void RequestReward(int tableIndex);
    protected virtual void OnTab(int tab) { }

    protected override void OnStartUI()
    {
        if (Tabs == null || List == null) return;
        List.SetOnItemUpdate<QuestView>((row, index) => ShowRow(row, Tabs.Selected, index));
        Events.Add(Tabs.Changed, tab =>
        {
            OnTab(tab);
            ShowList(isResetPosition: true);
        });
    }

    protected override void OnEnableUI() => Tabs?.Reset(0);

    /// <summary>A won stage moves several tasks on, each with an answer of its own; once a frame is enough to show it.</summary>
    protected override void OnLateFrame()
    {
        if (isOld) ShowList(isResetPosition: false);
    }

    protected void OnUpdate() => isOld = true;

    /// <summary>Shows what the player has been given.</summary>
    protected static UI_PopupObtainItem? OnReward(bool isMuteOpenSound = false) =>
        Popups.RequestOpenPopUpUI<UI_PopupObtainItem>(UI_TYPE.UI_OBTAIN_ITEM_POPUP, isMuteOpenSound: isMuteOpenSound);

    void ShowList(bool isResetPosition)
    {
        isOld = false;
        var tab = Tabs?.Selected ?? 0;
        if (Count(tab) == 0) List?.ShowLoading();
        else List?.Reset(Count(tab), isResetPosition);
        for (var i = 0; i < Tabs?.Toggles.Length; i++) Tabs.SetTabNotice(i, HasReward(i));
    }

    void OnClickRequestReward()
    {
        if (UIButton.Current is { } button) RequestReward((int)button.Id);
    }
}
