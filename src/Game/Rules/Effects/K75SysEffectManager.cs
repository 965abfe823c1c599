using Hourgate.Engine;
using static Hourgate.Game.K75SysEffectFinalType;

namespace Hourgate.Game;

/// <summary>The kinds of battle, each of which has totals of its own.</summary>
public enum K75SysEffectFinalType : sbyte { Story, Dungeon, PvP, DGod, Raid }

/// <summary>Where lasting bonuses come from.</summary>
public enum K75SysEffectGroup : sbyte { ActivePartyPassiveSkill, Artifact, Equipment, SecretFile }

/// <summary>
/// What all lasting bonuses of the player come to, for each fighter and kind of battle. What concerns the whole account
/// stands in the hero's totals. Who changes a source marks it; all is summed up anew once a frame at most.
/// </summary>
public sealed class K75SysEffectManager : ScriptSingleton<K75SysEffectManager>
{
    static readonly K75SysEffectFinalType[] kinds = Enum.GetValues<K75SysEffectFinalType>();
    static readonly K75SysEffectGroup[] items = [K75SysEffectGroup.Equipment, K75SysEffectGroup.Artifact, K75SysEffectGroup.SecretFile];

    readonly K75SysEffectPassive[] passives = [.. kinds.Select(kind => new K75SysEffectPassive(kind))];
    readonly HashSet<K75SysEffectGroup> dirty = [.. Enum.GetValues<K75SysEffectGroup>()];
    bool isReserveDirty;
    List<long>? fighters; // the list that was summed up last

    public K75SysEffectManager() => Sources = new Dictionary<K75SysEffectGroup, K75SysEffect>
    {
        [K75SysEffectGroup.ActivePartyPassiveSkill] = passives[(int)Story].Shared,
        [K75SysEffectGroup.Artifact] = new(),
        [K75SysEffectGroup.Equipment] = new(),
        [K75SysEffectGroup.SecretFile] = new(),
    };

    /// <summary>What each source adds by itself, on the road.</summary>
    public IReadOnlyDictionary<K75SysEffectGroup, K75SysEffect> Sources { get; }

    public readonly Dictionary<K75SysEffectFinalType, K75SysEffect> HeroTotalSysFinal = kinds.ToDictionary(kind => kind, _ => new K75SysEffect());
    public readonly Dictionary<K75SysEffectFinalType, K75SysEffect> GodTotalSysFinal = kinds.ToDictionary(kind => kind, _ => new K75SysEffect());

    /// <summary>What concerns the whole account, in whichever battle the player is.</summary>
    public K75SysEffect AccountTotal => HeroTotalSysFinal[Story];

    /// <summary>Those of the knights, by their serials.</summary>
    public readonly Dictionary<K75SysEffectFinalType, Dictionary<long, K75SysEffect>> DicTotalSysFinal = kinds.ToDictionary(kind => kind, _ => new Dictionary<long, K75SysEffect>());

    // The totals of the party, of the reserve and of the hero have been summed up anew.
    public readonly Handlers sys_effect_active_party_update_data = new(), sys_effect_inactive_party_update_data = new(), sys_effect_hero_update_data = new();

    public void SetDirtyFlags(K75SysEffectGroup group)
    {
        dirty.Add(group);
        if (items.Contains(group)) isReserveDirty = true; // items strengthen everybody
    }

    public void SetInactivePartyDirtyFlag() => isReserveDirty = true;

