namespace Hourgate.Engine;

/// <summary>
/// Marks a node that scrolls, such as a battle's field: particles and trails that have left their own node stay in
/// their places on it. Without one they stay on the screen.
/// </summary>
public sealed class Ground : Component
{
    /// <summary>How the ground below a node lies on the screen.</summary>
    internal static Affine Under(Node node) => node.GetAbove<Ground>()?.Node.WorldPlacement ?? Affine.Identity;

    /// <summary>A way on the ground in a node's own coordinates, however the node is turned and scaled.</summary>
    public static Vec2 ToLocal(Node node, Vec2 way)
    {
        var seen = node.WorldPlacement.Inverse() * Under(node);
        return seen.Apply(way) - seen.Apply(Vec2.Zero);
    }
}
