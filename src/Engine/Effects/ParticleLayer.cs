namespace Hourgate.Engine;

/// <summary>The particles of one layer of a playing effect, in a pool of fixed size, oldest first.</summary>
sealed class ParticleLayer
{
    struct Particle
    {
        public Vec2 At, Speed;
        public float Age, Life, Size, Angle, Spin, Flip, Tumble;
        public int Look, Sprite;
    }

    readonly Particle[] particles;
    readonly Sprite[] sprites;
    readonly Random chance;
    readonly Ink[] inks;
    (Colour Tint, float Alpha)? inked;
    float time, due, across, along;
    float told; // bursts before this time have gone off
    bool ended = true;

    public ParticleLayer(EffectLayer authored, Host host)
    {
        Authored = authored;
        chance = host.Effects.Chance;
        particles = new Particle[authored.Room];
        inks = new Ink[authored.Looks.Length];
        sprites = authored.Sprites.Select(name => host.Sprites.Find(name) ?? host.Sprites.White).ToArray();
    }

    public EffectLayer Authored { get; }
    public int Count { get; private set; }
    public bool IsActive => Count > 0 || !ended;

    public void Start(in Affine at)
    {
        Count = 0;
        (time, due, told, ended) = (-Authored.Delay, 0, 0, false);
        (across, along) = (chance.NextSingle(), chance.NextSingle());
        if (!Authored.Warm) return;
        // As if it had been playing for as long as a particle can live.
        var step = Math.Max(0.1f, Authored.Life.To / 100);
        for (var passed = 0f; passed < Authored.Life.To; passed += step) Advance(step, at);
    }

    public void Stop() => ended = true;

    public void Clear() => (Count, ended) = (0, true);

    public void Advance(float seconds, in Affine at)
    {
        Move(seconds);
        if (!ended) Emit(seconds, at);
    }

    void Move(float seconds)
    {
        var slower = Math.Max(0, 1 - Authored.Drag * seconds);
        var fall = new Vec2(0, -Authored.Gravity * seconds);
        var kept = 0;
        for (var i = 0; i < Count; i++)
        {
            ref var p = ref particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life) continue;
            p.Speed = p.Speed * slower + fall;
            p.At += p.Speed * seconds;
            p.Angle += p.Spin * seconds;
            p.Flip += p.Tumble * seconds;
            if (kept != i) particles[kept] = p;
            kept++;
        }
        Count = kept;
    }

    void Emit(float seconds, in Affine at)
    {
        float before = time, now = time += seconds;
        if (now <= 0) return;
        if (Authored.Rate > 0 && before < Authored.For)
        {
            // Not the clock's difference where it is the whole step: after days the sum has no room for so little.
            var flowing = before >= 0 && now <= Authored.For ? seconds : Math.Min(now, Authored.For) - Math.Max(before, 0);
            for (due += flowing * Authored.Rate; due >= 1; due--) Bear(at);
        }

        var last = 0f;
        foreach (var (burst, count) in Authored.Bursts)
        {
            last = Math.Max(last, burst);
            if (burst >= told && burst < now)
                for (var i = 0; i < count; i++) Bear(at);
        }
        told = now;
        // From 0, not from what is left over: then a particle that lives as long as the repeat ends when the next begins.
        if (Authored.Every > 0 && now >= Authored.Every) (time, told) = (0, 0);
        else if (now > last && (Authored.Rate == 0 || now >= Authored.For)) ended = Authored.Every == 0;
    }

    void Bear(in Affine at)
    {
        if (Count == particles.Length || sprites.Length == 0) return;
        ref var p = ref particles[Count++];
        var place = Place();
        var direction = Direction(place) + (chance.NextSingle() - 0.5f) * Authored.Spread;
        var (sin, cos) = MathF.SinCos(direction * MathF.PI / 180);
        p = new()
        {
            At = place + Authored.Middle,
            Speed = new Vec2(cos, sin) * Authored.Speed.Pick(chance),
            Life = Authored.Life.Pick(chance),
            Size = Authored.Size.Pick(chance),
            Angle = Authored.Turn.Pick(chance),
            Spin = Authored.Spin.Pick(chance),
            Flip = Authored.Tumble == default ? 0 : chance.NextSingle(),
            Tumble = Authored.Tumble.Pick(chance),
            Look = chance.Next(Authored.Colours.Length) * EffectLayer.Steps,
            Sprite = chance.Next(sprites.Length),
        };
        if (!Authored.World) return;
        var scale = MathF.Sqrt(Math.Abs(at.Determinant));
        p.Speed = at.Apply(p.Speed) - at.Apply(Vec2.Zero);
        p.At = at.Apply(p.At);
        p.Size *= scale;
    }

    float Direction(Vec2 place)
    {
        if (Authored.Heading == Heading.Angle) return Authored.Direction;
        // In the very middle no way leads out.
        if (place == Vec2.Zero) return across * 360;
        if (Authored.Heading == Heading.Any) return chance.NextSingle() * 360;
        return place.Angle + (Authored.Heading == Heading.In ? 180 : 0);
    }

    Vec2 Place()
    {
        // Pure chance leaves gaps and clumps in a burst of ten. With these two steps, from the golden ratio and its
        // cousin, each place keeps away from the earlier ones, however many follow.
        (across, along) = ((across + 0.618034f) % 1, (along + 0.754878f) % 1);
        if (Authored.Shape == BirthShape.Point) return Vec2.Zero;
        if (Authored.Shape == BirthShape.Area) return new((across - 0.5f) * Authored.ShapeWidth, (along - 0.5f) * Authored.ShapeHeight);
        // The root spreads them evenly: without it most would crowd the middle.
        var reach = Authored.Shape == BirthShape.Ring ? 1 : MathF.Sqrt(along);
        var (sin, cos) = MathF.SinCos(across * MathF.Tau);
        return new Vec2(cos, sin) * (reach * Authored.ShapeWidth);
    }

    public void Draw(DrawList list, in Look look, in Colour tint)
    {
        if (inked != (tint, look.Alpha)) MixInks(tint, look.Alpha);
        var sizes = Authored.Sizes;
        foreach (ref var p in particles.AsSpan(0, Count))
        {
            var step = (int)(p.Age / p.Life * EffectLayer.Steps);
            var ink = inks[p.Look + step];
            if (ink.IsClear) continue;
            var sprite = sprites[p.Sprite];
            var size = p.Size * sizes[step] / Math.Max(sprite.Width, sprite.Height);
            float width = size, angle = p.Angle;
            if (Authored.Stretch > 0)
            {
                width *= Authored.Stretch;
                angle = p.Speed.Angle;
            }
            if (p.Tumble != 0) width *= MathF.Cos(p.Flip * MathF.Tau);
            var place = p.At;
            if (Authored.OrbitWidth > 0)
            {
                // Seen a little from above: the upper half is the far one.
                var (sin, cos) = MathF.SinCos(p.Age / p.Life * MathF.Tau);
                place += new Vec2(cos * Authored.OrbitWidth, sin * Authored.OrbitHeight);
                (width, size) = (width * (1 - 0.25f * sin), size * (1 - 0.25f * sin));
            }
            list.Add(sprite, look.At * Affine.Place(place.X, place.Y, angle, width, size), ink);
        }
    }

    // PERF: mixing the colours for each particle took half of the drawing time; most effects keep theirs.
    void MixInks(in Colour tint, float alpha)
    {
        inked = (tint, alpha);
        for (var i = 0; i < inks.Length; i++) inks[i] = new Ink(Authored.Looks[i] * tint, alpha, Authored.Glow);
    }
}
