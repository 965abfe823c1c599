using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Shows what the engine and the interface can do, in the shape that the lobby will have: a battle, a list, tabs, and
/// popups over it all.
/// </summary>
public sealed class ShowroomScreen : Component
{
    // Bound by name from the layout.
    public ShowroomBattle? Battle;
    public UIWidget? Gold;
    public UIWrapContentController? Producers;
    public UIProgressBar? Progress;

    readonly Subscriptions events = new();

    /// <summary>Opens it in place of the present scene.</summary>
    public static void Open(Host host)
    {
        AGSceneManager.Instant.CurrScene = SceneType.LobbyScene;
        host.Layouts.Find(host.Screen.IsLandscape ? "GUI/Showroom/ShowroomWide.prefab" : "GUI/Showroom/Showroom.prefab")?.Build(host.SceneRoot);
    }

    protected override void OnStarted()
    {
        Battle!.Purse = Gold!.Node;
        Battle.Looted.Add(() => ShowroomModel.Instant.Earn(1000));
        events.Add(ShowroomModel.Instant.Changed, ShowGold);
        JukeBox.Instant.Load();
        JukeBox.Instant.PlayBgm("BGM_05");
        ShowGold();
        Producers?.SetOnItemUpdate<TradeRow>((row, index) => row.SetData(ShowroomModel.Instant.Works[index]));
        Producers?.Reset(ShowroomModel.Instant.Works.Count);
    }

    protected override void OnDestroyed() => events.RemoveAll();

    void ShowGold()
    {
        var gold = ShowroomModel.Instant.Gold;
        Gold!.Node.Find<UILabel>("Value").SetText(K75CommonUtil.GetUIDisplay1000Mark(gold, DamagePointType.Point2, true));
        Progress.SetValue(gold % 50_000, 50_000);
        Producers?.Renew();
    }

    public void OpenHelpers() => PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_SHOWROOM_POPUP);

    public void OpenTalk() => PopupManager.Instant.RequestOpenPopUpUI(UI_TYPE.UI_SHOWROOM_TALK);

    void AskForFeast() => PopupManager.Instant.AddMsgBoxOkCancel(
        HoldFeast, null, K75Text.Get("showroom.feast"), currencyType: CurrencyType.PT_DIAMOND, currencyAmount: 1500);

    /// <summary>Takes a moment, as if a server had to answer.</summary>
    void HoldFeast()
    {
        PopupManager.Instant.SetLoading(true);
        After(2, () =>
        {
            PopupManager.Instant.SetLoading(false);
            PopupManager.Instant.AddToastMsg(null, K75Text.Get("showroom.feasted"));
        });
    }

    /// <summary>From upright to lying and back.</summary>
    void Turn()
    {
        LobbyUIManager.Instant.SetActiveUI(goToMainBattle: Host.Screen.IsLandscape);
        Host.ChangeScene(() => Open(Host));
    }

    void Pause() => Battle!.Speed = Battle.Speed == 0 ? 1 : 0;

    void Hurry() => Battle!.Speed = Battle.Speed == 2 ? 1 : 2;
}
