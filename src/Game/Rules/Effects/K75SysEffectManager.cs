using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>The kinds of battle, each of which has totals of its own.</summary>
public enum K75SysEffectFinalType : sbyte { Story, Dungeon, PvP, DGod, Raid }

/// <summary>Where lasting bonuses come from.</summary>
public enum K75SysEffectGroup : sbyte { ActivePartyPassiveSkill, Artifact, Equipment, SecretFile }

/// <summary>What all lasting bonuses of the player come to. What concerns the whole account stands in the hero's totals.</summary>
public sealed class K75SysEffectManager : ScriptSingleton<K75SysEffectManager>
{
    public readonly Dictionary<K75SysEffectFinalType, K75SysEffect> HeroTotalSysFinal =
        Enum.GetValues<K75SysEffectFinalType>().ToDictionary(type => type, _ => new K75SysEffect());

    /// <summary>What each source adds by itself.</summary>
    public readonly Dictionary<K75SysEffectGroup, K75SysEffect> Sources =
        Enum.GetValues<K75SysEffectGroup>().ToDictionary(group => group, _ => new K75SysEffect());

    /// <summary>The hero's totals have been summed up anew.</summary>
    public readonly Handlers sys_effect_hero_update_data = new();
}
