using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// What a battle shows besides its fighters. It knows the battle only by what <see cref="K75UIActionManager"/> tells, and
/// never changes it.
/// </summary>
public abstract class BattleOverlay : Listener
{
    /// <summary>Whose it is: the stage's scene has its own, as tower and raid have theirs. The layout says it.</summary>
    public K75BattleType Battle;

    /// <summary>The greatest height at which marks stand. Some heads are above the picture.</summary>
    public float Top = float.MaxValue;

    /// <summary>Whether it shows and its battle is the one that is fought now. The others tell of themselves too.</summary>
    protected bool IsOn => IsRunning && Journey.BattleType == Battle;

    protected Vec3 HeadOf(K75Entity fighter)
    {
        var head = fighter.GetTopPosition();
        return new(head.X, Math.Min(head.Y, Top));
    }

    /// <summary>Its place among all that a battle draws; none for what draws nothing.</summary>
    protected virtual int? Order => null;

    protected abstract void Listen(K75UIActionManager events);

    /// <summary>Takes everything away, as one battle gives way to the next.</summary>
    protected virtual void Clear() { }

    protected override void OnStarted()
    {
        if (Order is { } order) Node.GetOrAdd<UIPanel>().SortingOrder = order;
        var events = K75UIActionManager.Instant;
        Listen(events);
        switch (Battle)
        {
            case K75BattleType.DGodBattle:
                Events.Add(events.dgod_battle_enter, Clear);
                Events.Add(events.dgod_battle_exit, Clear);
                break;
            case K75BattleType.RaidBattle:
                Events.Add(events.raid_battle_enter, Clear);
                Events.Add(events.raid_battle_exit, Clear);
                break;
            default:
                Events.Add(events.main_battle_in, _ => Clear());
                break;
        }
    }
}

/// <summary>Shows a mark of the same kind again and again.</summary>
/// <typeparam name="TMark">What drives a mark; its layout has it.</typeparam>
public abstract class BattleOverlay<TMark> : BattleOverlay where TMark : Component
{
    protected const string Folder = "BG/Battle/";

    readonly Stack<TMark> free = [];

    /// <summary>The name of its layout.</summary>
    protected abstract string Mark { get; }

    /// <summary>Those in sight, oldest first.</summary>
    protected List<TMark> Shown { get; } = [];

    /// <summary>A mark to fill, show and add to the others; none if the layout is missing.</summary>
    protected TMark? Take() => free.TryPop(out var mark) ? mark : Host.Layouts.Find($"{Folder}{Mark}.prefab")?.Build(Node, shown: false).Get<TMark>();

    protected void Hide(int index)
    {
        var mark = Shown[index];
        Shown.RemoveAt(index);
        mark.Node.SetActive(false);
        GiveBack(mark);
    }

    protected void GiveBack(TMark mark) => free.Push(mark);

    protected override void Clear()
    {
        while (Shown.Count > 0) Hide(Shown.Count - 1);
    }
}
