namespace Hourgate.Game;

// Estates and their safe boxes. Gold travels in its stored form.
public sealed partial class NetworkSession
{
    public void On_rq_city_property() => Ask(new rq_city_property());

    /// <summary>Asks for the estate with which everybody begins. It costs nothing, and comes with a login.</summary>
    public void On_rq_first_city() => Ask(new rq_city_levelup { tableindex = K75PAM.Instant.CityGoldStartTableIndex, levelupcount = 1 });

    public bool On_rq_city_levelup(long serialno, int tableindex, int currentlevel, int levelupcount, double haveGold, double decGold) => Buy(
        new rq_city_levelup
        {
            serialno = serialno, tableindex = tableindex, currentlevel = currentlevel, levelupcount = levelupcount, havegold = haveGold, decgold = decGold,
        },
        Place.GoldLevels);

    public bool On_rq_city_levelup_list(rq_city_levelup_list request) => Buy(request, Place.Estates);

    /// <summary>Asks for the safe boxes. The client tells how many it knows of, or -1.</summary>
    public void On_rq_city_safebox_count(int currentCount) => Ask(new rq_city_safebox_count { count = currentCount });

    public bool On_rq_city_safebox_use(int currentCount, double totalGolds) =>
        Buy(new rq_city_safebox_use { count = currentCount, incgoldpersecond = totalGolds }, Place.Safe);

    public void On_rq_gold_sync_v2(double gold, int safeCount, double totalGoldProduceAmount, List<int> stages, List<int> stageTimes) => AskNow(new rq_gold_sync_v2
    {
        gold = gold, safecount = safeCount, incgoldpersecond = totalGoldProduceAmount, stageno = stages, stagetime = stageTimes,
    });
}
