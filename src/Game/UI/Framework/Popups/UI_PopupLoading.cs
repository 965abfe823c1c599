using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Covers the screen while the game waits; see <see cref="PopupManager.SetLoading"/>.</summary>
public sealed class UI_PopupLoading : UI_MonoBase
{
    // Bound by name from the layout.
    public Node? LoadingGO, BlockTouchGO;

    readonly ElapsedTimer delayTimer = new();
    bool isTimerActive, isBlockTouch = true;

    /// <summary>
    /// Shows itself only after some seconds. Until then touches are kept away, so that nobody taps twice; whether also
    /// from then on is up to the caller.
    /// </summary>
    public void SetDelay(float delay, bool blockTouch)
    {
        (isTimerActive, isBlockTouch) = (true, blockTouch);
        delayTimer.StartTimer(delay);
        LoadingGO.Show(false);
    }

    protected override void OnFrame()
    {
        if (!isTimerActive) return;
        delayTimer.UpdateFrame(Host.Clock.Delta);
        if (delayTimer.isFinish) SetActive();
    }

    // The next time it opens it shows at once.
    protected override void OnDisableUI()
    {
        isBlockTouch = true;
        SetActive();
    }

    void SetActive()
    {
        isTimerActive = false;
        LoadingGO.Show();
        BlockTouchGO.Show(isBlockTouch);
    }
}
