namespace Hourgate.Game;

static partial class GeneralUtils
{
    public static void PlayPopupOpenSound() => JukeBox.Instant.Play("cvsnd_UI_popup_open");

    /// <summary>Popups also close when the game ends, which must not start the sound player anew.</summary>
    public static void PlayPopupCloseSound()
    {
        if (JukeBox.Verify()) JukeBox.Instant.Play("cvsnd_UI_popup_close");
    }
}
