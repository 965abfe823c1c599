namespace Hourgate.Game;

/// <summary>Asks for a rebirth, once at a time.</summary>
public static class RebirthRequest
{
    /// <summary>What an event and the weekend's package multiply the medals with.</summary>
    public static int MedalTimes => Math.Max(1, GeneralUtils.Get_RebirthMedal_Multiply_Value());

    /// <summary>What a rebirth that is paid for multiplies medals and cores with.</summary>
    public static int DoubleTimes => 2 * MedalTimes;

    /// <summary>A life can't end where it began, or before: the server would refuse it.</summary>
    public static bool IsTooEarly => Journey.PlayStage <= Journey.FirstStage;

    /// <param name="god">Who will be with the hero, from 0.</param>
    public static void Send(int god, bool isDouble)
    {
        // The last report of the old life goes first. While the place is taken the gold would still hold the price of a purchase.
        if (Session.IsTaken(Place.Rebirth) || !Session.MayPay() || !GeneralUtils.IsRebirthPossible()) return;
        Estates.SendGoldAndStageSync();
        Session.On_rq_warrior_rebirth(Journey.HeroLevel, Journey.PlayStage, isDouble, isDouble ? K75Formula.DoubleRebirthPrice : 0, god,
            K75Formula.RebirthEarnMedalMultiplier(), K75Formula.RebirthEarnCoreMultiplier());
    }
}
