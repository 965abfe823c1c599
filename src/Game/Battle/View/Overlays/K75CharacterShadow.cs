using Hourgate.Engine;

namespace Hourgate.Game;

/// <summary>
/// Lays each fighter's shadow on the ground, under everyone's feet: drawn with its figure it would darken those who stand
/// behind.
/// </summary>
public sealed class K75CharacterShadow : BattleOverlay<K75ShadowMark>
{
    [Layout(Folder)] const string Layout = "Shadow";

    /// <summary>How far it lies below those who fly.</summary>
    public float AirOffset = K75Character.FlightHeight;

    protected override string Mark => Layout;
    protected override int? Order => GameRenderLayer.K75ShadowLOrder;

    protected override void Listen(K75UIActionManager events)
    {
        Events.Add(events.spawn_action, AssignShadow);
        Events.Add(events.die_action, RemoveShadow);
        Events.Add(events.char_delete_action, RemoveShadow); // some go without dying
    }

    protected override void OnLateFrame()
    {
        for (var i = Shown.Count - 1; i >= 0; i--)
            if (!Shown[i].Advance(Host.Clock.Delta)) Hide(i);
    }

    void AssignShadow(K75Entity entity)
    {
        if (!IsOn || entity is not K75Character fighter) return;
        var below = fighter.isAirEntity() ? AirOffset : 0;
        if (Find(fighter) is { } known) known.Show(fighter, below); // back before it has faded
        else if (Take() is { } shadow)
        {
            shadow.Show(fighter, below);
            Shown.Add(shadow);
        }
    }

    void RemoveShadow(K75Entity entity) => Find(entity)?.Leave();

    K75ShadowMark? Find(K75Entity entity)
    {
        foreach (var shadow in Shown)
            if (shadow.Of == entity) return shadow;
        return null;
    }
}

/// <summary>The shadow of one fighter.</summary>
public sealed class K75ShadowMark : Component
{
    const float Fade = 0.3f;

    // Bound by name from the layout.
    public FigureShadow? Shadow;

    Vec3 scale;
    float below, alpha;
    bool leaves;

    public K75Character Of { get; private set; } = null!;

    /// <param name="below">How far the ground is below his place.</param>
    public void Show(K75Character fighter, float below)
    {
        (Of, this.below, alpha, leaves) = (fighter, below, 1, false);
        scale = fighter.CharAttr.charData.table?.UIShadowScale is [var width, var height, ..] ? new(width, height, 1) : Vec3.One;
        Follow();
        Node.SetActive(true);
    }

    /// <summary>Fades while his body falls.</summary>
    public void Leave() => leaves = true;

    /// <summary>One frame; answers whether it still shows.</summary>
    public bool Advance(float seconds)
    {
        if (leaves) alpha -= seconds / Fade;
        if (alpha <= 0 || !Of.IsRegistered) return false;
        Follow();
        return true;
    }

    void Follow()
    {
        var size = Of.GetScale();
        // He falls onto it.
        if (!leaves || below == 0) Node.Position = Of.GetPosition() - Vec3.Up * below;
        (Node.Scale, Node.Turn) = (new(size.X * scale.X, size.Y * scale.Y, 1), Of.isLeftToRight() ? 180 : 0);
        if (Shadow is not { } shadow) return;
        (shadow.Of, shadow.Alpha) = (Of.Spine?.GetSkeletonAnimation(), alpha);
    }
}
