using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who in the party has done how much in a battle, whoever has dealt most first. Hero and god have nothing to prove.</summary>
public sealed class KnightFeats
{
    readonly List<KnightDamage> all = [];

    public IReadOnlyList<KnightDamage> All => all;

    /// <summary>As with every blow.</summary>
    public readonly Handlers Changed = new();

    /// <summary>Begins to count for the party that fights now.</summary>
    public void Begin()
    {
        all.Clear();
        foreach (var knight in Characters.Known(Characters.ActiveParty)) all.Add(new(knight));
        Changed.Call(this);
    }

    /// <param name="isCounting">Whether what is fought now is the battle in question.</param>
    internal void Listen(Func<bool> isCounting)
    {
        var battle = K75UIActionManager.Instant;
        battle.damage_action_event.Add(action =>
        {
            if (isCounting()) Count(action);
        });
        battle.die_action.Add(entity =>
        {
            if (!isCounting() || Find(entity) is not (>= 0 and var place)) return;
            all[place].HasFallen = true;
            Changed.Call(this);
        });
    }

    void Count(DamageAction action)
    {
        if (Find(action.Source) is not (>= 0 and var place)) return;
        var knight = all[place];
        knight.Damage += action.Damage;
        // PERF: blows come by the dozen; one rises past few.
        for (; place > 0 && all[place - 1].Damage < knight.Damage; place--) all[place] = all[place - 1];
        all[place] = knight;
        Changed.Call(this);
    }

    int Find(K75Entity? entity)
    {
        if (entity is not K75Character { CharAttr: { myChar: true, charData: var knight } }) return -1;
        for (var i = 0; i < all.Count; i++)
            if (all[i].Knight == knight) return i;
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
