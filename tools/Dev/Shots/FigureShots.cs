/*
 * Sets out figures and faces for pictures, without a battle around them. Everyone, Forms and Faces
 * spread many of them over a grid, while Strip, Dances, Dodges and Gods call Moments for rows that
 * show one animation at twelve rising times. Show places a single figure and shrinks it when its
 * body is too big. Moments reaches its times by speeding the figures up for a frame and then
 * stopping them through posted calls, so the rows are right only once those calls have run.
 */
using Hourgate.Engine;

namespace Hourgate.Dev;

/// <summary>Everyone there is, what they grow into, and strips of their movements: a row a figure, moments from left to right.</summary>
static class FigureShots
{
    static readonly string[] Weapons = ["knight-01", "knight-03", "knight-04", "knight-02", "knight-22"];

    /// <summary>
    /// The length keeps out the grown forms: knight-01 has nine characters, knight-01-promoted has
    /// more.
    /// </summary>
    [Shot("figures", After = 0.5f, Landscape = true)]
    static void Knights(Host host) => Everyone(host, figure => figure.Name.StartsWith("knight") && figure.Name.Length == "knight-01".Length);

    [Shot("monsters", After = 0.5f, Landscape = true)]
    static void Others(Host host) => Everyone(host, figure => !figure.Name.StartsWith("knight"));

    static void Everyone(Host host, Func<FigureData, bool> shown)
    {
        Ground(host);
        var figures = host.Figures.All.Where(shown).OrderBy(figure => figure.Name, StringComparer.Ordinal).ToArray();
        // Keeps to six rows: up to 108 figures stay in 18 columns, while 120 give 125 / 6, which
        // is 20. The scale below shrinks to match, from 0.46 to 0.414.
        var columns = Math.Max(18, (figures.Length + 5) / 6);
        for (var i = 0; i < figures.Length; i++)
            Show(host, figures[i].Name, (i % columns + 0.5f) * 1440 / columns - 720, 250 - i / columns * 110, 0.46f * 18 / columns);
    }

    [Shot("figures-walk", Landscape = true)]
    static void Walk(Host host) => Strip(host, "move", 0.04f, 0.5f, Weapons);

    /// <summary>The pegs are in the ground that passes below: a foot that stands must stay at its peg.</summary>
    [Shot("figures-steps", Landscape = true)]
    static void Steps(Host host) => Strip(host, "move", 0.05f, 0.5f, "knight-01", "slime", "boar", "mushroom", "clockwork");

    [Shot("figures-steps-2", Landscape = true)]
    static void MoreSteps(Host host) => Strip(host, "move", 0.05f, 0.5f, "scarecrow", "thistle", "golem", "boss", "scorpion");

    [Shot("figures-attack", Landscape = true)]
    static void Attack(Host host) => Strip(host, "attack", 0.07f, 0.5f, Weapons);

    [Shot("figures-skill", Landscape = true)]
    static void Skill(Host host) => Strip(host, "skill", 0.1f, 0.5f, Weapons);

    [Shot("figures-death", Landscape = true)]
    static void Death(Host host) => Strip(host, "death", 0.1f, 0.5f, "knight-01", "slime", "boar", "bat", "boss");

    [Shot("figures-monsters", Landscape = true)]
    static void Monsters(Host host) => Strip(host, "attack", 0.09f, 0.4f, "slime", "boar", "bat", "boss", "god-dawn");

    /// <summary>Spawning, hiding and dying figures are half transparent, each as a whole.</summary>
    [Shot("figures-fading", After = 0.5f, Landscape = true, Height = 360)]
    static void Fading(Host host)
    {
        Ground(host);
        string[] names = ["knight-01", "knight-02", "knight-11", "slime", "god-dawn"];
        // Four copies of each name in two rows of ten, at alpha 1, 0.73, 0.46 and 0.19.
        for (var i = 0; i < 20; i++)
        {
            var figure = Show(host, names[i / 4], i % 10 * 140 - 630, i < 10 ? 10 : -150, 1.2f);
            figure.Alpha = 1 - i % 4 * 0.27f;
        }
    }

