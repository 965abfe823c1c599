using System.Text.Json;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>What comes before the title's first step: what the system wants to be asked, and whether the game is open at all.</summary>
public sealed class TitleEntrance : Component
{
    // Bound by name from the layout.
    public PermissionGuide? Guide;

    protected override void OnStarted()
    {
        if (Host.StorageFailure is not { } e)
        {
            Enter();
            return;
        }
        var text = SafeFile.IsFull(e) ? "things.full" : "things.refused";
        // Whoever goes on begins anew, and loses that, too.
        Popups.AddMsgBoxOkCancel(Host.Restart, Enter, K75Text.Get(text), K75Text.Get("186005"), K75Text.Get("186015"), bgAlpha: PopupManager.ClearBg)?.BackAccepts = true;
    }

    void Enter()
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
        var (server, own) = (PlayerSetting.Instant.Server, PlayerSetting.Instant.OwnServer);
        yield return Wait.Until(() => own.IsOpen || own.Failure != null);
        if (!own.IsOpen)
        {
            AppInstance.Instant.OfferAnotherTry(Begin, own.Failure!, PopupManager.ClearBg);
            own.Failure = null; // until it fails again
            yield break;
        }
        if (server.Web != "")
        {
            AppInstance.Instant.ShowGlobalLoading(true);
            var answer = Host.Web.Get(server.Web + PatchAddress.ConnectInfo, limit: PatchAddress.LargestIndex);
            yield return answer.Done;
            AppInstance.Instant.ShowGlobalLoading(false);
            if (answer.Error != null)
            {
                Host.Log.Warning($"{answer.Url}: {answer.Error}");
                // The game whose server it was may have closed since.
                AppInstance.Instant.OfferAnotherTry(Begin, own.Failure ?? "186202", PopupManager.ClearBg);
                yield break;
            }
            if (!Apply(answer.Text)) yield break;
        }
        Node.Get<TitleScene>()?.ChangeStep(TitleScene.PrepareStep.OpeningMovie);
    }

    /// <summary>Answers whether the game is open. An answer that makes no sense doesn't close it.</summary>
    bool Apply(string text)
    {
        Dictionary<string, JsonElement>? info = null;
        try
        {
            info = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text);
        }
        catch (JsonException e)
        {
            Host.Log.Warning($"connection information: expected an object; {e.Message}");
        }
        if (bool.TryParse(Get("cdnchange"), out var changes) && changes) ABDownManager.Instant.TakeContentAddress(Get("cdndns"));
        if (Get("maintenance") != "1") return true;
        var message = K75Text.Get(Get("message"));
        Popups.AddMsgBoxMaintenacne(Host.Quit, Begin)?.SetMaintenaceInfo(message != "", K75Text.Get("410502"), message, enableReconnect: true);
        return false;

        string Get(string key) => info?.GetValueOrDefault(key).ToString() ?? "";
    }
}
