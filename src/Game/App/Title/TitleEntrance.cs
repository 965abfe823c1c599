using System.Text.Json;
using System.Text.Json.Nodes;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What comes before the title's first step: what the system wants to be asked, and whether the game is open at all.</summary>
public sealed class TitleEntrance : Component
{
    const float Clear = 0.01f;

    // Bound by name from the layout.
    public PermissionGuide? Guide;

    protected override void OnStarted()
    {
        if (Guide == null || !Host.Services.Permissions.AreNeeded) Begin();
        else
        {
            Guide.Granted.Add(Begin);
            Guide.Open();
        }
    }

    /// <summary>Again, too, when the player wants another try.</summary>
    void Begin()
    {
        if (this.Exists()) Run(LateStart());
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
                PopupManager.Instant.AddMsgBoxOk(Begin, K75Text.Get("186202"), K75Text.Get("186005"), bgAlpha: Clear);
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
        if (info?["cdnchange"]?.ToString() == "true" && info["cdndns"] is { } address) ABDownManager.Instant.TakeContentAddress(address.ToString());
        if (info?["maintenance"]?.ToString() != "1") return true;
        PopupManager.Instant.AddMsgBoxMaintenacne(Host.Quit, Begin)?.SetMaintenaceInfo(true, K75Text.Get("410502"), K75Text.Get(info["message"]?.ToString()), enableReconnect: true);
        return false;
    }
}
