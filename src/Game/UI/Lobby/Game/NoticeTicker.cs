using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Lets the news that the servers will close scroll past, three times.</summary>
public sealed class NoticeTicker : Listener
{
    const int Times = 3;
    const float Seconds = 15, Margin = 50;

    string message = "";
    int timesLeft;

    // Bound by name from the layout.
    public UIPanel? noticePanel;
    public UILabel? noticeLabel;

    protected override void OnCreated() => Events.Add(NetworkEvent.Instance.On<rs_messagebox>(), OnMessageBoxEvent);

    void OnMessageBoxEvent(rs_messagebox news)
    {
        if (news.type is not (1 or 2)) return;
        Journey.isMaintenanceMessage = true;
        var text = K75Text.Get(news.message == "" ? "410510" : news.message, GeneralUtils.GetLocalTimeToString(news.starttime), GeneralUtils.GetLocalTimeToString(news.endtime));
        message = text.ReplaceLineEndings(" ");
        // What is on its way is read to its end.
        var isScrolling = timesLeft > 0;
        timesLeft = Times;
        if (!isScrolling) Scroll();
    }

    void Scroll()
    {
        Node.Show(timesLeft > 0);
        if (timesLeft == 0 || noticeLabel == null || noticePanel?.Clip is not { } window) return;
        noticeLabel.SetText(message);
        TweenPosition.Start(noticeLabel.Node, Seconds, new(window.Right + Margin, 0, 0), new(window.Left - Margin - noticeLabel.TextSize.X, 0, 0)).Ended.Once(() =>
        {
            timesLeft--;
            Scroll();
        });
    }
}
