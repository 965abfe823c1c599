/*
 * Hands each of the server's answers about estates, safe boxes and gold to the estate model just
 * as it came. No result is checked on the way, so refusals arrive there as well.
 */
namespace Hourgate.Game;

// Estates and their safe boxes.
public sealed partial class K75NetData
{
    void HearEstates()
    {
        Hear<rs_lobby_info>(answer => Estates.Net_rs_lobby_info(answer));
        Hear<rs_city_property>(answer => Estates.Net_rs_city_property(answer));
        Hear<rs_city_add>(answer => Estates.Net_On_rs_city_add(answer));
        Hear<rs_city_levelup>(answer => Estates.Net_rs_city_levelup(answer));
        Hear<rs_city_levelup_list>(answer => Estates.Net_rs_city_levelup_list(answer));
        Hear<rs_city_safebox_count>(answer => Estates.Net_rs_city_safebox_count(answer));
        Hear<rs_city_safebox_use>(answer => Estates.Net_rs_city_safebox_use(answer));
        Hear<rs_gold_sync_v2>(answer => Estates.Net_On_rs_gold_sync(answer));
    }
}
