using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Shakes its node, and so the whole field, under heavy blows. The node rests at its origin.</summary>
public sealed class MBattleShake : BattleOverlay
{
    const float Seconds = 0.3f, Reach = 20, Sideways = 0.3f;

    float left, amplitude;

    protected override void Listen(K75UIActionManager events) => Events.Add(events.camera_shake, Shake);

    protected override void OnLateFrame()
    {
        if (PlayerSetting.StaticServerType != PlayerSetting.ServerTypes.Live) ShakeByKey();
        if (left <= 0) return;
        left -= Host.Clock.Delta;
        if (left <= 0)
        {
            Node.Position = Vec3.Zero;
            return;
        }
        var (sin, cos) = MathF.SinCos(Host.Random.NextSingle() * MathF.Tau);
        var way = MathF.Sqrt(Host.Random.NextSingle()) * Reach * amplitude;
        Node.MoveTo(cos * way * Sideways, sin * way);
    }

    protected override void Clear() => (left, Node.Position) = (0, Vec3.Zero);

    /// <summary>For developers, who want to see it without a battle's blows.</summary>
    void ShakeByKey()
    {
        if (Host.Input.Typist != null) return;
        if (Host.Input.WentDown(Key.Space)) Shake(1);
        if (Host.Input.WentDown(Key.B)) Shake(0.5f);
    }

    void Shake(float strength)
    {
        if (!IsOn) return;
        (left, amplitude) = (Seconds / Journey.GetFinalGameSpeedValue(), strength);
    }
}
