using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Plays a film: in a window, where a tap halts it and a bar seeks, or over the whole screen, where a tap offers to skip it.
/// The game is silent meanwhile, and goes on when this has closed, whatever closed it.
/// </summary>
public sealed class UI_PopupVideo : UI_PopupBase
{
    const float ControlSeconds = 2, CONTROLL_ALPHA_TIME = 0.6f, FailureSeconds = 2;

    // Bound by name from the layout.
    public Node? Full, Play, Pause;
    public Film? kVideoViewer, kFullVideoViewer;
    public UIWidget? kPlayUI;
    public UISlider? kTimebar;
    public UILabel? kTimeLabel;

    Action? callBack;
    GenericPopup? question;
    Routine? fading;
    bool isModeFull;

    /// <summary>Whether the player watches one, with nothing over it.</summary>
    public static bool IsOnTop => Popups.OpenPopupList.LastOrDefault() is UI_PopupVideo;

    Film Viewer => (isModeFull ? kFullVideoViewer : kVideoViewer)!;
    bool HasFilm => Viewer.Length > 0;

    /// <summary>Shows a film on an open popup: that of the installation, or the one that a patch has brought, if there is one.</summary>
    public void ShowVideo(string url, Action? callBack, bool isModeFull, bool isInternalPath)
    {
        Viewer.Close();
        this.callBack += callBack; // whoever waits for a film that this one takes the place of waits for both
        this.isModeFull = isModeFull;
        Window.Show(!isModeFull);
        Full.Show(isModeFull);
        JukeBox.Instant.MuteAll(true);
        var kept = isInternalPath ? null : ABDownManager.Instant.GetLocalExtraPatchPath(url);
        if (File.Exists(kept)) Viewer.OpenFile(kept); else Viewer.Open($"films/{url}.txt");
        Resume();
    }

    protected override void OnStartUI()
    {
        notUseBgTouch = true; // it may open by itself, under the pointer of whoever plays on
        foreach (var film in (Film[])[kVideoViewer!, kFullVideoViewer!])
        {
            TapListener.On(film.Node).Click = _ => EventBGClick();
            film.Ended.Add(EventEndVideo);
            film.Failed.Add(_ => EventErrorToast());
        }
        kTimebar!.Pressed.Add(() => Viewer.Pause());
        kTimebar.Dragged.Add(() => Viewer.Seek(Viewer.Length * kTimebar.Value));
        kTimebar.Released.Add(() =>
        {
            if (kTimebar.Value < 1) Resume(); else EventEndVideo();
        });
    }

    protected override void OnFrame()
    {
        if (isModeFull) return;
        if (Viewer.IsPlaying) kTimebar.SetValue(Viewer.Time, Viewer.Length);
        Span<char> times = stackalloc char[32];
        if (times.TryWrite(CultureInfo.InvariantCulture, $"{Viewer.Time:00.00} / {Viewer.Length:00.00}", out var length)) kTimeLabel.SetText(times[..length]);
    }

    protected override void OnDisableUI()
    {
        Viewer.Close();
        question.OrNone()?.RemoveView();
        if (JukeBox.Verify()) JukeBox.Instant.MuteAll(false);
        var after = callBack;
        callBack = null;
        if (!Host.HasQuit) after?.Invoke();
    }

    void EventBGClick()
    {
        if (!Viewer.IsPlaying) Resume();
        else
        {
            Viewer.Pause();
            if (isModeFull) AskToSkip(); else ShowControls();
        }
    }

    void AskToSkip() => question = Popups.AddMsgBoxOkCancel(
        EventEndVideo, Resume, K75Text.Get("영상을 넘김니까?"), K75Text.Get("넘기기"), K75Text.Get("계속 보기"), bgAlpha: PopupManager.ClearBg);

    void Resume()
    {
        Viewer.Play();
        ShowControls();
    }

    /// <summary>For a while: whoever watches doesn't want to see them.</summary>
    void ShowControls()
    {
        kPlayUI.Show(HasFilm);
        Play.Show(Viewer.IsPlaying);
        Pause.Show(!Viewer.IsPlaying);
        fading?.Stop();
        TweenAlpha.Start(kPlayUI!.Node, 0, 1, 1);
        fading = After(ControlSeconds, () => TweenAlpha.Start(kPlayUI.Node, CONTROLL_ALPHA_TIME, 1, 0));
    }

    void EventEndVideo() => Popups.RequestClosePopUpUI(uiType, closeImmediately: true, isMuteCloseSound: true);

    /// <summary>Closes by its own clock: the toast may have to make way for another, or not come at all.</summary>
    void EventErrorToast()
    {
        Popups.AddToastMsg(null, K75Text.Get("재생할 비디오가 없습니다."), toastTime: 1);
        After(FailureSeconds, () =>
        {
            if (!HasFilm) EventEndVideo(); // another may play by now
        });
    }
}
