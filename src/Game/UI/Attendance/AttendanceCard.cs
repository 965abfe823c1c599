using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A day of a calendar: its gift, and whether the player has had it.</summary>
public sealed class AttendanceCard : UIViewBase
{
    const float StampSeconds = 0.5f, Faint = 0.55f;

    // Bound by name from the layout.
    public UILabel? Date, Name;
    public UIWidget? Gift;
    public Node? Today, Taken;

    /// <param name="isNumber">There is room only for the number of the day.</param>
    public void Set_Data(BS_BASE_ATTENDANCE day, bool isToday, bool isNumber = false)
    {
        Date.SetText(isNumber ? $"{day.AttendanceData}" : K75Text.Get("190005", day.AttendanceData));
        Name.SetText(K75Text.Get(day.LocalIndex));
        Gift?.Node.Find<UISprite>("Icon").SetSprite(day.Icon);
        Gift?.Node.Find<UILabel>("Plate/Count").SetText($"{day.Amount:n0}");
        Gift?.Node.Find("Plate").Show(day.Amount > 1);
        Today.Show(isToday);
    }

    /// <summary>Stamps the day as taken, after so many seconds. One that bears the stamp already keeps it; answers whether it is new.</summary>
    public bool Stamp(bool isTaken, float delay)
    {
        Gift.SetAlpha(isTaken ? Faint : 1);
        if (Taken == null || Taken.ActiveSelf == isTaken) return false;
        Taken.SetActive(isTaken);
        if (!isTaken) return false;
        TweenAlpha.Start(Taken, StampSeconds, 0, 1).Delay = delay;
        TweenScale.Start(Taken, StampSeconds, new Vec3(2, 2, 1), Vec3.One, Curve.Back).Delay = delay;
        return true;
    }
}
