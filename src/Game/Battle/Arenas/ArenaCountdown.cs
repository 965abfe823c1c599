using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Counts down to a defeat, for a party in which nobody is left who could strike those who are.</summary>
public sealed class ArenaCountdown
{
    const int Seconds = 5;

    float left;
    int told;

    /// <summary>The seconds that are left, once for each of them, down to 0.</summary>
    public readonly Handlers<int> Step = new();

    public void Reset() => (left, told) = (0, 0);

    /// <summary>Begins, unless it runs already. It never stops: whoever could help has fallen.</summary>
    public void Start()
    {
        if (left > 0) return;
        (left, told) = (Seconds, Seconds);
        Step.Call(this, told);
    }

    /// <summary>Lets time pass; answers whether it has just run out.</summary>
    public bool Advance(float elapsed)
    {
        if (left <= 0) return false;
        left = Math.Max(0, left - elapsed);
        if ((int)MathF.Ceiling(left) is var now && now < told) Step.Call(this, told = now);
        return left == 0;
    }
}
