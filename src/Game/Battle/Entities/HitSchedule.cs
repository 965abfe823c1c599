namespace Hourgate.Game;

/// <summary>The blows that an attack deals out over time, once it has arrived.</summary>
struct HitSchedule
{
    int next, count;
    float interval, time;

    public readonly bool IsEmpty => next >= count;

    /// <summary>Begins with a blow at once. Damage that is split comes in several, at equal intervals.</summary>
    public void Start(in K75Skill skill) => (next, count, interval, time) = (0, Math.Max(1, skill.DamageSplitCount), skill.DamageSplitTime, 0);

    /// <summary>The number of a blow that has fallen due; there may be several in one frame.</summary>
    public bool TryNext(out int number)
    {
        number = next;
        if (IsEmpty || time < next * interval) return false;
        next++;
        return true;
    }

    public void Advance(float elapsed) => time += elapsed;
}
