/*
 * Drives one figure of a showroom battle by a small state machine in OnFrame: march to the post,
 * pick an enemy, close in, strike, rest. Enter must run before the first frame, as it sets the
 * battle and the figure that the rest relies on. The animation carries a blow through: its key
 * event lets the battle deal it, and its end frees the fighter again. Damage comes back through
 * Suffer, and a fallen fighter fades before it leaves the battle.
 */
using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>One knight or monster of the showroom: walks to the nearest enemy, strikes, falls.</summary>
public sealed class Fighter : Component
{
    const float WalkingSpeed = 110, MarchingSpeed = 180, BodyFade = 0.4f;

    ShowroomBattle battle = null!;
    Fighter? target;
    UIProgressBar? bar;
    /// <summary>
    /// The pause left before the next blow; it runs down on the march too, but stands still during
    /// a strike.
    /// </summary>
    float health, rest;
    bool striking, isAtPost;

    public Figure Figure { get; private set; } = null!;
    public bool IsKnight { get; private set; }
    public bool IsAlive => health > 0;

    /// <summary>Where it stands when a wave begins.</summary>
    public Vec3 Post { get; set; }

    /// <summary>Archers and mages strike from where they stand.</summary>
    public bool IsDistant => Reach > 200;
    public float Reach { get; private set; }
    public bool IsArcher => Figure.FigureName is "knight-02" or "knight-09" or "knight-25" or "knight-33";
    public float Strength { get; private set; }
    public float FullHealth { get; private set; }

    /// <summary>What missiles and beams aim at.</summary>
    public Node Heart { get; private set; } = null!;

    public void Enter(ShowroomBattle battle, string figure, bool isKnight, float health, float strength, float reach)
    {
        (this.battle, IsKnight, FullHealth, this.health, Strength, Reach) = (battle, isKnight, health, health, strength, reach);
        Figure = Node.GetOrAdd<Figure>();
        (Figure.FigureName, Figure.Mirrored, Figure.Alpha) = (figure, isKnight, 1);
        Figure.KeyEvent.Add(OnKeyEvent);
        Figure.Completed.Add(OnCompleted);
        Figure.Play("idle", true);
        Heart = new Node("Heart", Node) { Position = new(Figure.Body.Centre.X, Figure.Body.Centre.Y) };
        bar = battle.Layout("HealthBar", Node).Get<UIProgressBar>();
        bar!.Node.MoveTo(0, Figure.Body.Top + 34);
        bar.Value = 1;
        // A random start below 1 keeps the fighters from all striking in step.
        rest = Host.Random.NextSingle();
    }

    public void Regroup() => isAtPost = false;

    public void Suffer(float damage)
    {
        // Further blows on the fallen are ignored, so the death animation starts only once.
        if (!IsAlive) return;
        health -= damage;
        bar.SetValue(Math.Max(0, health), FullHealth);
        if (IsAlive)
        {
            if (!striking) Figure.Play("hit", false);
            return;
        }
        striking = false;
        bar.Show(false);
        Figure.Play("death", false);
    }

    protected override void OnFrame()
    {
        if (!IsAlive || striking) return;
        var delta = battle.Delta;
        rest -= delta;
        if (!isAtPost)
        {
            Node.Position = Vec3.MoveTowards(Node.Position, Post, MarchingSpeed * delta);
            // An exact comparison, which relies on MoveTowards ending on Post itself.
            isAtPost = Node.Position == Post;
            Figure.Mirrored = IsKnight;
            Show("move");
            return;
        }
        // A living target is kept even if another comes nearer.
        if (target is not { IsAlive: true }) target = battle.Nearest(this);
        if (target == null)
        {
            Show(battle.IsMarching && IsKnight ? "move" : "idle");
            return;
        }
        var way = target.Node.Position - Node.Position;
        Figure.Mirrored = way.X > 0;
        // Side by side first, so that nobody strikes across the rows.
        if (!IsDistant && (Math.Abs(way.X) > Reach || Math.Abs(way.Y) > ShowroomBattle.RowHeight + 4))
        {
            // With a reach of 100, an enemy 150 away sideways is approached on both axes; at 80
            // only the height is evened out.
            var goal = new Vec3(Math.Abs(way.X) > Reach ? target.Node.Position.X : Node.Position.X, target.Node.Position.Y);
            Node.Position = Vec3.MoveTowards(Node.Position, goal, WalkingSpeed * delta);
            Show("move");
        }
        else if (rest <= 0)
        {
            striking = true;
            Figure.Play(Host.Random.Next(5) == 0 ? "skill" : "attack", false);
        }
        else Show("idle");
    }

    protected override void OnLateFrame()
    {
        Figure.TimeScale = battle.Speed;
        // Who stands lower stands nearer.
        Figure.SortingOrder = 100 + (int)((battle.Ground - Node.Position.Y) / 4);
    }

    void Show(string animation)
    {
        if (Figure.Animation != animation) Figure.Play(animation, true);
    }

    void OnKeyEvent(string name)
    {
        var skilled = name.StartsWith("skill");
        // The target may have fallen since the strike began; then the blow is lost.
        if (target is { IsAlive: true } enemy && IsAlive && (skilled || name.StartsWith("attack"))) battle.Strike(this, enemy, skilled);
    }

    void OnCompleted(string name)
    {
        if (name == "death") TweenAlpha.Start(Node, BodyFade, 0).Ended.Once(() => battle.Leave(this));
        // Looping animations end no strike and must not renew the pause.
        if (!IsAlive || name is "idle" or "move") return;
        striking = false;
        // From 0.5 to just under 1.5.
        rest = 0.5f + Host.Random.NextSingle();
        Figure.Play("idle", true);
    }
}
