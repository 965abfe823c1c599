/*
 * Shows how many timed chests remain and the time that Chests reports, and opens one on a tap. It
 * listens to Chests only while enabled, so it draws the count afresh each time it is enabled.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The chest that the clock hands out keys for.</summary>
public sealed class ChestTimeBox : Component
{
    readonly Subscriptions events = new();

    // Bound by name from the layout.
    public UILabel? timeBoxRemainCountLabel, timeBoxRemainTimeLabel;
    public UIProgressBar? timeBoxProgress;
    public Node? chestBoxEffectObj;

    int shownTime = -1;

    protected override void OnEnabled()
    {
        events.Add(Chests.RefreshTimeBoxInfo, SetTimeBoxInfo);
        events.Add(Chests.RefreshTimeBoxTime, SetTimeBoxTimeLabel);
        SetTimeBoxInfo();
    }

    protected override void OnDisabled() => events.RemoveAll();

    void SetTimeBoxInfo()
    {
        var (count, most) = (Chests.ChestRemainCount, K75ChestModel.TotalCount);
        timeBoxRemainCountLabel.SetText($"{count}/{most}");
        timeBoxProgress.SetValue(count, most);
        chestBoxEffectObj.Show(count > 0);
    }

    // Told every frame.
    void SetTimeBoxTimeLabel(int seconds)
    {
        if (seconds == shownTime) return;
        shownTime = seconds;
        // Whole days drop out: 90000 seconds show as 3600, and a negative time shows as 0.
        timeBoxRemainTimeLabel.SetText(GeneralUtils.ParseTimeHMS(Math.Max(0, seconds) % 86400));
    }

    void HandleOnClickChestTimeBox()
    {
        // Takes the first chest of the list; if the list is empty, the tap does nothing.
        if (K75ChestModel.GetChestList(CurrencyType.PT_CHEST_KEY_TIME) is [var chest, ..]) Chests.On_rq_chest_open(chest);
    }
}
