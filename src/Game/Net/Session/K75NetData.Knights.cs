/*
 * Routes the server's messages about knights and their parties to Characters, and those about
 * parties to Echoes as well. Initialize calls HearKnights once, and nothing here looks at a result
 * or changes an answer: refusals arrive at the receiving methods too. To follow a message further,
 * go to the method named in its handler.
 */
namespace Hourgate.Game;

// Knights and parties.
public sealed partial class K75NetData
{
    void HearKnights()
    {
        Hear<rs_char_list>(answer => Characters.Net_rs_char_list(answer));
        Hear<rs_char_add>(answer => Characters.Net_rs_knight_add(answer));
        // Each party message is registered twice, for Characters and then for Echoes. A new party
        // message needs both lines if both are to follow it.
        Hear<rs_knight_party>(answer => Characters.Net_rs_knight_party(answer));
        Hear<rs_knight_party>(answer => Echoes.Net_rs_knight_party(answer));
        Hear<rs_knight_party_add>(answer => Characters.Net_rs_knight_party_add(answer));
        Hear<rs_knight_party_add>(answer => Echoes.Net_rs_knight_party_add(answer));
        Hear<rs_knight_party_del>(answer => Characters.Net_rs_knight_party_del(answer));
        Hear<rs_knight_party_del>(answer => Echoes.Net_rs_knight_party_del(answer));
        Hear<rs_knight_party_change>(answer => Characters.Net_rs_knight_party_change(answer));
        Hear<rs_knight_party_change>(answer => Echoes.Net_rs_knight_party_change(answer));
        // A change of the active slot arrives in methods called slotChange, not activeslot.
        Hear<rs_knight_party_activeslot>(answer => Characters.Net_rs_knight_party_slotChange(answer));
        Hear<rs_knight_party_activeslot>(answer => Echoes.Net_rs_knight_party_slotChange(answer));
        Hear<rs_knight_party_member_buy>(answer => Characters.Net_rs_knight_party_member_buy(answer));
        Hear<rs_knight_party_member_buy>(answer => Echoes.Net_rs_knight_party_member_buy(answer));
        // From here on the messages concern growth and resets, and Characters alone is registered
        // for them here.
        Hear<rs_knight_levelup_gold>(answer => Characters.Net_rs_knight_levelup_gold(answer));
        Hear<rs_char_levelup_dragonstone>(answer => Characters.Net_rs_char_levelup_dragonstone(answer));
        Hear<rs_god_levelup_core>(answer => Characters.Net_rs_god_levelup_core(answer));
        Hear<rs_knight_reset>(answer => Characters.Net_rs_knight_reset(answer));
        Hear<rs_knight_soulstone2knight>(answer => Characters.Net_rs_knight_soulstone2knight(answer));
        Hear<rs_knight_promo_gradeup>(answer => Characters.Net_rs_knight_Promo_Upgrade(answer));
        Hear<rs_knight_awakening_gradeup>(answer => Characters.Net_rs_knight_Awaken_gradeup(answer));
        Hear<rs_knight_transcendence>(answer => Characters.Net_rs_knight_transcendence(answer));
    }
}
