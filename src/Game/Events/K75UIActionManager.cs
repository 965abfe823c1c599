using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Tells what happens in a battle, moment by moment, to whatever shows or counts it. Nothing here allocates.</summary>
public sealed class K75UIActionManager : ScriptSingleton<K75UIActionManager>
{
    /// <summary>The curtain rises over a stage, of that number; what the last one left is still there.</summary>
    public readonly Handlers<int> main_battle_in = new();
    public readonly Handlers main_battle_start = new(), main_battle_out = new();
    public readonly Handlers dgod_battle_enter = new(), dgod_battle_exit = new(), raid_battle_enter = new(), raid_battle_exit = new();

    public readonly Handlers<DamageAction> damage_action_event = new();
    public readonly Handlers<K75Entity> spawn_action = new(), die_action = new(), char_delete_action = new();
    public readonly Handlers<HealthAction> show_hp = new();
    public readonly Handlers<HitNotifyAction> show_hit_notify = new();
    public readonly Handlers<float> camera_shake = new(); // how strongly

    // A bonus has come to bear: of a purchase, or of a knight.
    public readonly Handlers<BS_BASE_SHOP> premium_skill_character_revival = new(), premium_skill_mainstage_skip = new();
    public readonly Handlers<K75CharacterData, int> character_skill_mainstage_skip = new(); // and how many stages
    public readonly Handlers skill_gamespeed5x = new();
    public readonly Handlers<K75Entity, BS_BASE_SYS_EFFECT> character_promo_skill_notify = new();
}

/// <summary>A blow that has struck. <see cref="Immune"/> is the protection that it met, if any.</summary>
public readonly record struct DamageAction(K75Entity Source, K75Entity Target, K75SkillType Skill, BigDecimal Damage, bool Critical, SysEffectType Immune);

public readonly record struct HealthAction(K75Entity Entity, BigDecimal Total, BigDecimal Current);

/// <param name="Index">Which missile or effect of its attack it was, from 0.</param>
public readonly record struct HitNotifyAction(K75HitNotifyType Type, K75Entity Entity, int Index);
