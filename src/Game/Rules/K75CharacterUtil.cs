namespace Hourgate.Game;

/// <summary>Rules about knights that screens, models and tables share.</summary>
public static class K75CharacterUtil
{
    public static int GetPromoMaxLevelByRank(int rank) => rank == 4 ? K75PAM.Instant.PromoMaxLevel_4s : K75PAM.Instant.PromoMaxLevel_5s;
}
