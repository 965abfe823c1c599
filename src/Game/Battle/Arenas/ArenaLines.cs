namespace Hourgate.Game;

/// <summary>The rows in which a party enters an arena, by their heights.</summary>
/// <param name="between">Pixels from one row on the ground to the next.</param>
/// <param name="isMixed">Whether those who strike from afar share the rows with those who don't. Else the latter spread evenly.</param>
public sealed class ArenaLines(float between, bool isMixed)
{
    const float Lowest = -210, LowestInAir = 35, BetweenInAir = 25;

    readonly FreeRows near = new(OnGround(between)), far = new(OnGround(between)), above = new([InAir(1), InAir(2), InAir(3)]);

    public void Reset()
    {
        near.Reset();
        far.Reset();
        above.Reset();
    }

    /// <summary>The height of a row of those who fly, from 0.</summary>
    public static float InAir(int row) => LowestInAir + BetweenInAir * row;

    /// <param name="isBack">Whether he has fallen before.</param>
    public float Next(K75CharacterData who, Random chance, bool isBack = false)
    {
        // Not quite in the row, so that two who meet there aren't one behind the other.
        var shift = 2 * chance.NextSingle() - 1;
        // The god comes in the lowest row in the air, and comes back in one of the others, like everybody.
        if (K75CharacterUtil.isAirCharacter(who)) return (who.characterType == CharacterType.GOD && !isBack ? InAir(0) : above.Take(chance)) + shift;
        return (!isMixed && K75CharacterUtil.isMeleeAttack(who) ? near.Take(null) : far.Take(chance)) + shift;
    }

    static float[] OnGround(float between) => Array.ConvertAll([0, 2, 4, 6, 1, 3, 5], row => Lowest + between * row);
}
