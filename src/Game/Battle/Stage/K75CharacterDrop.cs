using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>A coin on its way. It leaps out of whoever had it, turns on the ground for a moment and flies to the purse.</summary>
public sealed class K75CharacterDrop : Component
{
    const float LeapSeconds = 0.65f, LeastRest = 0.6f, FlightSeconds = 0.8f, DegreesASecond = 250, Size = 38;

    /// <summary>Over all fighters, or a crowd would hide what it has won; then over the screens, yet under popups.</summary>
    const int LeapOrder = GameRenderLayer.K75MBUILOrder - 1, FlightOrder = GameRenderLayer.K75GUIOrder + 50;

    UISprite sprite = null!;
    Node? target;
    Vec3 from, to, goal;
    float height, time, restEnd;
    bool flies;

    /// <summary>Whose it was; 0 for one that is only seen.</summary>
    public int Source { get; private set; }

    /// <summary>What it brings.</summary>
    public BigDecimal Gold { get; set; }

    /// <param name="count">How many leap at once. The more there are, the longer they take to set off.</param>
    public void SetPosition(Vec3 start, int count, BigDecimal gold, int source, string picture, Node? purse)
    {
        var chance = Host.Random;
        (Gold, Source, target, time, flies) = (gold, source, purse, 0, false);
        (from, to) = (start, new(start.X + chance.Next(-100, 100), start.Y + chance.Next(-10, 10)));
        height = 50 + 20 * chance.NextSingle();
        restEnd = LeapSeconds + LeastRest + chance.NextSingle() * (count < 5 ? 0.3f : count < 10 ? 0.4f : 0.5f);
        (Node.Position, Node.Turn) = (start, 0);
        (sprite.SpriteName, sprite.Width, sprite.Height, sprite.SortingOrder) = (picture, Size, Size, source == 0 ? FlightOrder : LeapOrder);
        Node.SetActive(true);
    }

    /// <summary>Answers whether it has arrived.</summary>
    public bool Advance(float elapsed)
    {
        time += elapsed;
        if (time < LeapSeconds)
        {
            var part = time / LeapSeconds;
            Node.Position = from + (to - from) * part + Vec3.Up * (height * part * (1 - part) / 0.15f);
            return false;
        }
        Node.Turn += DegreesASecond * elapsed;
        if (time < restEnd)
        {
            Node.Position = to;
            return false;
        }
        if (!flies) (flies, from, sprite.SortingOrder) = (true, Node.WorldPosition, FlightOrder);
        if (target.Exists()) goal = target.WorldPosition;
        var way = Math.Min(1, (time - restEnd) / FlightSeconds);
        Node.WorldPosition = from + (goal - from) * (way * way);
        return way == 1;
    }

    protected override void OnCreated() => sprite = Node.Add<UISprite>();
}