    /// <summary>Portraits cut by their cards and fading with them, archers that aim, and a figure that nobody drew.</summary>
    [Shot("figures-cards", After = 0.36f, Landscape = true)]
    static void Cards(Host host)
    {
        Ground(host);
        for (var i = 0; i < 4; i++)
        {
            var paper = host.SceneRoot.Put("card", i * 200 - 600, 150, 180, 240);
            paper.Alpha = i == 3 ? 0.4f : 1;
            var card = paper.Node;
            // Six less than the card on each side, so the portrait is cut inside the card's edge.
            card.Add<UIPanel>().Clip = Box.Around(168, 228);
            card.PutFigure($"knight-2{i + 2}", 0, -170, 1.5f, facesRight: i == 1).HasShadow = false;
        }
        // The first three aim left and the last two, mirrored, aim right, with heights of -100,
        // 100, 300, -100 and 100.
        for (var i = 0; i < 5; i++)
        {
            var archer = Show(host, "knight-02", i * 200 - 600, -260, 0.9f);
            archer.Mirrored = i > 2;
            archer.Aim = new(i > 2 ? 300 : -300, i % 3 * 200 - 100);
            archer.Play("attack", false);
        }
        host.SceneRoot.PutFigure("nobody", 440, -260, 1);
    }

    /// <summary>Every portrait as small as lists show it, and some in the frames of cards.</summary>
    [Shot("figures-faces", Landscape = true)]
    static void Faces(Host host)
    {
        host.SceneRoot.Put("white", 0, 0, 1440, 1440).Colour = Colour.FromRgb(0xf3e7c9);
        var names = host.Figures.Names.Order(StringComparer.Ordinal).ToList();
        string[] frames = ["normal", "advanced", "rare", "epic", "legend", "myth"];
        // Eleven faces spread evenly from the first name to the last: with 101 names they are 0,
        // 10, 20 and so on to 100. The six frames start again at the seventh face.
        for (var i = 0; i < 11; i++)
        {
            host.SceneRoot.Put("item-" + frames[i % 6], i * 130 - 650, 290, 126, 126);
            host.SceneRoot.Put("face-" + names[i * (names.Count - 1) / 10], i * 130 - 650, 292, 96, 96);
        }
        // 28 to a row and 51 apart, from x -689 to 688.
        for (var i = 0; i < names.Count; i++) host.SceneRoot.Put("face-" + names[i], i % 28 * 51 - 689, 194 - i / 28 * 51, 48, 48);
    }

    /// <summary>Knights beside what they grow into, of every people and weapon.</summary>
    [Shot("figures-forms", After = 0.5f, Landscape = true)]
    static void Forms(Host host) => Forms(host, 1);

    [Shot("figures-forms-2", After = 0.5f, Landscape = true)]
    static void MoreForms(Host host) => Forms(host, 21);

    [Shot("figures-forms-3", After = 0.5f, Landscape = true)]
    static void LastForms(Host host) => Forms(host, 41);

    /// <summary>
    /// Shows twenty knights from first on, four to a row with three places each, so the shots cover
    /// 1 to 20, 21 to 40 and 41 to 60. A form that does not exist leaves its place empty.
    /// </summary>
    static void Forms(Host host, int first)
    {
        Ground(host);
        for (var i = 0; i < 20; i++)
        {
            string[] forms = ["", "-promoted", "-awakened"];
            for (var form = 0; form < 3; form++)
                if (host.Figures.Has($"knight-{first + i:00}{forms[form]}"))
                    Show(host, $"knight-{first + i:00}{forms[form]}", i % 4 * 360 - 650 + form * 114, 240 - i / 4 * 144, 0.55f);
        }
    }

    [Shot("figures-hero", After = 0.5f, Landscape = true, Height = 400)]
    static void Hero(Host host)
    {
        Ground(host);
        string[] names = ["hero", "hero-2", "hero-3"];
        for (var i = 0; i < 3; i++)
        {
            Show(host, names[i], i * 360 - 480, -150, 1.3f);
            host.SceneRoot.Put("item-legend", i * 360 - 320, 110, 100, 100);
            host.SceneRoot.Put("face-" + names[i], i * 360 - 320, 112, 76, 76);
        }
    }

