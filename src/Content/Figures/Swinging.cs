using Hourgate.Engine;

namespace Hourgate.Content;

/// <summary>
/// Lets capes, hair, tails and wings trail behind the body and swing past it. Each is a pendulum pulled by its
/// joint, worked out here once, so that it costs the game nothing and nobody has to draw it.
/// </summary>
sealed class Swinging(RigSource rig, FigureBone[] bones)
{
    const int Values = FigureAnimation.ValuesPerBone;
    const float Step = 1f / FigureAnimation.SamplesPerSecond;

    // Cloth and hair lose their swing quickly; at 0.35 one swing back remains visible.
    const float Damping = 0.35f;
    const float Most = 0.6f;

    struct Pendulum
    {
        public float Turn, Speed, BodyTurn, BodySpeed;
        public Vec2 Joint, JointSpeed;
        public bool Known;
    }

    readonly Pendulum[] pendulums = new Pendulum[bones.Length];

    public void Add(float[][] frames, bool loops)
    {
        if (!rig.Bones.Exists(bone => bone.Tip != null)) return;
        var swings = new float[frames.Length, bones.Length];
        // A loop runs until its swing has forgotten how it began; its last frame is its first.
        var rounds = loops ? 1 + (int)MathF.Ceiling(4 / (frames.Length * Step)) : 1;
        for (var round = 0; round < rounds; round++)
            for (var i = 0; i < (loops ? frames.Length - 1 : frames.Length); i++)
                Swing(frames[i], i, swings);
        for (var i = 0; i < frames.Length; i++)
            for (var bone = 0; bone < bones.Length; bone++)
                frames[i][bone * Values + 2] += swings[loops && i == frames.Length - 1 ? 0 : i, bone] * 180 / MathF.PI;
    }

    void Swing(float[] frame, int index, float[,] swings)
    {
        var places = new Affine[bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var own = frame.AsSpan(i * Values, Values);
            var above = bones[i].Parent < 0 ? Affine.Identity : places[bones[i].Parent];
            var joint = new Vec2(bones[i].Rest.X + own[0], bones[i].Rest.Y + own[1]);
            if (rig.Bones[i].Tip is { } tip) swings[index, i] = Pull(ref pendulums[i], rig.Bones[i], above, above.Apply(joint), own[2], rig.Way(tip - rig.Bones[i].At));
            places[i] = above * Affine.Place(joint.X, joint.Y, own[2] + swings[index, i] * 180 / MathF.PI, own[3], own[4]);
        }
    }

    static float Pull(ref Pendulum p, BoneSource bone, in Affine above, Vec2 joint, float turned, Vec2 tip)
    {
        var bodyTurn = MathF.Atan2(above.B, above.A);
        if (!p.Known) (p.Known, p.BodyTurn, p.Joint) = (true, bodyTurn, joint);
        var bodySpeed = MathF.IEEERemainder(bodyTurn - p.BodyTurn, MathF.Tau) / Step;
        var jointSpeed = (joint - p.Joint) / Step;
        var pull = jointSpeed - p.JointSpeed;
        // The tip as it hangs now; a pull across it sets it swinging the other way.
        var hangs = Affine.Place(0, 0, (bodyTurn + p.Turn) * 180 / MathF.PI + turned, 1, 1).Apply(tip);
        p.Speed -= bone.Strength * (bodySpeed - p.BodySpeed + (hangs.X * pull.Y - hangs.Y * pull.X) / tip.SquaredLength);
        var pace = MathF.Tau * bone.Pace;
        p.Speed -= (pace * pace * p.Turn + 2 * Damping * pace * p.Speed) * Step;
        p.Turn = Math.Clamp(p.Turn + p.Speed * Step, -Most, Most);
        (p.BodyTurn, p.BodySpeed, p.Joint, p.JointSpeed) = (bodyTurn, bodySpeed, joint, jointSpeed);
        return p.Turn;
    }
}
