using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shakes its node for a moment and puts it back.</summary>
public sealed class UIShakeEffecter : Component
{
    Vec3 rest;
    float left;

    public float Seconds { get; set; } = 0.15f;
    public float Strength { get; set; } = 6;

    public void Shake()
    {
        // Not where a shake has just thrown it: it would wander off.
        if (left <= 0) rest = Node.Position;
        left = Seconds;
    }

    // Whoever moves it meanwhile must find it in its place.
    protected override void OnDisabled() => Go(left);

    protected override void OnLateFrame() => Go(Host.Clock.Delta);

    void Go(float seconds)
    {
        if (left <= 0) return;
        left -= seconds;
        Node.Position = left > 0 ? rest + new Vec3(Throw(), Throw()) : rest;

        float Throw() => (Host.Random.NextSingle() * 2 - 1) * Strength;
    }
}
