using Hourgate.Engine;

namespace Hourgate.Game;

// Who has done how much in the battle for a floor.
public sealed partial class K75DungeonModel
{
    readonly List<KnightDamage> damages = [];

    /// <summary>The knights of the party, whoever has dealt most first. The hero has nothing to prove.</summary>
    public IReadOnlyList<KnightDamage> DamageAmounts => damages;

    /// <summary>They have changed, as with every blow.</summary>
    public readonly Handlers dungeon_Damage_Update = new();

    /// <summary>Begins to count for the party that fights now.</summary>
    public void ClearDamageAmount()
    {
        damages.Clear();
        foreach (var knight in Models.mlCharacter.Known(Models.mlCharacter.ActiveParty)) damages.Add(new(knight));
        dungeon_Damage_Update.Call(this);
    }

    void ListenToBattle()
    {
        var battle = K75UIActionManager.Instant;
        battle.damage_action_event.Add(GetDamageAmount);
        battle.die_action.Add(OnCharacterDeath);
    }

    void GetDamageAmount(DamageAction action)
    {
        if (Find(action.Source) is not (>= 0 and var place)) return;
        var knight = damages[place];
        knight.Damage += action.Damage;
        // PERF: blows come by the dozen; one rises past few.
        for (; place > 0 && damages[place - 1].Damage < knight.Damage; place--) damages[place] = damages[place - 1];
        damages[place] = knight;
        dungeon_Damage_Update.Call(this);
    }

    void OnCharacterDeath(K75Entity entity)
    {
        if (Find(entity) is not (>= 0 and var place)) return;
        damages[place].HasFallen = true;
        dungeon_Damage_Update.Call(this);
    }

    int Find(K75Entity? entity)
    {
        if (!isPlaying || entity is not K75Character { CharAttr: { myChar: true, charData: var knight } }) return -1;
        for (var i = 0; i < damages.Count; i++)
            if (damages[i].Knight == knight) return i;
        return -1;
    }
}

/// <summary>What a knight has done in a battle.</summary>
public sealed class KnightDamage(K75CharacterData knight)
{
    public K75CharacterData Knight => knight;
    public BigDecimal Damage { get; internal set; } = BigDecimal.ZERO;
    public bool HasFallen { get; internal set; }
}
