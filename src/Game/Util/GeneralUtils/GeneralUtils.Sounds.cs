/*
 * Turns things that happen in the game into sound ids and hands them to the JukeBox. Numbered
 * events, such as a kind of battle or a button, look up their id by position in a Choice table,
 * while the rest name it in the method. Either way the effect goes through Play, which drops an
 * empty id, so a number that its table lacks stays silent. Background music skips Play and goes
 * straight to PlayBgm.
 */
namespace Hourgate.Game;

// Which sound goes with what happens. Screens never name one themselves.
static partial class GeneralUtils
{
    /// <summary>
    /// Position is the rule here: 0 gives cvsnd_UI_victory_mission and 3 gives
    /// cvsnd_UI_victory_Ctower. Keep the order equal to that of failures, since one kind of battle
    /// indexes both.
    /// </summary>
    [Sound] static readonly Choice<string> successes = new(0, Names("cvsnd_UI_victory_*", "mission SpMisstion PVP Ctower")) { Fallback = "" };
    [Sound] static readonly Choice<string> failures = new(0, Names("cvsnd_UI_defeat_*", "mission SpMisstion PVP Ctower")) { Fallback = "" };
    /// <summary>
    /// Callers pass bare numbers counted from 0, so a new name belongs at the end; one put in the
    /// middle would shift the sound of every button after it.
    /// </summary>
    [Sound] static readonly Choice<string> clicks1 = new(0, Names("cvsnd_UI_*",
        "MenuHead_open fellow_partyNumTab menu_open legacy_tap_legacyNum equip_tap_equipNum tap_PartyNum_SpMission clan_attendance StandTap_join_SpMission tap_Party_SpMission")) { Fallback = "" };
    /// <summary>
    /// Numbers mean nothing across the three click tables: 2 is menu_open in the first,
    /// challenge_reward here and mailBox_reward in the third.
    /// </summary>
    [Sound] static readonly Choice<string> clicks2 = new(0, Names("cvsnd_UI_*",
        "button_touch button_touch2 challenge_reward shop_getReward fellow_init_succ equip_init_succ select_Faction reward_get agent_changeName")) { Fallback = "" };
    [Sound] static readonly Choice<string> clicks3 = new(0, Names("cvsnd_UI_*",
        "PVP_getReward tap_mailBox mailBox_reward PartyTap_except_SpMission battle_looting summon_process_post summon_process_pre")) { Fallback = "" };
    /// <summary>
    /// Level-ups and promotions are separate entries: 4 is legacy_LvUp, 5 is legacy_promotion.
    /// </summary>
    [Sound] static readonly Choice<string> upgrades = new(0, Names("cvsnd_UI_*",
        "fellow_force_LvUp fellow_promotion faction_force_LvUp faction_skill_LvUp legacy_LvUp legacy_promotion equip_LvUp equip_promotion")) { Fallback = "" };
    [Sound] static readonly Choice<string> tabs = new(0, Names("cvsnd_UI_*",
        "tap_touch legacy_tap_legacyParts equip_tap_equipParts PVP_tap_ranking tap_challenge tap_ranking status_tap")) { Fallback = "" };
    [Sound] static readonly Choice<string> secretFiles = new(0, Names("cvsnd_UI_Collection_*", "close open LvUp UP")) { Fallback = "" };

    // By kind of battle: stages, special missions, duels, the tower.
    public static void PlayContentSuccessSound(int kind) => Play(successes[kind]);
    public static void PlayContentFailSound(int kind) => Play(failures[kind]);

    // By the number that a button has in the tables above; others are silent.
    public static void PlayButtonClickSound_Type1(int index) => Play(clicks1[index]);
    public static void PlayButtonClickSound_Type2(int index) => Play(clicks2[index]);
    public static void PlayButtonClickSound_Type3(int index) => Play(clicks3[index]);
    public static void PlayUpgradePromotionSound(int index) => Play(upgrades[index]);
    public static void PlayTabChangeSound(int index) => Play(tabs[index]);
    public static void PlaySecretFileSound(int index) => Play(secretFiles[index]);

    public static void PlayCharacterLevelUpSound() => Play("cvsnd_UI_fellow_LvUp");
    /// <summary>
    /// Shares its id with PlayCharacterLevelUpSound, so replacing that sound changes both moments.
    /// </summary>
    public static void PlayKnightTranSound() => Play("cvsnd_UI_fellow_LvUp");
    public static void PlayArtifactChangeSound() => Play("cvsnd_UI_legacy_wear");
    public static void PlayEquipChangeSound() => Play("cvsnd_UI_equip_wear");
    public static void PlayRebirthSuccessSound() => Play("cvsnd_UI_timeLeap_success");
    public static void PlayTrainingCenterLevelUpSound() => Play("cvsnd_UI_trainingCenter_LvUp");
    public static void PlayGetSafeBoxSound() => Play("cvsnd_UI_tPoint_looting_succ");
    public static void PlayEmptySafeBoxBtnSound() => Play("cvsnd_UI_tPoint_looting_fail");
    public static void PlayPortalDestructionSound() => Play("cvsnd_UI_portal");
    public static void PlayRefreshListSound() => Play("cvsnd_UI_shop_renewal");
    public static void PlayGachaSuccessSound() => Play("cvsnd_UI_summon_success");
    public static void PlayEffectSoundTxt1() => Play("KAVRO75_TXT_01");
    public static void PlayEffectSoundRuneUp() => Play("KAVRO75_RUNE_UP");
    /// <summary>
    /// The number becomes part of the id, so 2 plays KAVRO75_GOD2_AP. Below 1 the id is empty and
    /// Play stays silent; there is no upper limit here.
    /// </summary>
    public static void PlayGodAppearCutSceneSound(int god) => Play(god >= 1 ? $"KAVRO75_GOD{god}_AP" : "");

    public static void PlayPopupOpenSound() => Play("cvsnd_UI_popup_open");

    /// <summary>Popups also close when the game ends, which must not start the sound player anew.</summary>
    public static void PlayPopupCloseSound()
    {
        // The test must come before Play, which reaches for JukeBox.Instant.
        if (JukeBox.Verify()) Play("cvsnd_UI_popup_close");
    }

    public static void PlayBgmTitle() => JukeBox.Instant.PlayBgm("BGM_04");
    public static void PlayBgmMainBattle() => JukeBox.Instant.PlayBgm("BGM_01");
    public static void PlayBgmRaid() => JukeBox.Instant.PlayBgm("BGM_02");
    /// <summary>
    /// The same track as for raids.
    /// </summary>
    public static void PlayBgmPrologue() => JukeBox.Instant.PlayBgm("BGM_02");
    public static void PlayBgmDGod() => JukeBox.Instant.PlayBgm("BGM_03");

    // Moments that are silent on purpose, kept apart so that each can get a sound.
    public static void PlayGodTransformSound() { }
    public static void PlayRewardSound() { }
    public static void PlayEffectSoundRaidSkillUpgradeSuccess() { }
    public static void PlaySummonFXMechanicalSound() { }
    public static void PlaySummonFXLightningBallSound() { }

    static void Play(string id)
    {
        // Empty ids come from the fallbacks of the tables and from a god below 1. They end here,
        // before JukeBox.Instant is even touched.
        if (id != "") JukeBox.Instant.Play(id);
    }
}
