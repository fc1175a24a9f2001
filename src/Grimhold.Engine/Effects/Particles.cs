using Vector4 = Microsoft.Xna.Framework.Vector4;

namespace Grimhold.Engine;

/// <summary>
/// Many small pictures that fly off and vanish. Begins anew whenever it is switched on. Lengths are design pixels, angles
/// degrees from upwards, clockwise; where two numbers stand, each particle takes one between them.
/// </summary>
public sealed class Particles : Renderer, IEffectPart, IUsesSprites
{
    struct Particle
    {
        public Vector2 At, Speed;
        public float Age, Life, Size, Turn, Spin;
        public int Picture;
    }

    Particle[] all = new Particle[16];
    int count;
    float time, due;
    Vector2 lastPlace;
    uint seed;

    // ---------------------------------------------------------------- how many, and for how long

    /// <summary>The pictures of the particles; each one shows one of them.</summary>
    public Sprite[] Sprites { get; set; } = [];

    /// <summary>
    /// The name of frames that each particle plays over its life, NAME_1, NAME_2 and so on; they take the place of Sprites.
    /// </summary>
    [Names("frames")]
    public string Frames { get; set { field = value; frames = value == "" ? [] : Engine.Sprites.Frames(value); } } = "";
    Sprite[] frames = [];

    /// <summary>The number of particles that come at once when it begins.</summary>
    public int Burst { get; set; }

    /// <summary>The number of particles that come in a second, while it runs.</summary>
    public float Rate { get; set; }

    /// <summary>The seconds for which new particles come; 0: for ever.</summary>
    public float Seconds { get; set; } = 1;

    /// <summary>The seconds that a particle lives, between two numbers.</summary>
    public Vector2 Life { get; set; } = new(0.5f);

    // ---------------------------------------------------------------- where and how fast

    /// <summary>The greatest distance from the node at which particles begin, in design pixels.</summary>
    public float Radius { get; set; }

    /// <summary>Whether all particles begin on the rim of the radius, flying off from the middle.</summary>
    public bool IsRing { get; set; }

    /// <summary>The size of a box within which the particles begin, instead of a radius, in design pixels.</summary>
    public Vector2 Area { get; set; }

    public Vector2 Speed { get; set; } = new(100);
    public float Angle { get; set; }

    /// <summary>How far the flight may differ from the angle, to both sides, in degrees; 180 is all around.</summary>
    public float Spread { get; set; } = 180;

    /// <summary>How much faster downwards the particles get in each second, in design pixels a second.</summary>
    public float Gravity { get; set; }

    /// <summary>The share of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; }

    // ---------------------------------------------------------------- looks

    /// <summary>
    /// The factor on the size of a particle's picture, between two numbers; by the end of its life it is also multiplied by EndScale.
    /// </summary>
    public Vector2 Scale { get; set; } = Vector2.One;
    public float EndScale { get; set; } = 1;

    /// <summary>The share of its life over which a particle fades in; FadeOut is the one over which it fades out.</summary>
    public float FadeIn { get; set; }
    public float FadeOut { get; set; } = 0.3f;

    /// <summary>The colour at the end of a particle's life; Tint is the one at the beginning. None: the same.</summary>
    public Color? TintTo { get; set; }

    public Vector2 Turn { get; set; }

    /// <summary>How fast a particle turns, in degrees a second, between two numbers.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Whether a particle points where it flies, as shots do.</summary>
    public bool TurnsWithFlight { get; set; }
    public bool Glows { get; set; }

    /// <summary>Whether particles that have left move with the node; else they stay where they are in the world.</summary>
    public bool MoveAlong { get; set; }

    /// <summary>Whether the particles run on in a pause.</summary>
    public bool RealTime { get; set; }

    public bool IsOver => count == 0 && Seconds > 0 && time >= Seconds;
    public bool IsEndless => Seconds <= 0;

    void IUsesSprites.AddSprites(ICollection<Sprite> to)
    {
        foreach (var sprite in Sprites) to.Add(sprite);
        foreach (var frame in frames) to.Add(frame);
    }

    // ---------------------------------------------------------------- life

    protected internal override void OnEnabled() => Restart();

    public void Restart()
    {
        count = 0;
        time = 0;
        due = 0;
        lastPlace = Node.WorldPosition;
        // Its draws are its own: what is seen must not change what happens.
        seed = (uint)(GetHashCode() * 2654435761 + GameTime.Frame);
        for (int i = 0; i < Burst; i++) Add(0, Node.WorldPosition);
    }

