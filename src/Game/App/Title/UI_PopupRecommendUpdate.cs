using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Recommends a newer client and tells what is new in it. The title goes on when the player has closed it.</summary>
public sealed class UI_PopupRecommendUpdate : Component
{
    const string SavedKey = "SavedRecommendVersion";

    // Bound by name from the layout.
    public UILabel[] mLabels = [];
    public UIButton? exitButton;

    /// <summary>Shows itself if there is something to recommend, and answers whether it does.</summary>
    public bool Offer()
    {
        if (!IsNews()) return false;
        Node.SetActive(true);
        foreach (var (i, label) in mLabels.Index())
        {
            var text = K75Text.Get(K75PAM.Instant.RecommendAppVersionLocalize.ElementAtOrDefault(i));
            label.Show(text is not ("" or "none"));
            label.Text = text;
        }
        return true;
    }

    public void OnClick_RecommendUpdate_Update_Button() => K75NetData.Instant.GetUpdate();

    public void OnClick_RecommendUpdate_Close_Button() => Popups.AddMsgBoxOkCancel(
        Close, null, $"{K75Text.Get("173958")}\n{K75Text.Get("173952")}", K75Text.Get("174501"), K75Text.Get("174502"), instantCallback: true);

    protected override void OnCreated() => exitButton.OnClick(OnClick_RecommendUpdate_Close_Button);

    void Close()
    {
        Node.SetActive(false);
        TitleScene.Instant?.ChangeStep(TitleScene.PrepareStep.ResourceLoad);
    }

    /// <summary>Whether this client is behind and the player hasn't been told, where once is enough.</summary>
    bool IsNews()
    {
        var (setting, parameters) = (PlayerSetting.Instant, K75PAM.Instant);
        var mine = (setting.MajorVersion, setting.MinorVersion, setting.RevisionVersion);
        var recommended = (parameters.RecommendAppVersion(0), parameters.RecommendAppVersion(1), parameters.RecommendAppVersion(2));
        var told = Host.Preferences.Get(SavedKey, Text(mine));
        Host.Preferences.Set(SavedKey, Text(parameters.RecommendAppActiveOnce ? recommended : mine));
        return mine.CompareTo(recommended) < 0 && (!parameters.RecommendAppActiveOnce || told != Text(recommended));

        static string Text((int, int, int) version) => $"{version.Item1}.{version.Item2}.{version.Item3}";
    }
}
