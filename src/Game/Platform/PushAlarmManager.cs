using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Calls the player back with a notice once the game has been minimised for some hours, if he wants any.</summary>
public sealed class PushAlarmManager : ScriptSingleton<PushAlarmManager>
{
    const int ContentsCharge = 0;
    const int Evening = 21, Morning = 8;
    static readonly TimeSpan absence = TimeSpan.FromHours(3);
    [Text] static readonly string[] sentences = ["1000001", "1000002", "1000003", "1000004", "1000005"];

    static Host Host => Host.Current;
    static K75AccountModel Options => K75ModelManager.Instant.mlAccount;

    public override void Initialize() => Host.PauseChanged.Add(isPaused =>
    {
        if (isPaused && Options.kPushAlarm) Set();
        else Host.Services.Alarms.Cancel(ContentsCharge);
    });

    static void Set()
    {
        var now = Host.Clock.UtcNow;
        var due = now + absence;
        var shown = Host.Clock.ToLocal(due);
        if (!Options.kPushAlarm_Night && shown.Hour is >= Evening or < Morning) due = Host.Clock.ToUtc(shown.Date.AddDays(shown.Hour >= Evening ? 1 : 0).AddHours(Morning));
        Host.Services.Alarms.Set(ContentsCharge, due - now, K75Text.Get("1000000"), K75Text.Get(sentences[Host.Random.Next(sentences.Length)]));
    }
}
