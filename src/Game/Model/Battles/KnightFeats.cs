using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Who on the player's side has done how much in a battle, whoever has dealt most first. The hero has nothing to prove.</summary>
/// <param name="countsGods">Only raids do: there the god does more than all knights together.</param>
public sealed class KnightFeats(bool countsGods = false)
{
    readonly List<KnightDamage> all = [];

    public IReadOnlyList<KnightDamage> All => all;

    /// <summary>As with every blow.</summary>
    public readonly Handlers Changed = new();

    /// <summary>Begins to count for a battle. Whoever isn't listed yet is with his first blow.</summary>
    /// <param name="listsParty">Whether the party that fights now is listed from the start.</param>
    public void Begin(bool listsParty)
    {
        all.Clear();
        if (listsParty)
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
        var place = Find(action.Source);
        if (place < 0)
        {
            if (action.Source is not K75Character { CharAttr: { myChar: true, charData: var newcomer, currHp: var health } } || !Counts(newcomer)) return;
            place = all.Count;
            all.Add(new(newcomer) { HasFallen = health <= 0 }); // his missile may land after him
        }
        var knight = all[place];
        knight.Damage += action.Damage;
        // PERF: blows come by the dozen; one rises past few.
        for (; place > 0 && all[place - 1].Damage < knight.Damage; place--) all[place] = all[place - 1];
        all[place] = knight;
        Changed.Call(this);
    }

    bool Counts(K75CharacterData who) => who.characterType == CharacterType.UNIT || countsGods && who.characterType == CharacterType.GOD;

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
