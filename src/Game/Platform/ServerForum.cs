using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The forum of the server that the player plays on: one of its pages, with an article for each number.</summary>
public sealed class ServerForum : ScriptSingleton<ServerForum>, IForum
{
    const string SeenKey = "ForumSeen";

    public ISignIn Account { get; } = new LocalSignIn(Host.Current, "forum");

    static int Newest => int.TryParse(K75Text.Get("forum.news.number"), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public bool Open(int article = 0)
    {
        if (!ServerPages.Open("forum", article > 0 ? $"#{article}" : "")) return false;
        Host.Current.Preferences.Set(SeenKey, Newest);
        return true;
    }

    /// <summary>Nobody can write into the pages themselves, so this tells whom to write to.</summary>
    public bool Write() => ServerPages.Open("support");

    public bool OpenMore() => ServerPages.Open("download");

    /// <summary>Tells of the newest article, if the player hasn't seen it yet.</summary>
    public void TellNews()
    {
        var preferences = Host.Current.Preferences;
        if (PlayerSetting.Instant.Server.Web == "" || preferences.Get(SeenKey, 0) >= Newest) return;
        preferences.Set(SeenKey, Newest);
        if (Popups.RequestOpenPopUpUI<UI_PopupNotice>(UI_TYPE.UI_NOTICE_POPUP) is not { } news) return;
        news.notUseBgTouch = true; // it opens by itself, and only once
        news.SetTitle(K75Text.Get("forum.title")).SetMessage(K75Text.Get("forum.news")).SetSubMessage(K75Text.Get("forum.browser"))
            .SetLeftButton(K75Text.Get("forum.later"), Close)
            .SetRightButton(K75Text.Get("forum.read"), () =>
            {
                Close();
                Open(Newest);
            });

        void Close() => Popups.RequestClosePopUpUI(UI_TYPE.UI_NOTICE_POPUP);
    }
}
