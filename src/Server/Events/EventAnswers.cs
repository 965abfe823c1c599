using Hourgate.Game;

namespace Hourgate.Server;

/// <summary>Tells what goes on. Clients ask again when the day changes.</summary>
sealed class EventAnswers : Answers
{
    public rs_event_data Answer(rq_event_data _)
    {
        var (now, running) = (Server.Now, Festivities.At(Server.Now).ToList());
        return new()
        {
            types = running.ConvertAll(one => (int)one.Type),
            titles = running.ConvertAll(one => one.Title),
            param1 = running.ConvertAll(one => one.Param1),
            param2 = running.ConvertAll(one => one.Param2),
            param3 = running.ConvertAll(one => one.Param3),
            beginDate = running.ConvertAll(one => Shown(one.Begins(now))),
            endDate = running.ConvertAll(one => Shown(one.Ends(now))),
            remainTime = running.ConvertAll(one => one.Ends(now) - now),
        };

        // Clients show it as this machine's clock does.
        static long Shown(long time) => GeneralUtils.GetTime(GeneralUtils.GetLocalDate(time));
    }

    /// <summary>How long each of them goes on.</summary>
    public rs_event_status Answer(rq_event_status _)
    {
        var all = Answer(new rq_event_data());
        return new() { types = all.types, remaintime = all.remainTime };
    }
}
