namespace Hourgate.Game;

// Knights and parties.
public sealed partial class K75NetData
{
    void HearKnights()
    {
        Hear<rs_char_list>(answer => Models.mlCharacter.Net_rs_char_list(answer));
        Hear<rs_char_add>(answer => Models.mlCharacter.Net_rs_knight_add(answer));
        Hear<rs_knight_party>(answer => Models.mlCharacter.Net_rs_knight_party(answer));
        Hear<rs_knight_party>(answer => Models.mlSpecialMission.Net_rs_knight_party(answer));
        Hear<rs_knight_party_add>(answer => Models.mlCharacter.Net_rs_knight_party_add(answer));
        Hear<rs_knight_party_add>(answer => Models.mlSpecialMission.Net_rs_knight_party_add(answer));
        Hear<rs_knight_party_del>(answer => Models.mlCharacter.Net_rs_knight_party_del(answer));
        Hear<rs_knight_party_del>(answer => Models.mlSpecialMission.Net_rs_knight_party_del(answer));
        Hear<rs_knight_party_change>(answer => Models.mlCharacter.Net_rs_knight_party_change(answer));
        Hear<rs_knight_party_change>(answer => Models.mlSpecialMission.Net_rs_knight_party_change(answer));
        Hear<rs_knight_party_activeslot>(answer => Models.mlCharacter.Net_rs_knight_party_slotChange(answer));
        Hear<rs_knight_party_activeslot>(answer => Models.mlSpecialMission.Net_rs_knight_party_slotChange(answer));
        Hear<rs_knight_party_member_buy>(answer => Models.mlCharacter.Net_rs_knight_party_member_buy(answer));
        Hear<rs_knight_party_member_buy>(answer => Models.mlSpecialMission.Net_rs_knight_party_member_buy(answer));
        Hear<rs_knight_levelup_gold>(answer => Models.mlCharacter.Net_rs_knight_levelup_gold(answer));
        Hear<rs_char_levelup_dragonstone>(answer => Models.mlCharacter.Net_rs_char_levelup_dragonstone(answer));
        Hear<rs_god_levelup_core>(answer => Models.mlCharacter.Net_rs_god_levelup_core(answer));
        Hear<rs_knight_reset>(answer => Models.mlCharacter.Net_rs_knight_reset(answer));
        Hear<rs_knight_soulstone2knight>(answer => Models.mlCharacter.Net_rs_knight_soulstone2knight(answer));
        Hear<rs_knight_promo_gradeup>(answer => Models.mlCharacter.Net_rs_knight_Promo_Upgrade(answer));
        Hear<rs_knight_awakening_gradeup>(answer => Models.mlCharacter.Net_rs_knight_Awaken_gradeup(answer));
        Hear<rs_knight_transcendence>(answer => Models.mlCharacter.Net_rs_knight_transcendence(answer));
    }
}
