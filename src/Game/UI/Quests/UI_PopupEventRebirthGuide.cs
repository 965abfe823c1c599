using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Says what the days are good for on which rebirths bring more.</summary>
public sealed class UI_PopupEventRebirthGuide : UI_PopupBase
{
    // Bound by name from the layout.
    public UILabel? mDate_Label, mGuide_Label;

    protected override void OnEnableUI()
    {
        var days = Models.mlEvent.GetEventData(EventType.REBIRTH, 0) ?? new();
        mDate_Label.Show(days.isStart);
        // Nobody needs to hear that his own clock counts.
        mDate_Label.SetText(K75Text.Get(PlayerSetting.Instant.Server.IsOwn ? "event.days" : "218001", GeneralUtils.GetDateToString(days.beginDate), GeneralUtils.GetDateToString(days.endDate)));
        mGuide_Label.SetText(K75Text.Get("218002", days.param2, days.param3));
    }
}
