namespace Hourgate.Game;

/// <summary>What lies above what in a battle.</summary>
public static class GameRenderLayer
{
    public const int
        K75BGEffectLOrder = 10, K75ShadowLOrder = 20, K75TimeStoneLOrder = 50, K75GoldLOrder = 70,
        K75CharLOrder = 100, K75CharGapLOrder = 5, // of the farthest fighter, and from one to the next
        K75MBUILOrder = 900, K75ProjectileLOrder = 950, K75CutInLOrder = 980, K75FadeLOrder = 990,
        K75GUIOrder = 1000, K75GUIParticleOrder = 3000;
}
