using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Somebody who waits for his entrance.</summary>
public readonly record struct K75SpawnData(K75CharacterData Data, StageMonsterGrade Grade, Vec3 Place, float Delay);

/// <summary>Lets fighters enter one after the other.</summary>
public sealed class K75SpawnQueue
{
    readonly List<K75SpawnData> waiting = [];

    public int Count => waiting.Count;

    public void Add(in K75SpawnData spawn) => waiting.Add(spawn);
    public void Clear() => waiting.Clear();

    public void Advance(float elapsed)
    {
        for (var i = 0; i < waiting.Count; i++) waiting[i] = waiting[i] with { Delay = waiting[i].Delay - elapsed };
    }

    /// <summary>One whose time has come; several may enter in one frame.</summary>
    public bool TryNext(out K75SpawnData spawn)
    {
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i].Delay > 0) continue;
            spawn = waiting[i];
            waiting.RemoveAt(i);
            return true;
        }
        spawn = default;
        return false;
    }
}

/// <summary>Rows, by their heights, of which nobody gets one twice before all others are taken.</summary>
public sealed class FreeRows(float[] all)
{
    readonly List<float> free = [];

    public void Reset() => free.Clear();

    /// <param name="chance">None: in their order.</param>
    public float Take(Random? chance)
    {
        if (free.Count == 0) free.AddRange(all);
        var place = chance?.Next(free.Count) ?? 0;
        var row = free[place];
        free.RemoveAt(place);
        return row;
    }
}

/// <summary>The rows in which one side walks, by their heights.</summary>
public sealed class SpawnLines(float[] ground, float[] air)
{
    readonly FreeRows free = new(ground);

    public void Reset() => free.Reset();

    /// <summary>How many others may hide somebody on the ground: from 0 in the nearest row to 1 in the farthest.</summary>
    public float Farness(float height) => Math.Clamp((height - ground[0]) / (ground[^1] - ground[0]), 0, 1);

    public float Next(K75CharacterData who, Random chance)
    {
        // Not quite in the row, so that two who meet there aren't one behind the other.
        var shift = 2 * chance.NextSingle() - 1;
        if (K75CharacterUtil.isAirCharacter(who)) return air[chance.Next(air.Length)] + shift;
        return free.Take(chance) + shift;
    }
}
