using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>What one sees of skills, from left to right over time, around knights 160 units high in the meadow.</summary>
static class SkillEffectShots
{
    [Shot("effects-cast")]
    static void Cast(Host host) => Family(host, "cast-", 7, 0.08f, new(206, 222));

    [Shot("effects-hit")]
    static void Hit(Host host) => Family(host, "hit-", 6, 0.08f, new(240, 222));

    [Shot("effects-burst")]
    static void Burst(Host host) => Family(host, "burst-", 5, 0.12f, new(330, 280));

    [Shot("effects-buff")]
    static void Buff(Host host) => Family(host, "buff-", 4, 0.45f, new(180, 270), 2);

    [Shot("effects-special", Height = 840)]
    static void Special(Host host) => Special(host, Range.EndAt(8));

    [Shot("effects-special-2", Height = 840)]
    static void MoreSpecial(Host host) => Special(host, Range.StartAt(8));

    static void Special(Host host, Range which) => Family(host, "special-", 6, 0.28f, new(720, 630), which: which);

    [Shot("effects-shots", Height = 360)]
    static void Shots(Host host)
    {
        Meadow(host.SceneRoot);
        var shots = host.Sprites.Names.Where(name => name.StartsWith("shot-")).Order().ToList();
        for (var i = 0; i < shots.Count; i++) host.SceneRoot.Put(shots[i], i % 5 * 130 - 260, 90 - i / 5 * 80, 64, 32);
    }

    /// <summary>Fifteen fighters, all busy: whether one still sees who fights whom.</summary>
    [Shot("effects-fight", After = 0.04f, Frames = 6, Every = 0.08f, Height = 300)]
    static void Fight(Host host)
    {
        var field = new Node("Field", host.SceneRoot);
        Meadow(field);
        var hits = host.Effects.Names.Where(name => name.StartsWith("hit-")).Order().ToList();
        string[] buffs = ["buff-shield", "buff-stun", "buff-burn", "buff-haste", "buff-poison", "buff-slow"];
        for (var i = 0; i < 15; i++)
        {
            var isKnight = i < 5;
            Vec2 at = isKnight ? new(-290 + i % 3 * 90, 40 - i * 24) : new(20 + i * 7 % 10 * 33, 50 - (i - 5) * 12);
            var stand = new Node("Stand", field) { Position = new(at.X, at.Y), Scale = new(isKnight ? 0.8f : -0.8f, 0.8f) };
            Fighter(stand, isKnight ? $"knight-0{i + 1}" : "slime", 0, true);
            new Node("Buff", stand).Add<Particles>().Effect = i % 2 == 0 ? buffs[i / 2 % buffs.Length] : null;
            var hit = new Node("Hit", stand) { Scale = new(-1, 1) }.Add<Particles>();
            // One blow after the other, as fights go.
            hit.PlayOnShow = false;
            hit.Effect = hits[i * 5 % hits.Count];
            host.Run(0.02f);
            hit.Play();
        }
    }

    /// <param name="each">How many moments of each effect are shown.</param>
    /// <param name="abreast">How many effects stand in one row.</param>
    static void Family(Host host, string start, int each, float every, Vec2 cell, int abreast = 1, Range? which = null)
    {
        var effects = host.Effects.Names.Where(name => name.StartsWith(start)).Order().Take(which ?? Range.All).ToList();
        int columns = each * abreast, rows = (effects.Count + abreast - 1) / abreast;
        var fit = Math.Min(host.Screen.Width / (columns * cell.X), host.Screen.Height / (rows * cell.Y));
        var sheet = new Node("Sheet", host.SceneRoot) { Scale = new(fit, fit) };
        // The last moment first: it has to play the longest.
        for (var moment = each - 1; moment >= 0; moment--)
        {
            for (var i = 0; i < effects.Count; i++)
            {
                var column = i % abreast * each + moment;
                var window = new Node(effects[i], sheet) { Position = new((column - (columns - 1) / 2f) * cell.X, ((rows - 1) / 2f - i / abreast) * cell.Y) };
                window.Add<UIPanel>().Clip = Box.Around(cell.X - 3, cell.Y - 3);
                // High ones show the whole world, with the fighters in its lower half.
                var node = new Node("Field", window) { Position = new(0, Math.Min(0, 185 - cell.Y / 2)) };
                Meadow(node);
                // Blows come from the left.
                var facesRight = !start.StartsWith("hit");
                Fighter(node, "knight-01", 0, facesRight);
                for (var x = 150; x < cell.X / 2 - 100; x += 130)
                {
                    Fighter(node, "knight-05", -x, true);
                    Fighter(node, "slime", x, false);
                }
                new Node("Effect", node).Add<Particles>().Effect = effects[i];
            }
            if (moment > 0) host.Run(every);
        }
    }

    static void Fighter(Node parent, string name, float x, bool facesRight) => parent.PutFigure(name, x, -80, 0.96f, facesRight);

    /// <summary>Where fighters stand lies in the middle.</summary>
    static void Meadow(Node parent) => parent.PutScenery("meadow", y: 130);
}
