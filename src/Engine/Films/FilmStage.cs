/*
 * Turns a moment of a film into a scene of nodes: the picture with its actors, a curtain over it
 * and a caption below. Show does the work and is called for every moment; it picks the scene by
 * time, has Build replace the actors' nodes when that scene differs from the last, then has Place
 * set each actor. Everything follows from the time passed in, except which animation a figure last
 * started, which Shown remembers.
 */
namespace Hourgate.Engine;

/// <summary>The nodes of the scene that a film is in, placed anew for every moment.</summary>
sealed class FilmStage
{
    const float Fade = 0.4f, CaptionHeight = 170, CaptionGap = 20;

    sealed record Shown(FilmActor Actor, Node Node, Figure? Figure)
    {
        /// <summary>
        /// The animation last started, null before the first, so that Place calls Play only on a
        /// change and not at every moment.
        /// </summary>
        public string? Plays { get; set; }
    }

    readonly Film film;
    readonly Node actors;
    readonly UISprite curtain;
    readonly UILabel caption;
    readonly List<Shown> shown = [];
    FilmScene? scene;

    public FilmStage(Film film, FilmScript script)
    {
        (this.film, Script) = (film, script);
        Node = new Node("Film", film.Node);
        // Picture and caption are centred together: with a script 1000 high the picture sits at 95
        // and the caption at -510, which leaves the gap of 20 between them.
        var window = new Node("Picture", Node) { Position = new(0, (CaptionHeight + CaptionGap) / 2) };
        window.Add<UIPanel>().Clip = Box.Around(script.Size.X, script.Size.Y);
        actors = new Node("Actors", window);
        curtain = new Node("Curtain", window).Add<UISprite>();
        (curtain.SpriteName, curtain.Width, curtain.Height, curtain.Colour) = ("white", script.Size.X, script.Size.Y, Colour.Ink);
        caption = new Node("Caption", Node) { Position = new(0, -(script.Size.Y + CaptionGap) / 2) }.Add<UILabel>();
        (caption.Width, caption.Height, caption.FontSize, caption.Wrap, caption.Colour) = (script.Size.X - 60, CaptionHeight, 34, true, Colour.FromRgb(0xf3e7c9));
        Show(0, false);
    }

    public FilmScript Script { get; }
    public Node Node { get; }

    public void Show(float time, bool moving)
    {
        var size = Math.Min(film.Width / Script.Size.X, film.Height / (Script.Size.Y + CaptionHeight + CaptionGap));
        Node.Scale = new(size, size, 1);
        // The last scene in the list that has started wins, so the list must be in order of Start
        // and hold at least one.
        var now = Script.Scenes[0];
        foreach (var next in Script.Scenes)
            if (next.Start <= time) now = next;
        if (now != scene) Build(now);

        var inScene = time - now.Start;
        foreach (var one in shown) Place(one, inScene, moving);
        // With a length of 5, 0.2 after the start gives 0.5 and 0.1 before the end 0.25; outside
        // the scene it is 0, all curtain.
        var light = Math.Clamp(Math.Min(inScene, now.Length - inScene) / Fade, 0, 1);
        curtain.Alpha = 1 - light;
        caption.Alpha = light;
    }

    void Build(FilmScene next)
    {
        scene = next;
        actors.DestroyChildren();
        shown.Clear();
        caption.Key = next.Caption;
        if (next.Caption == null) caption.Text = "";
        foreach (var actor in next.Actors)
        {
            var node = new Node(actor.Name, actors);
            node.SetActive(false);
            shown.Add(new(actor, node, Dress(actor, node)));
        }
    }

    static Figure? Dress(FilmActor actor, Node node)
    {
        switch (actor.Kind)
        {
            case FilmActorKind.Figure:
                var figure = node.Add<Figure>();
                (figure.FigureName, figure.Mirrored, figure.Colour) = (actor.Name, actor.FacesRight, actor.Tint);
                return figure;
            case FilmActorKind.Effect:
                node.Add<Particles>().Effect = actor.Name;
                return null;
            default:
                var sprite = node.Add<UISprite>();
                (sprite.SpriteName, sprite.FlipX, sprite.Colour) = (actor.Name, actor.FacesRight, actor.Tint);
                sprite.MakePixelPerfect();
                return null;
        }
    }

    static void Place(Shown one, float time, bool moving)
    {
        var (actor, node, figure) = one;
        var way = actor.Way(time);
        var at = Vec2.Lerp(actor.From, actor.To ?? actor.From, way);
        node.MoveTo(at.X, at.Y);
        var size = actor.Size + (actor.SizeAtEnd - actor.Size) * way;
        node.Scale = new(size, size, 1);
        node.SetActive(time >= actor.Appears && time < actor.Leaves);
        // A hidden figure keeps Plays as it was, so its first animation starts only once it
        // appears.
        if (figure == null || !node.ActiveSelf) return;
        figure.TimeScale = moving ? 1 : 0;
        var animation = way >= 1 && actor.Then != null ? actor.Then : actor.Plays;
        if (animation == one.Plays) return;
        one.Plays = animation;
        // PlaysOnce holds only for the first animation; a different one in Then loops.
        figure.Play(animation, loop: !actor.PlaysOnce || animation != actor.Plays);
    }
}
