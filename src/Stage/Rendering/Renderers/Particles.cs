using System.Runtime.InteropServices;

namespace Stage;

/// <summary>A value that each particle draws for itself; a plain number converts to one.</summary>
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float value) => new(value, value);

    public static implicit operator Spread((float Least, float Most) range) => new(range.Least, range.Most);
}

/// <summary>Sends out sparks, smoke, chips or coins around its object's forward direction.</summary>
public sealed class Particles : Renderer
{
    private static int seeds;

    private readonly List<Particle> living = [];
    private float age;
    private float owed;
    private uint random;
    private bool isEmitting;
    private bool burstDue;

    static Particles() => World.ShuttingDown += () => seeds = 0;

    public SpriteShape Shape { get; set; } = SpriteShape.Glow;

    /// <summary>For the shape <see cref="SpriteShape.Picture"/>.</summary>
    public Texture? Texture { get; set; }

    public bool PlayOnEnable { get; set; } = true;
    public bool Loops { get; set; }

    /// <summary>Seconds for which it emits, or of one round of a loop.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Switched off, it plays on and the living ones go their way, but none is born.</summary>
    public bool EmissionEnabled { get; set; } = true;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles at the start of each round.</summary>
    public int Burst { get; set; }

    public int Most { get; set; } = 1000;
    public Spread Lifetime { get; set; } = 1;
    public Spread Speed { get; set; } = 1;
    public Spread Size { get; set; } = 0.2f;
    public Spread Spin { get; set; }

    /// <summary>Multiplies the size of those born from now on; at 0 none are.</summary>
    public float SizeFactor { get; set; } = 1;

    /// <summary>The size at death as a share of that at birth.</summary>
    public float Growth { get; set; } = 1;

    public Colour Colour { get; set; } = new(1, 1, 1, 1);

    /// <summary>When set, each is born with a colour between <see cref="Colour"/> and this.</summary>
    public Colour? OtherColour { get; set; }

    /// <summary>The shares of its life in which a particle fades in and out.</summary>
    public float FadeIn { get; set; }
    public float FadeOut { get; set; } = 0.5f;

    /// <summary>Degrees by which a direction may stray from forward; 180 is everywhere.</summary>
    public float Cone { get; set; } = 180;

    /// <summary>Half the size of the ellipsoid in which they are born.</summary>
    public Vector3 Volume { get; set; }

    /// <summary>Metres a second squared, downward.</summary>
    public float Gravity { get; set; }

    /// <summary>How quickly speed is lost, a second.</summary>
    public float Drag { get; set; }

    /// <summary>Draws each as a streak as long as its way in this many seconds.</summary>
    public float Streak { get; set; }

    /// <summary>The living ones stay where they are when the object moves.</summary>
    public bool InWorldSpace { get; set; } = true;

    /// <summary>True while it emits or any particle lives.</summary>
    public bool IsPlaying => isEmitting || living.Count > 0;

    /// <summary>The living particles, to read and to change. One whose time is up goes in the next frame.</summary>
    public Span<Particle> Living => CollectionsMarshal.AsSpan(living);

    public override Bounds Bounds
    {
        get
        {
            Bounds box = living.Count == 0 ? new Bounds(Object.Position, Object.Position) : Bounds.Empty;
            foreach (ref Particle particle in Living)
                box = box.Including(WorldPoint(particle.Position));
            return box.Grown(Size.Most * SizeFactor * MathF.Max(1, Growth));
        }
    }

    /// <summary>Starts emitting, unless it does already. Like its sisters it includes the emitters below its object.</summary>
    public void Play() =>
        ForFamily(static member =>
        {
            if (!member.isEmitting)
                member.Begin();
        });

    public void Stop() => ForFamily(static member => member.isEmitting = member.burstDue = false);

    public void Clear() => ForFamily(static member => member.living.Clear());

    public void Emit(int count)
    {
        for (int i = 0; i < count && living.Count < Most; i++)
            living.Add(Born());
    }

