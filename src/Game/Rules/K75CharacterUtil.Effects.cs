/*
 * Names the layouts that a battle shows around a character. Names with one fixed use are
 * constants; the others are looked up in two tables, a hit notice by its number and a lasting
 * effect by its type. Both lookups answer with an empty name where nothing is to be shown, so a
 * caller has to expect that before it asks for a layout. The names stand without their folder.
 * Both tables are filled when the class is first set up, so no call has to come before another.
 */
using static Hourgate.Game.SysEffectType;

namespace Hourgate.Game;

// What battles show around characters: layouts in a folder of their own, by odd names that patches know too.
public static partial class K75CharacterUtil
{
    /// <summary>
    /// Has to stay a constant, since the attributes below take it as their argument. It ends with a
    /// slash, so a name can follow it directly.
    /// </summary>
    public const string CommonEffectFolder = "BG/Effect/";

    /// <summary>
    /// Callers in other assemblies compile the values of constants into their own code, so a
    /// changed name reaches them only when they are built again.
    /// </summary>
    [Layout(CommonEffectFolder)]
    public const string
        BowingEffect = "effect_bowing", AbsorbEffect = "effect_absorb_damage", FallEffect = "effect_fall";

    /// <summary>As a transformed god enters the battle and leaves it; found where its skills' effects are.</summary>
    [Effect] public const string GodSpawnEffect = "god-spawn", GodDespawnEffect = "god-despawn";

    /// <summary>
    /// A name's place is the number of its K75HitNotifyType, counted from 0. The three empty names
    /// hold places 14 to 16, which show nothing; without them the last name would slide from 17 to
    /// 14 and notice 17 would lose its layout.
    /// </summary>
    [Layout(CommonEffectFolder)] static readonly Choice<string> hitNotices = new(0,
        "k75char_cirtical", "k75char_miss", "k75char_physical_immune", "k75char_magical_immune", "k75char_piercing_immune", "k75char_stun_immune",
        "k75char_silence_immune", "k75char_knockback_immune", "k75char_slow_immune", "k75char_blind_immune", "k75char_confusion_immune",
        "k75char_freeze_immune", "k75char_melee_immune", "k75char_range_immune", "", "", "", "k75char_noncri_immune") { Fallback = "" };

    /// <summary>
    /// Types may share a layout, as both decreases of defence do. A type without a line here gets
    /// an empty name from GetCommonEffPrefabName. A type written twice wouldn't fail: the later
    /// line would quietly win.
    /// </summary>
    [Layout(CommonEffectFolder)] static readonly Dictionary<SysEffectType, string> stateEffects = new()
    {
        [HEALING] = "effect_heal",
        [DOT_DAMAGE] = "effect_debuff_dot",
        [POISON_DAMAGE] = "effect_debuff_poison",
        [STUN_ATTACK] = "effect_debuff_stun",
        [SILENCE_ATTACK] = "effect_debuff_silent",
        [SLOW_ATTACK] = "effect_debuff_slow",
        [BLIND_ATTACK] = "effect_debuff_bliend",
        [CONFUSION_ATTACK] = "effect_debuff_confuse",
        [FREEZING_ATTACK] = "effect_debuff_freezing",
        [CURSE_ATTACK] = "effect_debuff_curse",
        [PARALYSIS_ATTACK] = "effect_debuff_paralysis_target",
        [BOWING_ATTACK] = "effect_debuff_kneedown_target",
        [PHYSICAL_DAMAGE_RESIST] = "effect_physical_damage_resist",
        [MAGICAL_DAMAGE_RESIST] = "effect_magical_damage_resist",
        [CRITICAL_DAMAGE_ONLY] = "effect_critical_damage_only",
        [MELEE_DAMAGE_RESIST] = "effect_melee_damage_resist",
        [RANGE_DAMAGE_RESIST] = "effect_range_damage_resist",
        [HUMAN_DAMAGE_RESIST] = "effect_human_damage_resist",
        [VELISH_DAMAGE_RESIST] = "effect_corvanta_damage_resist",
        [WEREWOLF_DAMAGE_RESIST] = "effect_werewolf_damage_resist",
        [REFLECT_DAMAGE] = "effect_buff_Reflect",
        [INCREASE_ATTACK_ABLITY] = "effect_buff_atkup",
        [INCREASE_PHYSICAL_ATTACK_ABLITY] = "effect_buff_atkup_phy",
        [INCREASE_MAGICAL_ATTACK_ABLITY] = "effect_buff_atkup_mag",
        [INCREASE_ATTACK_SPEED] = "effect_buff_speedup_attack",
        [INCREASE_MOVE_SPEED] = "effect_buff_speedup_move",
        [INCREASE_CRITICAL_RATIO] = "effect_buff_critical",
        [INCREASE_CRITICAL_DAMAGE] = "effect_buff_critical_dmgup",
        [INCREASE_STAMINA] = "effect_buff_inc_hp",
        [INCREASE_PHYSICAL_DEFENSE] = "effect_buff_phydefup",
        [INCREASE_MAGICAL_DEFENSE] = "effect_buff_magdefup",
        [INCREASE_AVOID_RATIO] = "effect_buff_inc_avoid",
        [DECREASE_ATTACK_ABLITY] = "effect_debuff_atkdown",
        [DECREASE_PHYSICAL_DEFENSE] = "effect_debuff_defdown",
        [DECREASE_MAGICAL_DEFENSE] = "effect_debuff_defdown",
        [DEBUFF_OFF] = "effect_buff_cure",
        [HP_LEECH_AURA] = "effect_absorb_aura",
        [DEFENCE_PIERCING_DAMAGE] = "effect_buff_pass_shield",
        [INVINCIBILITY] = "effect_buff_invincibility",
        [INCREASE_ALL_DEFENSE] = "effect_buff_inc_all_defense",
        [BERSERKER_MODE] = "effect_buff_berserker_mode",
        [PRIORITY_SPAWN] = "effect_specialEX_common_01",
    };

    /// <summary>What floats up over whoever was hit; empty where nothing does, as over the invincible.</summary>
    public static string GetBehaviorPrefabName(K75HitNotifyType notice) => hitNotices[(int)notice];

    /// <summary>What shows on a character for as long as an effect lasts; empty for effects that nobody sees.</summary>
    public static string GetCommonEffPrefabName(SysEffectType type) => stateEffects.GetValueOrDefault(type, "");
}
