/*
 * Draws plain rectangles that show how the engine places, tints, turns, clips and fades sprites;
 * Box makes them from the white sprite and returns the node, so that others can hang below it.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

static class EngineShots
{
    /// <summary>Corners, colours, order, clipping and opacity, without any art.</summary>
    [Shot("boxes")]
    static void Boxes(Host host)
    {
        var field = Box("Field", host.SceneRoot, 0, 0, 720, 1440, 0x4d7f5a);
        // At 330 and 690 from the middle, boxes of 60 just touch the edges of the field.
        for (var i = 0; i < 4; i++) Box("Corner", field, i % 2 * 660 - 330, i / 2 * 1380 - 690, 60, 60, 0xffcf4d);
        for (var i = 0; i < 6; i++)
        {
            var card = Box("Card", field, i * 60 - 150, i * 40 + 100, 160, 220, 0x6a4bc0 + i * 0x181000);
            card.Angle = i * 12 - 30;
            card.Get<UISprite>()!.Alpha = 0.8f;
        }
        var window = new Node("Window", field) { Position = new(0, -300) };
        window.Add<UIPanel>().Clip = Hourgate.Engine.Box.Around(400, 200);
        // Before it is turned it reaches to x 300, while the window ends at 200, so there is
        // something to cut.
        Box("Cut", window, 150, 50, 300, 200, 0xe0524a).Angle = 20;
    }

    static Node Box(string name, Node parent, float x, float y, float width, float height, int rgb)
    {
        var sprite = parent.Put("white", x, y, width, height, name);
        sprite.Colour = Colour.FromRgb(rgb);
        return sprite.Node;
    }
}