    /// <summary>How he backs away from blows.</summary>
    [Shot("figures-dodges", Landscape = true, Height = 460)]
    static void Dodges(Host host)
    {
        Ground(host);
        string[] dodges = ["avoid_guard", "avoid_slide", "move_back"];
        for (var row = 0; row < 3; row++) Moments(host, "hero", dodges[row], 0.06f, 0.6f, 90 - row * 150);
    }

    [Shot("figures-dances", Landscape = true)]
    static void Dances(Host host) => Dances(host, 1);

    [Shot("figures-dances-2", Landscape = true)]
    static void MoreDances(Host host) => Dances(host, 7);

    /// <summary>
    /// Shows six dances from first on, numbered with two digits: 7 gives dance-07 to dance-12.
    /// </summary>
    static void Dances(Host host, int first)
    {
        Ground(host);
        for (var row = 0; row < 6; row++) Moments(host, "hero", $"dance-{first + row:00}", 0.2f, 0.42f, 262 - row * 118);
    }

    [Shot("figures-gods", Landscape = true)]
    static void Gods(Host host)
    {
        Ground(host);
        string[] moves = ["attack", "skill", "skill2", "skill3"];
        for (var row = 0; row < moves.Length; row++) Moments(host, "god-dawn", moves[row], row == 0 ? 0.1f : 0.15f, 0.4f, 200 - row * 178);
    }

    /// <summary>
    /// Gives each name a row, 140 below the last, so five names end at y -340.
    /// </summary>
    public static void Strip(Host host, string animation, float every, float scale, params string[] names)
    {
        Ground(host);
        for (var row = 0; row < names.Length; row++) Moments(host, names[row], animation, every, scale, 220 - row * 140);
    }

    /// <summary>
    /// Puts twelve copies side by side, copy i at the moment i * every: with 0.1 between them, copy
    /// 5 is half a second into the animation and copy 0 at its start.
    /// </summary>
    static void Moments(Host host, string name, string animation, float every, float scale, float y)
    {
        for (var i = 0; i < 12; i++)
        {
            var figure = Show(host, name, i * 120 - 660, y, scale);
            figure.Play(animation, false, 0);
            // Pegs stand 80 apart before scaling, shifted by how far the ground has moved. At a
            // walking speed of 100 and 0.05 between moments, copy 4 has moved 20, so its pegs are
            // at -60, 20 and 100. A figure whose walking speed is 0 gets none.
            for (var peg = -1; peg < 2 && figure.WalkingSpeed > 0; peg++)
                host.SceneRoot.Put("white", figure.Node.Position.X + ((figure.WalkingSpeed * i * every + 40) % 80 + peg * 80 - 40) * figure.Node.Scale.X, y - 6, 3, 12).Colour = Colour.Black;
            // One frame at this speed brings each to its moment.
            figure.TimeScale = i * every / Clock.Step;
            // The inner call is posted only when the outer one runs, which leaves time for the
            // fast frame. A figure stopped before that frame would still be at the start of its
            // animation.
            host.Post(() => host.Post(() => figure.TimeScale = 0));
        }
    }

    static void Ground(Host host) => host.SceneRoot.Put("white", 0, 0, 1440, 1440).Colour = Colour.FromRgb(0xa9cfa0);

    /// <summary>
    /// Places the figure at the scale asked for, then measures its body, which has to fit into 80
    /// or 140 times the scale, whichever is more. At 0.5 the limit is 80: a body 200 high gets 0.4,
    /// and one 100 high keeps 0.5. Width counts for four fifths.
    /// </summary>
    static Figure Show(Host host, string name, float x, float y, float scale)
    {
        var figure = host.SceneRoot.PutFigure(name, x, y, scale);
        // Giants make room for the others, and so do the wide.
        scale = Math.Min(scale, Math.Max(80, 140 * scale) / Math.Max(figure.Body.Height, figure.Body.Width * 0.8f));
        figure.Node.Scale = new(scale, scale);
        return figure;
    }
}
