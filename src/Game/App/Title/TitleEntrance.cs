using System.Text.Json;
using System.Text.Json.Nodes;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What comes before the title's first step: what the system wants to be asked, and whether the game is open at all.</summary>
public sealed class TitleEntrance : Component
{
    enum PermissionState { None, First_Guide, Second_Guide, Third_Guide }

    const float Clear = 0.01f;

    // Bound by name from the layout: a page for each state of the guide.
    public Node? PermissionGuide, First_Item, Second_Item, Third_Item;

    static ABDownManager Patches => ABDownManager.Instant;
    IPermissions Permissions => Host.Services.Permissions;

    public void OnClick_Request()
    {
        Show(PermissionState.None);
        After(0, () => Permissions.Request(ResponsePermissionProcess));
    }

    public void OnClick_Settings()
    {
        Show(PermissionState.None);
        After(0, () => Permissions.OpenSettings(ResponsePermissionProcess));
    }

    public void OnClick_Quit() => Host.Quit();

    protected override void OnStarted()
    {
        if (Permissions.AreNeeded) Show(PermissionState.First_Guide); else Run(LateStart());
    }

    void ResponsePermissionProcess(PermissionAnswer answer)
    {
        if (!this.Exists()) return;
        if (answer == PermissionAnswer.Granted) Run(LateStart());
        else Show(answer == PermissionAnswer.Refused ? PermissionState.Second_Guide : PermissionState.Third_Guide);
    }

    void Show(PermissionState state)
    {
        PermissionGuide.Show(state != PermissionState.None);
        First_Item.Show(state == PermissionState.First_Guide);
        Second_Item.Show(state == PermissionState.Second_Guide);
        Third_Item.Show(state == PermissionState.Third_Guide);
    }

    IEnumerator<Wait> LateStart()
    {
        var server = PlayerSetting.Instant.Server;
        yield return Wait.Until(() => server.IsOpen);
        if (server.Web != "")
        {
            AppInstance.Instant.ShowGlobalLoading(true);
            var answer = Host.Web.Get(server.Web + PatchAddress.ConnectInfo);
            yield return answer.Done;
            AppInstance.Instant.ShowGlobalLoading(false);
            if (answer.Error != null)
            {
                Host.Log.Warning($"{answer.Url}: {answer.Error}");
                PopupManager.Instant.AddMsgBoxOk(Again, K75Text.Get("186202"), K75Text.Get("186005"), bgAlpha: Clear);
                yield break;
            }
            if (!Apply(answer.Text)) yield break;
        }
        Node.Get<TitleScene>()?.ChangeStep(TitleScene.PrepareStep.OpeningMovie);
    }

    /// <summary>Answers whether the game is open. An answer that makes no sense doesn't close it.</summary>
    bool Apply(string text)
    {
        JsonObject? info = null;
        try
        {
            info = JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException)
        {
            Host.Log.Warning($"connection information: expected an object, found \"{text}\"");
        }
        if (info?["cdnchange"]?.ToString() == "true" && info["cdndns"] is { } address) Patches.TakeContentAddress(address.ToString());
        if (info?["maintenance"]?.ToString() != "1") return true;
        PopupManager.Instant.AddMsgBoxMaintenacne(Host.Quit, Again)?.SetMaintenaceInfo(true, K75Text.Get("410502"), K75Text.Get(info["message"]?.ToString()), enableReconnect: true);
        return false;
    }

    void Again()
    {
        if (this.Exists()) Run(LateStart());
    }
}
