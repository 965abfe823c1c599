namespace Hourgate.Game;

/// <summary>The kinds of battle, each of which has totals of its own.</summary>
public enum K75SysEffectFinalType : sbyte { Story, Dungeon, PvP, DGod, Raid }

/// <summary>What all lasting bonuses of the player come to. What concerns the whole account stands in the hero's totals.</summary>
public sealed class K75SysEffectManager : ScriptSingleton<K75SysEffectManager>
{
    public readonly Dictionary<K75SysEffectFinalType, K75SysEffect> HeroTotalSysFinal =
        Enum.GetValues<K75SysEffectFinalType>().ToDictionary(type => type, _ => new K75SysEffect());
}
