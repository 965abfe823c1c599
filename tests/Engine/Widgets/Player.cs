using Hourgate.Engine;

namespace Hourgate.Tests.Engine;

/// <summary>Someone at a headless client: moves, presses and drags as a hand does, a frame at a time.</summary>
public sealed class Player(Host host)
{
    public Host Host => host;

    public void Point(float x, float y)
    {
        host.Input.Move(new(x, y));
        host.Step();
    }

    public void Press(float x, float y)
    {
        host.Input.Move(new(x, y));
        host.Input.Press();
        host.Step();
    }

    public void Release()
    {
        host.Input.Release();
        host.Step();
    }

    public void Tap(float x, float y)
    {
        Press(x, y);
        Release();
    }

    public void Tap(Node node) => Tap(node.WorldPosition.X, node.WorldPosition.Y);

    /// <summary>Taps what says so, such as the OK of a question.</summary>
    public void Tap(string text)
    {
        if (!TryTap(text)) throw new KeyNotFoundException($"Nothing within reach says \"{text}\", but there is: {string.Join(", ", Labels().Select(label => label.Text))}");
    }

    /// <summary>The same, if anything within reach says so.</summary>
    public bool TryTap(string text)
    {
        foreach (var label in Labels().Where(label => label.Text == text).Reverse())
        {
            var place = host.Picture.Seen(label).Centre;
            Point(place.X, place.Y);
            // Whatever lies over it has the pointer instead.
            if (host.Input.Hovered?.GetAllBelow<UILabel>().Contains(label) != true) continue;
            Tap(place.X, place.Y);
            return true;
        }
        return false;
    }

    public bool Sees(string text) => Labels().Any(label => label.Text == text);

    /// <summary>Presses, moves by so much in even steps, and holds on.</summary>
    public void Drag(float x, float y, float byX, float byY, int frames = 10)
    {
        Press(x, y);
        for (var i = 1; i <= frames; i++) Point(x + byX * i / frames, y + byY * i / frames);
    }

    public void Key(Key key)
    {
        host.Input.KeyDown(key);
        host.Input.KeyUp(key);
        host.Step();
    }

    /// <summary>A widget of that size on a node of its own.</summary>
    public Node Box(string name, float x, float y, float width, float height, Node? parent = null)
    {
        var node = new Node(name, parent ?? host.SceneRoot) { Position = new(x, y) };
        var widget = node.Add<UIWidget>();
        (widget.Width, widget.Height) = (width, height);
        return node;
    }

    UILabel[] Labels()
    {
        Node[] layers = [host.SceneRoot, host.GlobalRoot, host.TutorialRoot];
        return [.. layers.SelectMany(layer => layer.GetAllBelow<UILabel>())];
    }
}
