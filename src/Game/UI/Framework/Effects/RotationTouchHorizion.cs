using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Lets the player turn a figure about its upright axis by dragging over this node: it gets narrower, then shows its other side.</summary>
public sealed class RotationTouchHorizion : Component
{
    const float DegreesPerUnit = -0.8f;

    // Bound by name from the layout.
    public Node? rotateObject;

    float width;

    /// <summary>How far it is turned, in degrees.</summary>
    public float Angle { get; private set; }

    /// <summary>Tells by how much the player dragged to the right.</summary>
    public Handlers<float> Rotated { get; } = new();

    protected override void OnCreated()
    {
        if (rotateObject.Exists()) width = rotateObject.Scale.X;
        TapListener.On(Node).Drag = (_, by) => Turn(by.X);
    }

    void Turn(float by)
    {
        Angle = (Angle + by * DegreesPerUnit) % 360;
        if (rotateObject.Exists()) rotateObject.Scale = new(width * MathF.Cos(Angle * MathF.PI / 180), rotateObject.Scale.Y, rotateObject.Scale.Z);
        Rotated.Call(this, by);
    }
}
