using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Films that players watch for something from the shop.</summary>
static class ProductFilm
{
    /// <param name="ended">Hears whether it was watched to its end, and so whether the product is due.</param>
    public static void Show(Action<bool> ended) => Host.Current.Services.Adverts.Show("rewardedvideoitem", result =>
    {
        ended(result == AdvertResult.Finished);
        if (result == AdvertResult.Finished) FirebaseWrap.RewardedAdvert();
        else if (result == AdvertResult.Failed) K75CommonData.Instant.AddAdAfterUpdateToastMsg(K75Text.Get("safe.nofilm"));
    });
}
