using Hourgate.Engine;
using static Hourgate.Game.TitleScene;

namespace Hourgate.Game;

/// <summary>
/// Tells the makers how far a player has come. Those who brought the player hear of most of it too, each time by a token
/// of theirs.
/// </summary>
public static class FirebaseWrap
{
    /// <summary>Where the account that the player plays with is kept; also what the login calls it.</summary>
    public enum AccountType { Guest, Naver, Goole }

    // The names are known to the services as they are, slips of the pen included.
    static readonly Dictionary<PrepareStep, (string Event, string? Token)> titleSteps = new()
    {
        [PrepareStep.DocumentLoad] = ("event_ts_docuemnt_load", "ts1doc"),
        [PrepareStep.Patch] = ("event_ts_patch", "ts2pat"),
        [PrepareStep.PatchLoadManifast] = ("event_ts_patch_load_manifast", "ts3man"),
        [PrepareStep.PatchCompleteWait] = ("event_ts_patch_complete_wait", "ts4wai"),
        [PrepareStep.PatchComplete] = ("event_ts_patch_complete", "ts5com"),
        [PrepareStep.ResourceLoad] = ("event_ts_resource_load", "ts6res"),
        [PrepareStep.Login] = ("event_ts_portal_login", "ts7log"),
        [PrepareStep.TermofService] = ("event_ts_termofservice", null),
        [PrepareStep.NickName] = ("event_ts_nickname", "ts9nam"),
    };

    public static void HeroAchievementLevel(int currentLevel, int newLevel)
    {
        if (currentLevel >= newLevel) return;
        if (newLevel == 2) Tell("event_level_2_achievenment", "hero02");
        if (newLevel == 20) Tell("event_level_20_achievenment", "hero20");
    }

    public static void StageAchievementNo(int currentStageNo, int newStageNo)
    {
        if (currentStageNo >= newStageNo) return;
        if (newStageNo == 5) Tell("event_stage_5_complete", "stage5");
        if (newStageNo == 1000) Tell("event_stage_1000_complete", "stg1k0");
    }

    /// <summary>Only those who brought the player want to know of this, in each of his lives.</summary>
    public static void ReachStage5()
    {
        LogFile.Write("Reach Stage5 5");
        Host.Current.Services.Analytics.Attribute("reach5");
    }

    public static void LinkedAccount(AccountType type)
    {
        if (type == AccountType.Goole) Tell("event_linked_account_google", "accnt2");
        if (type == AccountType.Naver) Tell("event_linked_account_portal", "accnt1");
    }

    public static void TutorialComplete() => Tell("event_tutorial_complete", "tutend");
    public static void PrologStart() => Tell("event_prolog_start");
    public static void PrologSkip() => Tell("event_prolog_skip");
    public static void PrologEnd() => Tell("event_prolog_end");
    public static void OpenServiceAgrement() => Tell("event_open_service_agreement");
    public static void OpenNickNamePopup() => Tell("event_open_nickname_popup", "nameop");
    public static void RegistNickNameOk() => Tell("event_nickname_ok", "nameok");

    /// <summary>Only those who brought the player want to know of this.</summary>
    public static void RewardedAdvert() => Host.Current.Services.Analytics.Attribute("advert");

    public static void TitleStep(PrepareStep step)
    {
        if (titleSteps.TryGetValue(step, out var known)) Tell(known.Event, known.Token);
    }

    public static void TitleStepLogin(AccountType type)
    {
        if (type == AccountType.Guest) Tell("event_ts_guest_login", "guest0");
        if (type == AccountType.Goole) Tell("event_ts_google_login", "login2");
        if (type == AccountType.Naver) Tell("event_ts_naver_login");
    }

    static void Tell(string name, string? token = null)
    {
        LogFile.Write($"Event : {name}");
        var analytics = Host.Current.Services.Analytics;
        analytics.Event(name);
        if (token != null) analytics.Attribute(token);
    }
}