    protected internal override void OnAnimation()
    {
        float passed = GameTime.Passed(RealTime);
        if (passed <= 0) return;
        for (int i = 0; i < count;)
        {
            ref var p = ref all[i];
            p.Age += passed;
            if (p.Age >= p.Life) { p = all[--count]; continue; }
            p.Speed.Y -= Gravity * passed;
            if (Drag > 0) p.Speed *= MathF.Max(0, 1 - Drag * passed);
            p.At += p.Speed * passed;
            p.Turn += p.Spin * passed;
            i++;
        }
        var place = Node.WorldPosition;
        if (Rate > 0 && (Seconds <= 0 || time < Seconds))
            for (due += passed * Rate; due >= 1; due--)
                Add(passed * (due - 1) / (passed * Rate), Vector2.Lerp(place, lastPlace, Math.Clamp((due - 1) / (passed * Rate), 0, 1)));
        lastPlace = place;
        time += passed;
    }

    void Add(float age, Vector2 place)
    {
        if (count == all.Length) Array.Resize(ref all, count * 2);
        float angle = (Angle + Spread * (2 * Draw() - 1)) * (MathF.PI / 180);
        var away = new Vector2(MathF.Sin(angle), MathF.Cos(angle));
        Vector2 from;
        if (Area != default) from = new Vector2(Draw() - 0.5f, Draw() - 0.5f) * Area;
        else if (IsRing) from = away * Radius;
        else
        {
            float round = Draw() * MathF.Tau, far = MathF.Sqrt(Draw()) * Radius;
            from = new Vector2(MathF.Cos(round), MathF.Sin(round)) * far;
        }
        ref var p = ref all[count++];
        p = new()
        {
            Life = MathF.Max(0.01f, Between(Life)),
            Size = Between(Scale),
            Turn = Between(Turn),
            Spin = Between(Spin),
            Picture = (int)(Draw() * 1000),
            Age = age,
            Speed = away * Between(Speed),
        };
        if (MoveAlong) p.At = from;
        else
        {
            // Turned and scaled like the node at this moment, then on its own.
            var m = Node.Matrix;
            p.At = (place + m.ApplyDirection(from * Unit)) * Camera.UnitPixels;
            p.Speed = m.ApplyDirection(p.Speed * Unit) * Camera.UnitPixels;
            p.Size *= MathF.Sqrt(MathF.Abs(m.Determinant)) * Unit * Camera.UnitPixels;
        }
        p.At += p.Speed * age;
    }

    float Draw()
    {
        seed = seed * 1664525 + 1013904223;
        return (seed >> 8) / (float)(1 << 24);
    }

    float Between(Vector2 ends) => ends.X + (ends.Y - ends.X) * Draw();

    // ---------------------------------------------------------------- drawing

    public override Rect LocalBounds
    {
        get
        {
            float reach = Math.Max(Radius, Math.Max(Area.X, Area.Y) / 2) + Math.Max(Speed.X, Speed.Y) * Math.Max(Life.X, Life.Y);
            return new Rect(-reach, -reach, 2 * reach, 2 * reach).Through(Affine.Of(default, 0, new(Unit)));
        }
    }

    protected internal override void Draw(Painter to)
    {
        if (frames.Length == 0 && Sprites.Length == 0 || Tint.A == 0) return;
        var space = MoveAlong ? Node.Matrix * Affine.Of(default, 0, new(Unit)) : Affine.Of(default, 0, new(1 / Camera.UnitPixels));
        var (start, end) = (Tint.ToVector4(), (TintTo ?? Tint).ToVector4());
        foreach (ref var p in all.AsSpan(0, count))
        {
            float share = p.Age / p.Life;
            var sprite = frames.Length > 0 ? frames[Math.Min((int)(share * frames.Length), frames.Length - 1)]
                : Sprites[p.Picture % Sprites.Length];
            var tint = Vector4.Lerp(start, end, share);
            if (share < FadeIn) tint.W *= share / FadeIn;
            if (1 - share < FadeOut) tint.W *= (1 - share) / FadeOut;
            float turn = TurnsWithFlight ? MathF.Atan2(-p.Speed.X, p.Speed.Y) * (180 / MathF.PI) : -p.Turn;
            float size = p.Size * (1 + (EndScale - 1) * share);
            to.Draw(sprite, space * Affine.Of(p.At, turn, new(size)), Vector2.One, new(tint), Overlay, Glows);
        }
    }
}
