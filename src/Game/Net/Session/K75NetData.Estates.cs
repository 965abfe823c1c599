namespace Hourgate.Game;

// Estates and their safe boxes.
public sealed partial class K75NetData
{
    void HearEstate()
    {
        Hear<rs_lobby_info>(answer => Models.mlCityGold.Net_rs_lobby_info(answer));
        Hear<rs_city_property>(answer => Models.mlCityGold.Net_rs_city_property(answer));
        Hear<rs_city_add>(answer => Models.mlCityGold.Net_On_rs_city_add(answer));
        Hear<rs_city_levelup>(answer => Models.mlCityGold.Net_rs_city_levelup(answer));
        Hear<rs_city_levelup_list>(answer => Models.mlCityGold.Net_rs_city_levelup_list(answer));
        Hear<rs_city_safebox_count>(answer => Models.mlCityGold.Net_rs_city_safebox_count(answer));
        Hear<rs_city_safebox_use>(answer => Models.mlCityGold.Net_rs_city_safebox_use(answer));
        Hear<rs_gold_sync_v2>(answer => Models.mlCityGold.Net_On_rs_gold_sync(answer));
    }
}
