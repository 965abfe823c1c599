namespace Hourgate.Engine;

/// <summary>Where the parts of the figure are, for effects that follow them and shots that leave them.</summary>
public sealed partial class Figure
{
    /// <summary>The point that bow arms and the like turn towards, in the node's coordinates; none: straight ahead.</summary>
    public Vec2? Aim { get; set; }

    public bool HasBone(string bone) => data?.Rig.FindBone(bone) >= 0;

    /// <summary>In the node's coordinates; zero for a bone that the figure lacks.</summary>
    public Vec2 BonePosition(string bone)
    {
        if (bone == "aim" && Aim is { } aim) return aim;
        return TryPlace(bone, out var place) ? new(place.X, place.Y) : Vec2.Zero;
    }

    /// <summary>How far it is turned, in degrees anticlockwise.</summary>
    public float BoneAngle(string bone)
    {
        if (!TryPlace(bone, out var place)) return 0;
        var side = Mirrored ? -1 : 1;
        return side * MathF.Atan2(place.B, side * place.A) * 180 / MathF.PI;
    }

    /// <summary>
    /// How far the whole body is above the ground, as in a leap. Fights reckon with it, so it follows the animation alone
    /// and not what blends into the picture.
    /// </summary>
    // PERF: straight from the samples of one bone. Every fighter asks in every frame where his enemy is, seen or not.
    public float Lift => data == null || main.Animation is not { } animation ? 0 : Math.Max(0, animation.HeightOf(data.Rig.BodyBone, main.Time));

    static Affine Mirror => new(-1, 0, 0, 1, 0, 0);

    bool TryPlace(string bone, out Affine place)
    {
        place = Affine.Identity;
        if (data == null || data.Rig.FindBone(bone) is not (>= 0 and var index)) return false;
        place = Mirrored ? Mirror * Posed()[index] : Posed()[index];
        return true;
    }

    /// <summary>The pose of this frame, worked out when the first one asks: unseen figures cost nothing.</summary>
    FigurePose Posed()
    {
        if (isPosed) return pose!;
        isPosed = true;
        var (animation, time) = (main.Animation ?? FigureAnimation.StandIn, main.Time);
        if (phase > 0) time = (time + phase) % animation.Length;
        pose!.Take(animation, time, mixed < mixLength ? 1 - mixed / mixLength : 0);
        pose.Place(Mirrored && Aim is { } aim ? new(-aim.X, aim.Y) : Aim);
        return pose;
    }
}
