using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Leads the player from the first click to the lobby, one step after the other: the server, the patch, the screens, who he
/// is. <see cref="TitleEntrance"/> begins it.
/// </summary>
public sealed partial class TitleScene : Component
{
    public enum PrepareStep
    {
        TabToStart, DocumentLoad, Patch, PatchLoadManifast, PatchCompleteWait, PatchComplete, ResourceLoad,
        Login, TermofService, NickName, ServerConnectWait, ServerConnectStepFail, OpeningMovie, None,
    }

    /// <summary>The title is to be seen, however fast the machine is.</summary>
    const float LeastSeconds = 1.4f;

    const string FirstOpenKey = "LocalFirstOpenKey", TermsKey = UI_Terms_of_Service.AcceptedKey;

    // Bound from the layout. Without them, as in tests, the steps go on all the same.
    public Node? Picture, Terms, Nickname;
    public UILabel? patchStatusLabel, News;
    public UIProgressBar? patchStatusSlider;
    public UI_PopupRecommendUpdate? Update;

    readonly Subscriptions events = new();
    double since;
    bool isFirstOpen;
    int loadingMax;

    /// <summary>None in any other scene.</summary>
    public static TitleScene? Instant => Host.Current.FindSingle<TitleScene>();

    public PrepareStep CurrentPrepareStep { get; private set; } = PrepareStep.None;

    /// <summary>Whether the client has its patch, so that a newer one would have to be looked for.</summary>
    public bool IsPatched => CurrentPrepareStep is >= PrepareStep.PatchComplete and <= PrepareStep.NickName;

    /// <summary>Whether the player has a name and has read his greeting. While the line is down he waits here, where he is told so.</summary>
    bool IsDone => Account.kHaveNickName && Nickname is not { IsActive: true } && K75NetData.Instant.loginReady && Host.Clock.Time >= since + LeastSeconds;

    /// <summary>Begins a step. What it starts may go on to the next at once.</summary>
    public void ChangeStep(PrepareStep step)
    {
        CurrentPrepareStep = step;
        if (isFirstOpen) FirebaseWrap.TitleStep(step);
        switch (step)
        {
            case PrepareStep.OpeningMovie: K75StoryModel.ShowOpeningVideo(ConnectStart); break;
            case PrepareStep.Patch: CheckPatch(); break;
            case PrepareStep.PatchLoadManifast: FetchPatch(); break;
            case PrepareStep.PatchComplete when Update.OrNone()?.Offer() != true: ChangeStep(PrepareStep.ResourceLoad); break;
            case PrepareStep.ResourceLoad: LoadScreens(); break;
            case PrepareStep.Login when isTaken: LoginReady(); break;
            case PrepareStep.TermofService: AskForTerms(); break;
            case PrepareStep.NickName: AskForName(); break;
        }
    }

    public void ConnectStart()
    {
        if (!this.Exists()) return; // the player has left during the film
        CurrentPrepareStep = PrepareStep.ServerConnectWait;
        Session.Connect();
    }

    public void ConnectStepFail() => CurrentPrepareStep = PrepareStep.ServerConnectStepFail;

    /// <summary>The server takes this client, now or once more after a lost line.</summary>
    public void ConnectProcessComplete()
    {
        isTaken = true;
        if (CurrentPrepareStep is PrepareStep.ServerConnectWait or PrepareStep.ServerConnectStepFail) ChangeStep(PrepareStep.DocumentLoad);
        else if (CurrentPrepareStep is PrepareStep.Login or PrepareStep.TermofService or PrepareStep.NickName) LoginReady();
    }

    /// <summary>A tap on the picture tries again to reach the server.</summary>
    public void TapToStart()
    {
        if (CurrentPrepareStep == PrepareStep.ServerConnectStepFail) Session.ReConnect();
    }

    protected override void OnCreated()
    {
        Host.SetSingle(this);
        since = Host.Clock.Time;
        isFirstOpen = Host.Preferences.Get(FirstOpenKey, true);
        Host.Preferences.Set(FirstOpenKey, false);
        if (Picture != null) TapListener.On(Picture).Click = _ => TapToStart();
        events.Add(Session.EventDisconnected, OnDisconnected);
    }

    protected override void OnStarted() => GeneralUtils.PlayBgmTitle();

    protected override void OnFrame()
    {
        if (K75NetData.Instant.forceUpdate) return; // a message box says so, and there is no way past it
        switch (CurrentPrepareStep)
        {
            case PrepareStep.DocumentLoad: ChangeStep(PrepareStep.Patch); break;
            case PrepareStep.PatchCompleteWait: ShowDownload(); break;
            case PrepareStep.ResourceLoad: ShowLoading(); break;
            case PrepareStep.Login when K75NetData.Instant.loginReady: ChangeStep(PrepareStep.TermofService); break;
            case PrepareStep.TermofService when Host.Preferences.Get(TermsKey, false): ChangeStep(PrepareStep.NickName); break;
            case PrepareStep.NickName when IsDone: Leave(); break;
        }
    }

    protected override void OnDestroyed()
    {
        events.RemoveAll();
        if (JukeBox.Verify()) JukeBox.Instant.StopBgm();
        if (BackButtonManager.Verify()) BackButtonManager.Instant.ChangeScene();
        Host.SetSingle<TitleScene>(null);
    }

    void LoadScreens()
    {
        ResourceManager.Instant.OnPause(false);
        loadingMax = ResourceManager.Instant.QueueCount;
    }

    void ShowLoading()
    {
        var manager = ResourceManager.Instant;
        var loaded = loadingMax - manager.QueueCount;
        ShowProgress("186001", Math.Min(loaded + 1, loadingMax), loadingMax, loaded);
        if (!manager.isPreloadFinish) return;
        HideProgress();
        Screens.BindUIPrefabFromResource(manager.DicGUIPreloadPrefabs);
        ChangeStep(PrepareStep.Login);
    }

    void AskForTerms()
    {
        var isAccepted = Host.Preferences.Get(TermsKey, false);
        Terms.Show(!isAccepted);
        if (!isAccepted) FirebaseWrap.OpenServiceAgrement();
    }

    void AskForName()
    {
        Terms.Show(false);
        var hasName = Account.kHaveNickName;
        Nickname.Show(!hasName);
        if (!hasName) FirebaseWrap.OpenNickNamePopup();
    }

    void Leave()
    {
        CurrentPrepareStep = PrepareStep.None;
        AGSceneManager.Instant.ChangeScene(SceneType.LobbyScene);
    }

    void ShowProgress(string text, int number, int total, float done)
    {
        patchStatusSlider.Show(total > 0);
        patchStatusSlider.SetValue(done, total);
        patchStatusLabel.SetText(total > 0 ? K75Text.Get(text, number, total) : "");
    }

    void HideProgress() => patchStatusSlider.Show(false);
}
