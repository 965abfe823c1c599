/*
 * Plays particle effects, beams and flying pieces for strips of pictures. Effects lays out what
 * the host knows, minus the names in Elsewhere, on a grid of coloured tiles. Gains and Beams build
 * a layout and then set its players or lasers going, while Battle puts a fight together by hand
 * with small local helpers. None of them runs the clock, so the movement happens while the
 * pictures are taken.
 */
using Hourgate.Engine;
using Hourgate.Game;

namespace Hourgate.Dev;

static class EffectShots
{
    /// <summary>
    /// Matched as beginnings of names: those with a hyphen take in a whole family, and the others
    /// also match longer names.
    /// </summary>
    static readonly string[] Elsewhere = ["cast-", "hit-", "burst-", "buff-", "special-", "gain-", "cure", "kneel", "leech", "god-"];

    /// <summary>Effects over time, without those that have pictures of their own, on the battle's sand and on the dimmed ground of popups.</summary>
    [Shot("effects", After = 0.06f, Frames = 6, Every = 0.12f)]
    static void Effects(Host host)
    {
        const int Columns = 3, Width = 240, Height = 288;
        string[] onPopups = ["confetti", "coin-burst", "level-up", "reward-rays", "summon"];
        var i = 0;
        // False sorts before true, so the effects for popups come last and their dark tiles stand
        // together. The sort is stable and otherwise keeps the host's order.
        foreach (var effect in host.Effects.All.Where(effect => !Elsewhere.Any(effect.Name.StartsWith)).OrderBy(effect => onPopups.Contains(effect.Name)))
        {
            // Tile 4 is in column 1 and row 1, at x 0 and y 288. Fifteen effects fill five rows,
            // from y 576 down to -576; a sixth row would lie at -864.
            var ground = host.SceneRoot.Put("white", i % Columns * Width - 240, 576 - i / Columns * Height, Width, Height, effect.Name);
            (ground.Colour, ground.Depth) = (Colour.FromRgb(onPopups.Contains(effect.Name) ? 0x3a2f52 : 0xeedcae), -1);
            new Node("Effect", ground.Node).Add<Particles>().Effect = effect.Name;
            i++;
        }
    }

    /// <summary>What plays over rows, items and popups when the player gains something.</summary>
    [Shot("effects-gain", After = 0.1f, Frames = 8, Every = 0.14f, Height = 1000)]
    static void Gains(Host host)
    {
        var screen = LayoutShots.Build(host, "Gains", host.SceneRoot);
        foreach (var player in screen.GetAllBelow<UIEffectPlayer>()) player.PlayEffect();
        screen.GetBelow<UI_moneyEffect>(hidden: true)!.Excute(1_240_000);
    }

    /// <summary>A line that slides to its mark, lightning, a laser and two volleys, one in a fan and one in disorder.</summary>
    [Shot("effects-beams", After = 0.04f, Frames = 8, Every = 0.1f, Height = 480)]
    static void Beams(Host host)
    {
        host.SceneRoot.PutScenery("meadow");
        foreach (var laser in LayoutShots.Build(host, "Beams", host.SceneRoot).GetAllBelow<LaserEffect>()) laser.firstMoveDestination = new(480, 40);
    }

    /// <summary>Missiles with trails, a beam and coins on their way to the purse, among fighters.</summary>
    [Shot("effects-battle", After = 0.12f, Frames = 6, Every = 0.1f, Height = 630)]
    static void Battle(Host host)
    {
        host.SceneRoot.PutScenery("meadow");
        var wizard = Fighter("knight-05", -250, -210);
        var monster = Fighter("slime", 150, -220);
        Effect("fire", monster.Node, 0, 10);
        Effect("buff", wizard.Node, 0, 70);
        Effect("dust", Fighter("knight-03", -90, -290).Node, 0, 0);
        Effect("hit-spark", monster.Node, -40, 60);

        var purse = new Node("Purse", host.SceneRoot) { Position = new(300, 270) };
        // The third argument of Flight.Start grows from 0.5 to 0.85 and the fourth's x from -160
        // to 90, so that no two coins fly alike.
        for (var i = 0; i < 6; i++)
        {
            var coin = new Node("Coin", host.SceneRoot) { Position = new(150, -180), Scale = new(0.3f, 0.3f) };
            coin.Add<UISprite>().SpriteName = "coin";
            coin.Get<UISprite>()!.MakePixelPerfect();
            Flight.Start(coin, purse, 0.5f + i * 0.07f, new(i * 50 - 160, 120));
        }
        // Arrows and magic missiles take turns from one point near the wizard. The last number
        // runs through -60, 60, 180 and 300 to keep them apart.
        for (var i = 0; i < 4; i++)
        {
            var missile = Piece(i % 2 == 0 ? "arrow" : "magic-missile");
            missile.Position = new(-210, -130);
            Flight.Start(missile, monster.Node, 0.6f, new(120, i * 120 - 60)).Aims = true;
        }
        var beam = new Node("Beam", host.SceneRoot).Add<Beam>();
        (beam.SpriteName, beam.Flow, beam.Height) = ("strip-beam", 400, 34);
        (beam.FromPoint, beam.ToPoint, beam.Colour) = (new(-40, -225), new(330, -150), Colour.FromRgb(0xd9f7ff));

        // The layout has to be registered under its name before Find can return it.
        Node Piece(string name)
        {
            host.Layouts.Register(name, $"{name} -");
            return host.Layouts.Find(name)!.Build(host.SceneRoot);
        }

        // Whoever stands left of the middle faces right, so the knights look towards the slime.
        Figure Fighter(string name, float x, float y) => host.SceneRoot.PutFigure(name, x, y, 0.75f, facesRight: x < 0);

        static void Effect(string name, Node at, float x, float y) => new Node(name, at) { Position = new(x, y) }.Add<Particles>().Effect = name;
    }
}
