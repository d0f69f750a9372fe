using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>
/// Throws out particles: a burst at the start of each round and a steady rate during it. Pairs of numbers are the least
/// and the most. Playing, stopping and clearing reach the emitters below this one too.
/// </summary>
public sealed class ParticleEmitter : QuadRenderer
{
    private const int MaxParticles = 1000;
    private const float GrowingShare = 0.12f;
    private const float BirthSize = 0.4f;
    private const float FlutterPerTurn = 1.7f;

    /// <summary>A particle can't be seen within so many times half its size from the camera.</summary>
    private const float NearestHalves = 2;

    /// <summary>So few that each one counts: all are drawn at every quality level.</summary>
    private const int FewParticles = 8;

    /// <summary>Looks only: particles never draw on the game's random source, so seeded runs don't depend on them.</summary>
    private static readonly Random Scatter = new(1);

    private static readonly List<ParticleEmitter> Found = [];

    private readonly List<Particle> particles = [];
    private float clock;
    private float owed;
    private bool burstIsDue;

    /// <summary>Seconds of one round.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    public bool PlaysOnActivation { get; set; } = true;

    public float StartDelay { get; set; }

    public float SimulationSpeed { get; set; } = 1;

    public int Burst { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Size of the box in which particles are born.</summary>
    public Vector3 Box { get; set; }

    /// <summary>How far along its way a particle is born. With a negative speed, particles fall inwards from there.</summary>
    public float Radius { get; set; }

    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>Degrees away from the direction: "0 180" is all round, "90 90" a flat ring.</summary>
    public Vector2 Spread { get; set; } = new(0, 180);

    public Vector2 Lifetime { get; set; } = Vector2.One;

    public Vector2 Speed { get; set; } = Vector2.One;

    /// <summary>Metres a second squared, downwards.</summary>
    public float Gravity { get; set; }

    /// <summary>How quickly particles slow down, per second.</summary>
    public float Drag { get; set; }

    /// <summary>Degrees a second round the upright axis of the emitter, for particles that move with it.</summary>
    public float Orbit { get; set; }

    /// <summary>Particles stay behind in the world instead of moving with the emitter.</summary>
    public bool InWorld { get; set; }

    public ParticleShape Shape { get; set; }

    /// <summary>Each particle takes one of these; white if there are none.</summary>
    public List<Colour> Colours { get; set; } = [];

    /// <summary>0 covers what is behind, 1 only adds light.</summary>
    public float Glow { get; set; }

    /// <summary>Metres across.</summary>
    public Vector2 Size { get; set; } = new(0.3f);

    /// <summary>Size at the end of a life, as a multiple of the first.</summary>
    public float EndSize { get; set; } = 1;

    /// <summary>The last share of a life, over which the particle fades.</summary>
    public float Fade { get; set; } = 0.4f;

    /// <summary>The most degrees a second, either way. Particles without spin stand upright.</summary>
    public float Spin { get; set; }

    /// <summary>Draws a particle as long as its way in this many seconds.</summary>
    public float Stretch { get; set; }

    /// <summary>Particles lie on the ground instead of facing the camera.</summary>
    public bool LiesFlat { get; set; }

    /// <summary>Particles roll over the plane on which the emitter stands, instead of sinking into it.</summary>
    public bool RollsOver { get; set; }

    public bool IsEmitting { get; private set; }

    /// <summary>Still emitting, or some particle still lives.</summary>
    public bool IsPlaying => IsEmitting || particles.Count > 0;

    /// <summary>Whether this emitter or any below it is playing.</summary>
    public bool IsAlive => Family(Owner).Exists(static emitter => emitter.IsPlaying);

    public int Count => particles.Count;

    /// <summary>Seconds from <see cref="Play"/> until the last particle of one round is gone.</summary>
    public float TotalDuration => StartDelay + (Rate > 0 ? Duration : 0) + Lifetime.Y;

    internal override bool HasAnythingToDraw => particles.Count > 0;

    private float WorldSize => Owner.ToWorld.Y.Length();

    /// <summary>Starts emitters that are not emitting yet.</summary>
    public void Play() => Family(Owner).ForEach(static emitter => emitter.Begin());

    /// <summary>No more particles are born; the living ones live on.</summary>
    public void Stop() => Family(Owner).ForEach(static emitter => emitter.IsEmitting = false);

    public void Clear() => Family(Owner).ForEach(static emitter => emitter.particles.Clear());

    public void Restart()
    {
        Stop();
        Clear();
        Play();
    }

    public void Emit(int count)
    {
        for (var i = 0; i < count && particles.Count < MaxParticles; i++)
        {
            particles.Add(Bear());
        }
    }

    protected override void Created() =>
        particles.EnsureCapacity(Math.Clamp(Burst + (int)MathF.Ceiling(Rate * Lifetime.Y), 0, MaxParticles));

    protected override void Activated()
    {
        base.Activated();
        if (PlaysOnActivation)
        {
            Begin();
        }
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        IsEmitting = false;
        particles.Clear();
    }

    protected internal override void LateStep()
    {
        if (IsPlaying)
        {
            var seconds = Clock.Delta * SimulationSpeed;
            Age(seconds);
            EmitFor(seconds);
        }
    }

    protected override Bounds MeasureBounds()
    {
        var toWorld = InWorld ? Matrix4x4.Identity : Owner.ToWorld;
        var bounds = particles.Count == 0 ? Bounds.Around(Owner.Position, Vector3.Zero) : Bounds.Empty;
        foreach (var particle in particles)
        {
            bounds = bounds.Including(Vector3.Transform(particle.Position, toWorld));
        }

        return bounds.Grown((Size.Y * MathF.Max(1, EndSize) + Stretch * MathF.Abs(Speed.Y)) * WorldSize);
    }

    internal override void AddQuads(QuadList quads, in CameraView view)
    {
        var toWorld = InWorld ? Matrix4x4.Identity : Owner.ToWorld;
        var scale = WorldSize;
        var (ground, above) = (Owner.Position, Owner.Up);
        var share = Quality.Current.ParticleShare;
        var (right, up) = LiesFlat ? (Vector3.UnitX, Vector3.UnitZ) : (view.Right, view.Up);
        foreach (var particle in particles)
        {
            if (particle.Luck > share && particles.Count > FewParticles)
            {
                continue;
            }

            var lived = particle.Age / particle.Lifetime;
            var growth = float.Lerp(1, EndSize, lived * (2 - lived)) * MathF.Min(1, BirthSize + lived / GrowingShare);
            var half = particle.Size * growth * scale / 2;
            var (sin, cos) = MathF.SinCos(particle.Angle);
            var (across, along) = ((right * cos + up * sin) * half, (up * cos - right * sin) * half);
            var centre = Vector3.Transform(particle.Position, toWorld);
            if (RollsOver)
            {
                var reach = half * new Vector2(Vector3.Dot(right, above), Vector3.Dot(up, above)).Length();
                centre += above * MathF.Max(0, reach - Vector3.Dot(centre - ground, above));
            }
            var way = Vector3.TransformNormal(particle.Velocity, toWorld) * (Stretch / 2);
            var aside = Vector3.Cross(way, centre - view.Eye);
            if (aside.LengthSquared() > 0)
            {
                (across, along) = (Vector3.Normalize(aside) * half, way + Vector3.Normalize(way) * half);
            }
            else if (Shape == ParticleShape.Confetti)
            {
                along *= MathF.Cos(particle.Angle * FlutterPerTurn);
            }

            // What flies right past the camera would fill the picture. A ring on the ground may grow as wide as it likes.
            var farness = LiesFlat ? 1 : Math.Clamp(Vector3.Distance(centre, view.Eye) / half - NearestHalves, 0, 1);
            var alpha = particle.Colour.A * farness * (Fade > 0 ? MathF.Min(1, (1 - lived) / Fade) : 1);
            quads.AddSquare(centre, across, along, particle.Colour with { A = alpha }, Shape, Glow);
        }
    }

    private static List<ParticleEmitter> Family(SceneObject root)
    {
        Found.Clear();
        return root.GetAllInChildren(includeInactive: true, Found);
    }

    private static float Between(Vector2 range) => float.Lerp(range.X, range.Y, Scatter.NextSingle());

    private static float EitherWay(float most) => Between(new(-most, most));

    private void Begin()
    {
        if (!IsEmitting && IsLive)
        {
            (IsEmitting, burstIsDue, clock, owed) = (true, true, -StartDelay, 0);
        }
    }

    private void EmitFor(float seconds)
    {
        clock += seconds;
        if (!IsEmitting || clock < 0)
        {
            return;
        }

        owed += Rate * seconds + (burstIsDue ? Burst : 0);
        Emit((int)owed);
        owed %= 1;
        burstIsDue = clock >= Duration;
        if (burstIsDue)
        {
            clock -= Duration;
            IsEmitting = Loops;
        }
    }

    private void Age(float seconds)
    {
        var fall = InWorld
            ? Vector3.UnitY * (-Gravity * WorldSize)
            : Vector3.Transform(Vector3.UnitY * -Gravity, Quaternion.Conjugate(Owner.Rotation));
        var slowing = MathF.Exp(-Drag * seconds);
        var turns = !InWorld && Orbit != 0;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turns ? float.DegreesToRadians(Orbit * seconds) : 0);
        var all = CollectionsMarshal.AsSpan(particles);
        var living = 0;
        for (var i = 0; i < all.Length; i++)
        {
            ref var particle = ref all[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                continue;
            }
            if (turns)
            {
                particle.Velocity = Vector3.Transform(particle.Velocity, turn);
                particle.Position = Vector3.Transform(particle.Position, turn);
            }
            particle.Velocity = particle.Velocity * slowing + fall * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            if (living < i)
            {
                all[living] = particle;
            }
            living++;
        }

        particles.RemoveRange(living, particles.Count - living);
    }

