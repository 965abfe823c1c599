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
        var ahead = Models.mlEvent.ServerAhead;
        mDate_Label.SetText(K75Text.Get("218001", GeneralUtils.GetDateToString(days.beginDate - ahead), GeneralUtils.GetDateToString(days.endDate - ahead)));
        mGuide_Label.SetText(K75Text.Get("218002", days.param2, days.param3));
    }
}