    public void LateUpdateData()
    {
        // Raids, missions and dungeons that ban somebody are fought by others than the road.
        if (fighters != Characters.ActiveParty)
        {
            fighters = Characters.ActiveParty;
            SetDirtyFlags(K75SysEffectGroup.ActivePartyPassiveSkill);
            SetInactivePartyDirtyFlag();
        }
        if (dirty.Count > 0)
        {
            if (dirty.Contains(K75SysEffectGroup.ActivePartyPassiveSkill))
                foreach (var kind in kinds)
                    if (kind != Dungeon) passives[(int)kind].SumUp(PartyOf(kind));
            foreach (var group in items)
                if (dirty.Contains(group)) SumUpItems(group);
            dirty.Clear();
            // In a dungeon everybody stays as he has entered it.
            foreach (var kind in kinds)
                if (kind != Dungeon) SumUpParty(kind);
            sys_effect_active_party_update_data.Call(this);
            sys_effect_hero_update_data.Call(this);
        }
        if (!isReserveDirty) return;
        isReserveDirty = false;
        foreach (var knight in Characters.Known(Characters.InactivePartyList))
        {
            if (fighters.Contains(knight.serialId)) continue; // he fights all the same
            foreach (var kind in kinds) SumUp(DicTotalSysFinal[kind].GetOrAdd(knight.serialId), knight, kind, isInParty: false);
        }
        sys_effect_inactive_party_update_data.Call(this);
        sys_effect_hero_update_data.Call(this);
    }

    /// <summary>The battle on the stage gives way to one in a dungeon.</summary>
    public void UpdateDungeonPassive()
    {
        passives[(int)Dungeon].SumUp(PartyOf(Dungeon));
        SumUpParty(Dungeon);
    }

    /// <summary>
    /// Those who fight count for their own battle, and everywhere else the party of the road, so that the estates don't lose
    /// whom a dungeon bans. Only in raids it is those who fight, for whoever brings others back sooner is read from the road.
    /// </summary>
    static IEnumerable<K75CharacterData> PartyOf(K75SysEffectFinalType kind) =>
        Characters.Known(Journey.IsRaidBattle || Journey.ConvertSysEffectFinalType == kind ? Characters.ActiveParty : Characters.PartyOfTheRoad);

    void SumUpItems(K75SysEffectGroup group)
    {
        var sum = Sources[group];
        sum.ResetAll();
        if (group == K75SysEffectGroup.Equipment) Models.mlEquipmentInventory.AddEffects(sum);
        else if (group == K75SysEffectGroup.Artifact) Models.mlArtifactInventory.AddEffects(sum);
        else Models.mSecretFile.AddEffects(sum);
    }

    void SumUpParty(K75SysEffectFinalType kind)
    {
        foreach (var knight in PartyOf(kind)) SumUp(DicTotalSysFinal[kind].GetOrAdd(knight.serialId), knight, kind, isInParty: true);
        SumUp(HeroTotalSysFinal[kind], Characters.heroCharData, kind, isInParty: true);
        SumUp(GodTotalSysFinal[kind], Characters.GodCharData, kind, isInParty: true);
    }

    void SumUp(K75SysEffect total, K75CharacterData? fighter, K75SysEffectFinalType kind, bool isInParty)
    {
        total.ResetAll();
        if (fighter?.table is not { } row) return;
        if (isInParty) passives[(int)kind].AddTo(total, fighter, row);
        // Against other players and the bosses of raids only the party itself counts.
        if (isInParty && kind is (PvP or Raid)) return;
        foreach (var group in items)
        {
            var source = Sources[group];
            foreach (var type in source.ActiveEffects)
            {
                // Attack bonuses are for those who attack that way, and the hero doesn't fight with them.
                if (type == SysEffectType.INCREASE_PHYSICAL_ATTACK_ABLITY && !Attacks(CharacterAttackType.PHYSICAL)) continue;
                if (type == SysEffectType.INCREASE_MAGICAL_ATTACK_ABLITY && !Attacks(CharacterAttackType.MAGICAL)) continue;
                var value = source.GetValueFor(type, row) + source.GetValue(type, SysEffectTargetType.MY_SELF);
                if (kind == DGod) value += source.GetValue(type, SysEffectTargetType.DGOD_ALL);
                if (kind == PvP) value += source.GetValue(type, SysEffectTargetType.PVP_ALL);
                if (value != 0) total.MultiplyOrAddToFinalValue(type, value);
            }
        }

        bool Attacks(CharacterAttackType how) => row.AttackType == how && row.Type != CharacterType.HERO;
    }
}
