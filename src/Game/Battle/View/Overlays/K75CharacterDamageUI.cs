using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Lets a number rise from whoever is struck. Each looks for room beside those that are there: where many strike at once,
/// fewer numbers that can be read tell more than a heap of all.
/// </summary>
public sealed class K75CharacterDamageUI : BattleOverlay<DamageUIUnit>
{
    [Layout(Folder)] const string Layout = "DamageNumber";

    const float Above = 50, AboveSign = 80; // the sign of a critical hit is beneath

    /// <summary>Where to look for room, in widths and heights of a number, best first: like cells of a honeycomb.</summary>
    static readonly Vec2[] places =
        [new(0, 0), new(0, 1), new(1, 0.5f), new(-1, 0.5f), new(1, -0.5f), new(-1, -0.5f), new(0, 2), new(1, 1.5f), new(-1, 1.5f)];

    protected override string Mark => Layout;
    protected override int? Order => GameRenderLayer.K75MBUILOrder + 2;

    protected override void Listen(K75UIActionManager events)
    {
        Events.Add(events.damage_action_event, ShowDamageUI);
        Events.Add(events.main_battle_out, Clear);
    }

    protected override void OnLateFrame()
    {
        for (var i = Shown.Count - 1; i >= 0; i--)
            if (Shown[i].IsOver) Hide(i);
    }

    void ShowDamageUI(DamageAction blow)
    {
        if (!IsOn || blow.Target is not K75Character { Resource.obj: not null } target) return;
        // On the road the player wants to know how hard his own side strikes.
        if (Battle == K75BattleType.MainBattle && target.CharAttr.myChar) return;
        if (Take() is not { } number) return;
        number.Write(blow.Damage);
        var head = HeadOf(target);
        var above = blow.Critical ? AboveSign : Above;
        // Without room above him it rises to his health bar, and others gather below it, not over his bar and his sign. Of
        // giants it leaves the face free.
        var isHigh = head.Y + above > Top;
        var below = Math.Max(DamageUIUnit.Way, (head.Y - target.GetPosition().Y) / 2);
        if (MakeRoom(head + Vec3.Up * (isHigh ? -below : above), number.Size, isHigh ? -1 : 1) is { } place)
        {
            number.Rise(place);
            Shown.Add(number);
        }
        else GiveBack(number);
    }

    /// <summary>
    /// The first place that is free, or the one whose numbers are the oldest; they give way. None while nobody can have
    /// read them yet.
    /// </summary>
    Vec3? MakeRoom(Vec3 start, Vec2 size, int upwards)
    {
        var (place, newest) = (start, int.MaxValue);
        foreach (var offset in places)
        {
            var at = start + new Vec3(offset.X * size.X, offset.Y * size.Y * upwards);
            var covered = Shown.Count - 1;
            while (covered >= 0 && !Shown[covered].Touches(at, size)) covered--;
            if (covered >= newest) continue;
            (place, newest) = (at, covered);
            if (covered < 0) return place;
        }
        if (Shown[newest].IsFresh) return null;
        for (var i = newest; i >= 0; i--)
            if (Shown[i].Touches(place, size)) Hide(i);
        return place;
    }
}

/// <summary>The number of one blow. Its layout says how it comes and fades.</summary>
public sealed class DamageUIUnit : Component
{
    public const float Way = 60;
    const float Seconds = 2, Read = 0.5f;

    /// <summary>Fainter ones are in nobody's way.</summary>
    const float Faint = 0.4f;

    UILabel label = null!;
    TweenPosition rise = null!;

    public bool IsOver => !rise.IsPlaying;
    public bool IsFresh => Node.Position.Y - rise.From.Y < Way * Read / Seconds;

    /// <summary>With some air around the outline.</summary>
    public Vec2 Size => label.TextSize + new Vec2(14, 2);

    public void Write(BigDecimal damage) => label.SetNumber(K75CommonUtil.Shorten(damage, DamagePointType.Point2));

    // All rise at the same pace, so that none catches up with another.
    public void Rise(Vec3 from)
    {
        rise.Play(Seconds, from, from + Vec3.Up * Way);
        Node.SetActive(true);
    }

    /// <summary>Whether another number at a place would lie over this one.</summary>
    public bool Touches(Vec3 place, Vec2 size)
    {
        var way = Node.Position - place;
        return label.Alpha > Faint && Math.Abs(way.X) < (Size.X + size.X) / 2 && Math.Abs(way.Y) < size.Y;
    }

    protected override void OnCreated() => (label, rise) = (Node.Get<UILabel>()!, Node.GetOrAdd<TweenPosition>());
}
