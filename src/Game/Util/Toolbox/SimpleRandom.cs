namespace Hourgate.Game;

/// <summary>Chance that repeats from its seed on every machine: numbers from 0 to 32767.</summary>
public sealed class SimpleRandom
{
    long m_nextval;

    public void seed(int seed) => m_nextval = seed;

    public int rand()
    {
        m_nextval = unchecked(m_nextval * 214013 + 2531011);
        return (int)(m_nextval >> 16) & 32767;
    }
}
