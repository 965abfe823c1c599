/*
 * Applies the server's answers to the estates, the gold and the safe boxes. SetLevel leaves the
 * total income stale, so whoever calls it recomputes that once all levels are in. Safe box answers
 * only set a flag here; UpdateFrame acts on it when the countdown is over and may then ask for a
 * new count.
 */
namespace Hourgate.Game;

// What the server says of estates and safe boxes.
public sealed partial class K75CityGoldModel
{
    Deadline untilNextComplaint;

    public void Net_rs_city_property(rs_city_property answer)
    {
        // Without any estate there is none to begin with.
        if (answer.serialno.Count == 0) Session.On_rq_first_city();
        else Take(answer, answer.serialno, answer.tableindex, answer.level);
    }

    public void Net_On_rs_city_add(rs_city_add answer) => Take(answer, answer.serialno, answer.tableindex, answer.level);

    public void Net_rs_city_levelup(rs_city_levelup answer)
    {
        if (IsShort(answer.result)) Toast("100");
        if (answer.result != 0 || FindK75CityGoldDataBySerialId(answer.serialno) is not { } city) return;
        // Screens read the answer after this.
        answer.level = SetLevel(city, answer.level);
        RefreshCityGoldIncreaseRate();
        Pay(answer.decgold);
    }

    public void Net_rs_city_levelup_list(rs_city_levelup_list answer)
    {
        if (!PacketResults.Succeeds(answer.result) || !Fits(answer, answer.serialnos, answer.levels, answer.decgolds)) return;
        var price = 0.0;
        for (var i = 0; i < answer.serialnos.Count; i++)
        {
            // An unknown estate is skipped along with its price, so only levels that were applied
            // are paid for.
            if (FindK75CityGoldDataBySerialId(answer.serialnos[i]) is not { } city) continue;
            answer.levels[i] = SetLevel(city, answer.levels[i]);
            price += answer.decgolds[i];
        }
        RefreshCityGoldIncreaseRate();
        Pay(price);
    }

    public void Net_rs_lobby_info(rs_lobby_info answer)
    {
        SetSafeBoxes(answer.safeboxcount, answer.safeboxremaintime);
        // Overrules SetSafeBoxes: even with 0 seconds left, the next frame checks whether to ask
        // for a count.
        isNeedRefreshSafeBox = true;
    }

    public void Net_rs_city_safebox_count(rs_city_safebox_count answer)
    {
        if (PacketResults.Succeeds(answer.result)) SetSafeBoxes(answer.count, answer.remaintime);
    }

    public void Net_rs_city_safebox_use(rs_city_safebox_use answer)
    {
        if (answer.result != 0) return;
        // Screens only celebrate it.
        Money.AddGold(BigDecimal.FromDoubleNoScale(answer.amount));
        // The countdown goes on as it was, since this answer brings no new time.
        SafeBoxData.safeBoxCount = answer.count;
        isNeedRefreshSafeBox = true;
    }

    public void Net_On_rs_gold_sync(rs_gold_sync_v2 answer)
    {
        var hasArrived = answer.result == 0;
        Money.OnGoldReportAnswered(hasArrived);
        if (hasArrived)
        {
            Journey.ForgetStage();
            return;
        }
        Journey.KeepStageForReport();
        // The next report comes in seconds, and fails for the same reason.
        if (untilNextComplaint.Left > 0) return;
        untilNextComplaint.Left = 60;
        PacketResults.Toast(answer.result);
    }

    void Take(XProtocol answer, List<long> serials, List<int> indices, List<int> levels)
    {
        if (!Fits(answer, serials, indices, levels)) return;
        // The first payout doesn't keep a player waiting.
        if (cities.Count == 0) cityTime = float.MaxValue;
        for (var i = 0; i < serials.Count; i++)
        {
            if (CCityGoldStatus_Manager.Instance.GetInfo(indices[i]) is not { } row) continue;
            // A listed estate keeps its object and takes only the new level.
            var city = FindK75CityGoldDataByIndex(row.Index);
            if (city == null) cities.Add(city = new(this, serials[i], row));
            SetLevel(city, levels[i]);
        }
        // The order carries meaning: opening prices add up along the list, LastOpenCityIndex
        // searches from its end, and a rebirth keeps cities[0].
        cities.Sort(static (a, b) => a.tableIndex.CompareTo(b.tableIndex));
        needRefreshScroll = true;
        RefreshGoldPerSec3Rate();
    }

    /// <summary>
    /// Returns the level as kept: with a maximum of 100, 103 becomes 100. openPossible stays false
    /// until UpdateOpenPossibleInfo runs again.
    /// </summary>
    static int SetLevel(K75CityGoldData city, int level)
    {
        (city.upgradeLv, city.openPossible) = (Math.Min(level, K75PAM.Instant.CityMaxLevel), false);
        return city.upgradeLv;
    }

    static void Pay(double price) => Money.AddGold(BigDecimal.FromDoubleNoScale(-price));

    void SetSafeBoxes(int count, int remainTime)
    {
        (SafeBoxData.safeBoxCount, SafeBoxData.remainTime) = (count, remainTime);
        // With 0 left the flag stays down; otherwise UpdateFrame could ask again after each such
        // answer.
        isNeedRefreshSafeBox = remainTime != 0;
    }
}
