using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Calls the player back with a notice once the game has been minimised for some hours, if he wants any. Days later it can do so again.</summary>
public sealed class PushAlarmManager : ScriptSingleton<PushAlarmManager>
{
    const int ContentsCharge = 0;
    const int Evening = 21, Morning = 8;
    static readonly TimeSpan absence = TimeSpan.FromHours(3);
    static readonly string[] sentences = ["1000001", "1000002", "1000003", "1000004", "1000005"];

    static readonly int[] days = [1, 3, 7];
    static readonly string[] reminders = ["1000006", "1000007", "1000008"]; // one for each

    static Host Host => Host.Current;

    public override void Initialize() => Host.PauseChanged.Add(isPaused =>
    {
        if (isPaused && Account.kPushAlarm) ContentsChargeAlarm();
        else for (var number = ContentsCharge; number <= days.Length; number++) Host.Services.Alarms.Cancel(number);
    });

    /// <summary>Has the player reminded after one, three and seven days, unless he comes back before.</summary>
    public static void ComeBackAlarm()
    {
        for (var i = 0; i < days.Length; i++) Set(i + 1, TimeSpan.FromDays(days[i]), reminders[i]);
    }

    static void ContentsChargeAlarm()
    {
        var now = Host.Clock.UtcNow;
        var due = now + absence;
        var shown = Host.Clock.ToLocal(due);
        if (!Account.kPushAlarm_Night && shown.Hour is >= Evening or < Morning) due = Host.Clock.ToUtc(shown.Date.AddDays(shown.Hour >= Evening ? 1 : 0).AddHours(Morning));
        Set(ContentsCharge, due - now, sentences[Host.Random.Next(sentences.Length)]);
    }

    static void Set(int number, TimeSpan delay, string sentence) => Host.Services.Alarms.Set(number, delay, K75Text.Get("1000000"), K75Text.Get(sentence));
}
