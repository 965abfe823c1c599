using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>How many tickets the player has for a kind of dungeons, and when the next one comes.</summary>
public sealed class DungeonTicketView : Component
{
    DungeonTimer? timer;
    (int Count, int Seconds) shown = (-1, -1);

    // Bound by name from the layout.
    public UILabel? Time;
    public Node? Count; // a capsule

    public void SetData(DungeonTimer timer)
    {
        this.timer = timer;
        Count?.Find<UISprite>("Icon").SetSprite(K75CommonUtil.GetCurrencyIconName(timer.Ticket, isLarge: false));
        shown = (-1, -1);
    }

    protected override void OnLateFrame()
    {
        if (timer == null || (timer.RemainEntryCount, (int)timer.RemainEntryRefreshTime) is var now && now == shown) return;
        shown = now;
        Count?.Find<UILabel>("Value").SetText($"{now.Item1}/{timer.MaxCount}");
        Time.SetText(GeneralUtils.ParseTimeEvent(now.Item2));
        Time.Show(now.Item2 > 0 && now.Item1 < timer.MaxCount);
    }
}
