using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>Hosts and scenes that pictures and measurements share.</summary>
static class Scenes
{
    /// <summary>A fresh host with the built content; what it logs is printed.</summary>
    public static Host Load(string? name = null, Clock? clock = null)
    {
        var host = new Host(clock);
        host.Log.Written += (level, text) => Console.Error.WriteLine(name == null ? $"{level}: {text}" : $"{name}: {level}: {text}");
        host.LoadContent("build/content");
        return host;
    }

    /// <summary>A busy battle: two dozen figures, effects, and numbers that change every frame.</summary>
    public static void Crowd(Host host)
    {
        foreach (var name in (string[])["sky", "hills", "trees", "ground"])
        {
            var layer = new Node(name, host.SceneRoot).Add<UISprite>();
            layer.SpriteName = "bg-meadow-" + name;
            layer.MakePixelPerfect();
        }
        string[] moves = ["move", "attack", "idle"];
        string[] effects = ["fire", "heal", "hit-spark", "smoke"];
        for (var i = 0; i < 24; i++)
        {
            var node = new Node($"Fighter {i}", host.SceneRoot) { Position = new(i % 6 * 115 - 290, i / 6 * -70 - 40) };
            var figure = node.Add<Figure>();
            (figure.FigureName, figure.Mirrored, figure.Depth) = ($"knight-{i + 1:00}", i % 2 == 0, i + 10);
            figure.Play(moves[i % 3], loop: true);
            if (i % 3 == 0) new Node("Effect", node).Add<Particles>().Effect = effects[i / 3 % 4];
            var damage = new Node("Damage", node) { Position = new(0, 110) };
            var label = damage.Add<UILabel>();
            (label.FontSize, label.Bold, label.Outline, label.Width, label.Height, label.Depth) = (28, true, 3, 120, 40, 100);
            damage.Add<Counter>();
        }
    }

    sealed class Counter : Component
    {
        int value;

        protected override void OnFrame() => Node.Get<UILabel>()!.SetNumber(value += 7);
    }
}
