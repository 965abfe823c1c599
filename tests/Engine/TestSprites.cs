using Hourgate.Engine;

namespace Hourgate.Tests.Engine;

static class TestSprites
{
    /// <summary>Gives the host a plain sprite of that name and size.</summary>
    public static void AddSprite(this Host host, string name, float width = 1, float height = 1) => host.Sprites.Add(new()
    {
        Name = name, Texture = new(name, 1, 1), U0 = 0, V0 = 0, U1 = 1, V1 = 1, Width = width, Height = height, Area = Box.Around(width, height),
    });
}
