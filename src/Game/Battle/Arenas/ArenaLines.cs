namespace Hourgate.Game;

/// <summary>
/// The rows in which a party enters an arena, by their heights. Nobody gets a row twice before all others are taken.
/// </summary>
/// <param name="between">Pixels from one row on the ground to the next.</param>
/// <param name="isMixed">Whether those who strike from afar share the rows with those who don't. Else the latter spread evenly.</param>
public sealed class ArenaLines(float between, bool isMixed)
{
    const float Lowest = -210, LowestInAir = 35, BetweenInAir = 25;

    static readonly int[] ground = [0, 2, 4, 6, 1, 3, 5], air = [1, 2, 3];

    readonly List<int> near = [], far = [], above = [];

    public void Reset()
    {
        near.Clear();
        far.Clear();
        above.Clear();
    }

    /// <summary>The height of a row of those who fly, from 0.</summary>
    public static float InAir(int row) => LowestInAir + BetweenInAir * row;

    /// <param name="isBack">Whether he has fallen before.</param>
    public float Next(K75CharacterData who, Random chance, bool isBack = false)
    {
        // Not quite in the row, so that two who meet there aren't one behind the other.
        var shift = 2 * chance.NextSingle() - 1;
        // The god comes in the lowest row in the air, and comes back in one of the others, like everybody.
        if (K75CharacterUtil.isAirCharacter(who)) return InAir(who.characterType == CharacterType.GOD && !isBack ? 0 : Take(above, air, chance)) + shift;
        var isNear = !isMixed && K75CharacterUtil.isMeleeAttack(who);
        return Lowest + between * Take(isNear ? near : far, ground, isNear ? null : chance) + shift;
    }

    static int Take(List<int> free, int[] all, Random? chance)
    {
        if (free.Count == 0) free.AddRange(all);
        var place = chance?.Next(free.Count) ?? 0;
        var row = free[place];
        free.RemoveAt(place);
        return row;
    }
}
