using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Covers the screen while the game waits; see <see cref="PopupManager.SetLoading"/>.</summary>
public sealed class UI_PopupLoading : UI_MonoBase
{
    // Bound by name from the layout.
    public Node? LoadingGO, BlockTouchGO;

    /// <summary>
    /// Shows itself only after some seconds. Until then touches are kept away, so that nobody taps twice; whether also
    /// from then on is up to the caller.
    /// </summary>
    public void SetDelay(float delay, bool isBlockTouch)
    {
        StopRoutines(); // an earlier delay
        BlockTouchGO.Show();
        LoadingGO.Show(false);
        After(delay, () => Show(isBlockTouch));
    }

    // The next time it opens it shows at once.
    protected override void OnDisableUI() => Show(isBlockTouch: true);

    void Show(bool isBlockTouch)
    {
        LoadingGO.Show();
        BlockTouchGO.Show(isBlockTouch);
    }
}
