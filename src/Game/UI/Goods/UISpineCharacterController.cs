using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>Somebody who stands in a screen, alive: beside a figure, whose place and size in the layout are those of ordinary people.</summary>
public sealed class UISpineCharacterController : Component
{
    const int Up = 1, Scale = 2; // places in the row's cell

    Figure figure = null!;
    Vec3 place, size;

    public void SetSpineCharacter(K75CharacterData character)
    {
        figure.FigureName = character.prefabName;
        var offset = character.table?.UIPositionOffset;
        Node.Position = place + new Vec3(0, offset?.ElementAtOrDefault(Up) ?? 0);
        Node.Scale = size * (offset?.ElementAtOrDefault(Scale) is { } scale and not 0 ? scale : 1);
    }

    /// <summary>Such as black, for somebody who isn't there.</summary>
    public void SetColour(Colour colour) => figure.Colour = colour;

    /// <summary>Ends what the character is doing.</summary>
    public void Stand() => figure.Play("idle", true);

    /// <summary>Lets the character do something once, and then stand there again.</summary>
    public void Play(string animation) => figure.Play(animation, false);

    protected override void OnCreated()
    {
        (figure, place, size) = (Node.GetOrAdd<Figure>(), Node.Position, Node.Scale);
        figure.Completed.Add(animation => { if (animation != "idle") Stand(); });
    }
}