    private Particle Bear()
    {
        var way = PickWay();
        var position = Box * new Vector3(EitherWay(0.5f), EitherWay(0.5f), EitherWay(0.5f)) + way * Radius;
        var toStore = InWorld ? Owner.ToWorld : Matrix4x4.Identity;
        return new()
        {
            Position = Vector3.Transform(position, toStore),
            Velocity = Vector3.TransformNormal(way * Between(Speed), toStore),
            Lifetime = MathF.Max(Between(Lifetime), 0.01f),
            Size = Between(Size),
            Angle = Spin == 0 ? 0 : EitherWay(MathF.PI),
            Spin = float.DegreesToRadians(EitherWay(Spin)),
            Colour = Colours.Count == 0 ? Colour.White : Colours[Scatter.Next(Colours.Count)],
            Luck = Scatter.NextSingle(),
        };
    }

    /// <summary>Evenly over the part of a sphere that the spread allows.</summary>
    private Vector3 PickWay()
    {
        var axis = Direction == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(Direction);
        var side = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var along = Between(Vector2.Cos(Vector2.DegreesToRadians(Spread)));
        var (sin, cos) = MathF.SinCos(EitherWay(MathF.PI));
        return axis * along + (side * cos + Vector3.Cross(axis, side) * sin) * MathF.Sqrt(MathF.Max(0, 1 - along * along));
    }

    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Lifetime;
        public float Size;
        public float Angle;
        public float Spin;
        public Colour Colour;

        /// <summary>0 to 1; the lower quality levels leave the high numbers out.</summary>
        public float Luck;
    }
}
