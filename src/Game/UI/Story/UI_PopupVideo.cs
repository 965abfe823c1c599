using System.Globalization;
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Plays a film: in a frame, where a tap halts it and a bar seeks, or over the whole screen, where a tap offers to skip it.
/// The game is silent meanwhile, and goes on when this has closed, whatever closed it.
/// </summary>
public sealed class UI_PopupVideo : UI_PopupBase
{
    const float ControlSeconds = 2, CONTROLL_ALPHA_TIME = 0.6f;

    // Bound by name from the layout.
    public Node? BG, Framed, Full, Play, Pause;
    public Film? kVideoViewer, kFullVideoViewer;
    public UIWidget? kPlayUI;
    public UISlider? kTimebar;
    public UILabel? kTimeLabel;

    Action? callBack;
    Routine? fading;
    bool isModeFull, isPrepareCompleted;

    Film Viewer => (isModeFull ? kFullVideoViewer : kVideoViewer)!;

    /// <summary>Shows a film of the game, or one that was downloaded. Only on an open popup.</summary>
    public void ShowVideo(string url, Action? callBack, bool isModeFull, bool isInternalPath)
    {
        (this.callBack, this.isModeFull, isPrepareCompleted) = (callBack, isModeFull, false);
        Framed.Show(!isModeFull);
        Full.Show(isModeFull);
        JukeBox.Instant.MuteAll(true);
        if (isInternalPath) Viewer.Open($"films/{url}.txt"); else Viewer.OpenFile(ABDownManager.Instant.GetLocalExtraPatchPath(url));
        Viewer.Play();
        ShowControls();
    }

    protected override void OnStartUI()
    {
        notUseBgTouch = true;
        TapListener.On(BG!).Click = _ => EventBGClick();
        foreach (var film in (Film[])[kVideoViewer!, kFullVideoViewer!])
        {
            film.FirstFrame.Add(() => isPrepareCompleted = true);
            film.Ended.Add(EventEndVideo);
            film.Failed.Add(_ => EventErrorToast());
        }
        kTimebar!.Pressed.Add(() => Viewer.Pause());
        kTimebar.Dragged.Add(() => Viewer.Seek(Viewer.Length * kTimebar.Value));
        kTimebar.Released.Add(() => Viewer.Play());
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
        if (JukeBox.Verify()) JukeBox.Instant.MuteAll(false);
        var after = callBack;
        callBack = null;
        after?.Invoke();
    }

    void EventBGClick()
    {
        if (!isModeFull)
        {
            if (Viewer.IsPlaying) Viewer.Pause(); else Viewer.Play();
            ShowControls();
        }
        else if (isPrepareCompleted)
        {
            Viewer.Pause();
            PopupManager.Instant.AddMsgBoxOkCancel(EventEndVideo, () => Viewer.Play(), K75Text.Get("영상을 넘김니까?"), K75Text.Get("넘기기"), K75Text.Get("계속 보기"));
        }
    }

    /// <summary>For a while: whoever watches doesn't want to see them.</summary>
    void ShowControls()
    {
        Play.Show(Viewer.IsPlaying);
        Pause.Show(!Viewer.IsPlaying);
        fading?.Stop();
        TweenAlpha.Start(kPlayUI!.Node, 0, 1, 1);
        fading = After(ControlSeconds, () => TweenAlpha.Start(kPlayUI.Node, CONTROLL_ALPHA_TIME, 1, 0));
    }

    void EventEndVideo() => PopupManager.Instant.RequestClosePopUpUI(uiType, closeImmediately: true, isMuteCloseSound: true);

    /// <summary>A film in a frame stays open without a picture; nobody waits for its end.</summary>
    void EventErrorToast() => PopupManager.Instant.AddToastMsg(isModeFull ? EventEndVideo : null, K75Text.Get("재생할 비디오가 없습니다."), toastTime: 1);
}
