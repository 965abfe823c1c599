using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The chapters that the player has seen.</summary>
public sealed class K75StoryModel : K75Model
{
    /// <summary>Whether the player has been shown the way to the story.</summary>
    public bool HasWelcomeGuide { get; private set; }

    /// <summary>Plays the film with which it all begins, on this device's first start; then, or else at once, goes on.</summary>
    public static void ShowOpeningVideo(Action done)
    {
        const string isNewKey = "StoryOpenType_OPENING";
        var preferences = Host.Current.Preferences;
        var film = CComicsInfo_Manager.Instance.GetInfoList().FirstOrDefault(row => row.OpenType == StoryOpenType.OPENING);
        if (film != null && preferences.Get(isNewKey, true) && PopupManager.Instant.RequestOpenPopUpUI<UI_PopupVideo>(UI_TYPE.UI_POPUP_PLAY_VIDEO, 1, isMuteOpenSound: true) is { } popup)
            popup.ShowVideo(film.ContentsName!, Finish, isModeFull: true, isInternalPath: true);
        else done();

        void Finish()
        {
            preferences.Set(isNewKey, false);
            done();
        }
    }

    public void Update_DefaultData(rs_warrior_rebirth answer) => NotYet(answer);
    public void Set_Receive_WelcomeStoryGuide(bool received) => HasWelcomeGuide = received;
    public void Receive_WelcomeStoryGuide(rs_set_event answer) => NotYet(answer);
    public void Net_rs_accumulation_info(rs_accumulation_info answer) => NotYet(answer);
}