    internal override void AddTo(Picture picture)
    {
        float scale = InWorldSpace ? 1 : MathF.Abs(Object.WorldScale.X);
        foreach (ref Particle particle in Living)
        {
            float lived = Math.Clamp(1 - particle.TimeLeft / particle.Lifetime, 0, 1);
            float alpha = MathF.Min(1, MathF.Min((lived + 1e-4f) / (FadeIn + 1e-4f), (1 - lived) / (FadeOut + 1e-4f)));
            float radius = particle.Size * scale / 2 * float.Lerp(1, Growth, lived * (2 - lived));
            Colour colour = particle.Colour.WithAlpha(particle.Colour.A * alpha);
            Vector3 position = WorldPoint(particle.Position);
            if (Streak > 0)
                picture.Sprites.AddStreak(position, WorldPoint(particle.Position - particle.Velocity * Streak), radius, colour, Shape);
            else
                picture.Sprites.Add(position, radius, colour, Shape, particle.Angle, Texture.Live());
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlayOnEnable)
            Begin();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        isEmitting = burstDue = false;
        living.Clear();
    }

    protected override void OnLateStep()
    {
        if (living.Count > 0)
            Move(Clock.Delta);
        if (isEmitting)
            Bear(Clock.Delta);
    }

    private void Begin()
    {
        isEmitting = true;
        burstDue = true;
        age = 0;
        owed = 0;
    }

    private void ForFamily(Action<Particles> action) => ForFamily(Object, action);

    private static void ForFamily(SceneObject root, Action<Particles> action)
    {
        if (root.Get<Particles>() is var member && member != null)
            action(member);
        for (int i = 0; i < root.Children.Count; i++)
            ForFamily(root.Children[i], action);
    }

    private void Move(float seconds)
    {
        Span<Particle> particles = Living;
        float kept = MathF.Exp(-Drag * seconds);
        int count = 0;
        foreach (ref Particle particle in particles)
        {
            particle.TimeLeft -= seconds;
            particle.Velocity = particle.Velocity * kept - Vector3.UnitY * (Gravity * seconds);
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (particle.TimeLeft > 0)
                particles[count++] = particle;
        }
        CollectionsMarshal.SetCount(living, count);
    }

    private void Bear(float seconds)
    {
        owed += Rate * seconds + (burstDue ? Burst : 0);
        if (EmissionEnabled && SizeFactor > 0)
            Emit((int)owed);
        owed -= (int)owed;
        burstDue = false;
        age += seconds;
        if (age < Duration)
            return;

        age = 0;
        isEmitting = burstDue = Loops;
    }

    private Particle Born()
    {
        Vector3 position = Direction(180) * MathF.Cbrt(Next()) * Volume;
        Vector3 velocity = Direction(Cone) * Draw(Speed);
        float lifetime = MathF.Max(1e-3f, Draw(Lifetime));
        float spin = Draw(Spin);
        return new Particle
        {
            Position = InWorldSpace ? Object.ToWorldPoint(position) : position,
            Velocity = InWorldSpace ? Object.ToWorldDirection(velocity) : velocity,
            Lifetime = lifetime,
            TimeLeft = lifetime,
            Size = Draw(Size) * SizeFactor,
            Angle = spin == 0 ? 0 : Next() * 360,
            Spin = spin,
            Colour = Colour.Lerp(Colour, OtherColour ?? Colour, Next()),
        };
    }

    private Vector3 WorldPoint(Vector3 point) => InWorldSpace ? point : Object.ToWorldPoint(point);

    private Vector3 Direction(float cone)
    {
        float z = float.Lerp(1, MathF.Cos(float.DegreesToRadians(cone)), Next());
        float ring = MathF.Sqrt(MathF.Max(0, 1 - z * z));
        (float sin, float cos) = MathF.SinCos(Next() * MathF.Tau);
        return new Vector3(cos * ring, sin * ring, z);
    }

    private float Draw(Spread spread) => float.Lerp(spread.Least, spread.Most, Next());

    /// <summary>Its own dice, so that a change of looks never changes how a round goes.</summary>
    private float Next()
    {
        if (random == 0)
            random = unchecked((uint)++seeds * 2654435761) | 1;
        return Dice.OwnFraction(ref random);
    }
}
