using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// A battle for the eye only: six knights against wave after wave, with damage numbers, sparks, missiles and coins.
/// It has no rules worth keeping; the game's own battles come from its tables.
/// </summary>
public sealed partial class ShowroomBattle : Component
{
    /// <summary>Three in front for close combat, three behind with bows and staffs.</summary>
    static readonly string[] Party = ["knight-17", "knight-03", "knight-04", "knight-02", "knight-22", "knight-25"];
    static readonly string[][] Waves =
    [
        ["knight-16", "knight-30", "knight-52", "knight-09", "knight-42", "knight-33"],
        ["slime", "slime-plum", "boar", "slime-ember", "bat", "bat-rust"],
        ["boss", "slime-moss", "boar-night"],
        ["boar-rust", "bat-lagoon", "slime-honey", "slime-frost", "boar-ash"],
    ];
    const float March = 2.2f, MarchingSpeed = 160, Room = 62;
    internal const float RowHeight = 34;

    readonly List<Fighter> fighters = [];
    readonly List<(Node Node, float Speed)> scenery = [];
    int wave = -1;
    float marching;

    /// <summary>The height from which rows are counted.</summary>
    public float Ground => -130;

    public float Speed { get; set; } = 1;
    public float Delta => Host.Clock.Delta * Speed;
    public bool IsMarching => marching > 0;

    /// <summary>Coins taken from the fallen.</summary>
    public Handlers Looted { get; } = new();

    /// <summary>Where the coins go.</summary>
    public Node? Purse { get; set; }

    public Node Layout(string name, Node parent) => Host.Layouts.Find($"GUI/Showroom/{name}.prefab")!.Build(parent);

    protected override void OnStarted()
    {
        foreach (var (sprite, speed) in new[] { ("bg-meadow-sky", 0f), ("bg-meadow-hills", 0.2f), ("bg-meadow-trees", 0.6f), ("bg-meadow-ground", 1f) })
            for (var i = 0; i < 2; i++)
            {
                var tile = new Node(sprite, Node) { Position = new(i * 1350, 0) };
                var picture = tile.Add<UISprite>();
                picture.SpriteName = sprite;
                picture.MakePixelPerfect();
                scenery.Add((tile, speed));
            }
        for (var i = 0; i < Party.Length; i++) Enter(Party[i], true, i);
        NextWave();
    }

    protected override void OnFrame()
    {
        KeepApart();
        if (!IsMarching) return;
        marching -= Delta;
        foreach (var (tile, speed) in scenery)
        {
            var x = tile.Position.X - MarchingSpeed * speed * Delta;
            tile.MoveTo(x <= -1350 ? x + 2700 : x, 0);
        }
        if (!IsMarching) NextWave();
    }

    public Fighter? Nearest(Fighter from)
    {
        Fighter? nearest = null;
        foreach (var other in fighters)
            if (other.IsKnight != from.IsKnight && other.IsAlive && (nearest == null || Way(other) < Way(nearest))) nearest = other;
        return nearest;

        // A step to another row costs more than one along it.
        float Way(Fighter to) => Math.Abs(to.Node.Position.X - from.Node.Position.X) + 3 * Math.Abs(to.Node.Position.Y - from.Node.Position.Y);
    }

    /// <summary>Takes a fallen one away; knights come back with the next wave.</summary>
    public void Leave(Fighter fallen)
    {
        fighters.Remove(fallen);
        if (!fallen.IsKnight) Loot(fallen.Node.Position);
        fallen.Node.Destroy();
        if (fighters.Exists(f => !f.IsKnight) && fighters.Exists(f => f.IsKnight) || IsMarching) return;
        foreach (var rest in fighters.ToArray())
            if (!rest.IsKnight)
            {
                fighters.Remove(rest);
                rest.Node.Destroy();
            }
        marching = March;
        foreach (var knight in fighters) knight.Regroup();
        for (var i = 0; i < Party.Length; i++)
            if (!fighters.Exists(f => f.Figure.FigureName == Party[i])) Enter(Party[i], true, i);
    }

    /// <summary>Nobody stands in another's place: neighbours of one row give way along it.</summary>
    void KeepApart()
    {
        for (var i = 0; i < fighters.Count; i++)
            for (var j = i + 1; j < fighters.Count; j++)
            {
                Node a = fighters[i].Node, b = fighters[j].Node;
                var way = b.Position - a.Position;
                if (Math.Abs(way.X) >= Room || Math.Abs(way.Y) >= RowHeight || !fighters[i].IsAlive || !fighters[j].IsAlive) continue;
                var push = new Vec3((way.X < 0 ? -1 : 1) * 90 * Delta, 0);
                a.Position -= push;
                b.Position += push;
            }
    }

    void NextWave()
    {
        wave = (wave + 1) % Waves.Length;
        for (var i = 0; i < Waves[wave].Length; i++) Enter(Waves[wave][i], false, i);
    }

    void Enter(string figure, bool isKnight, int place)
    {
        var big = figure.StartsWith("boss");
        int side = isKnight ? -1 : 1, behind = place / 3, row = place % 3;
        // Each row stands a little aside from the one above it: nobody hides behind another.
        var aside = behind == 0 ? row * 52 - 52 : -side * row * 30;
        var post = new Vec3(side * (140 + behind * 150) + aside, Ground - row * 54 - behind * 27);
        var node = new Node(figure, Node) { Position = post + new Vec3(side * 300, 0), Scale = new(0.66f, 0.66f) };
        var distant = behind == 1 && figure.StartsWith("knight");
        var fighter = node.Add<Fighter>();
        fighter.Enter(this, figure, isKnight, big ? 2600 : isKnight ? 900 : 620, big ? 190 : 110, distant ? 900 : big ? 150 : 84);
        fighter.Post = post;
        fighters.Add(fighter);
    }
}
