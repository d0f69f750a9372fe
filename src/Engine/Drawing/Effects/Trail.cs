namespace Tumbleway.Engine;

/// <summary>A ribbon along the way its object has just come.</summary>
public sealed class Trail : QuadRenderer
{
    /// <summary>Half a second of steps.</summary>
    private const int UsualPointCount = 32;

    /// <summary>Oldest first.</summary>
    private readonly List<(Vector3 Position, float Time)> points = new(UsualPointCount);
    private float clock;

    /// <summary>How long a point of the way stays. A step with 0 wipes the trail.</summary>
    public float Seconds { get; set; } = 0.4f;

    public float Width { get; set; } = 0.4f;

    public float EndWidth { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    public Colour EndColour { get; set; } = Colour.White with { A = 0 };

    /// <summary>0 covers what is behind, 1 only adds light.</summary>
    public float Glow { get; set; }

    public bool IsEmitting { get; set; } = true;

    public int PointCount => points.Count;

    internal override bool HasAnythingToDraw => points.Count > 1;

    public void Clear() => points.Clear();

    /// <summary>Shows a given way for good, in place of the object's own.</summary>
    public void Hold(IEnumerable<Vector3> way)
    {
        (IsEmitting, Seconds) = (false, float.PositiveInfinity);
        points.Clear();
        points.AddRange(way.Select(position => (position, clock)));
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        Clear();
    }

    protected internal override void LateStep()
    {
        clock += Clock.Delta;
        if (IsEmitting && (points.Count == 0 || points[^1].Position != Owner.Position))
        {
            points.Add((Owner.Position, clock));
        }

        while (points.Count > 0 && clock - points[0].Time >= Seconds)
        {
            points.RemoveAt(0);
        }
    }

    protected override Bounds MeasureBounds()
    {
        var bounds = Bounds.Around(Owner.Position, Vector3.Zero);
        foreach (var (position, _) in points)
        {
            bounds = bounds.Including(position);
        }

        return bounds.Grown(MathF.Max(Width, EndWidth));
    }

    internal override void AddQuads(QuadList quads, in CameraView view)
    {
        for (var i = 0; i < points.Count; i++)
        {
            var (position, time) = points[i];
            var heading = points[Math.Min(i + 1, points.Count - 1)].Position - points[Math.Max(i - 1, 0)].Position;
            var aside = Vector3.Cross(heading, view.Lens.IsFlat ? view.Forward : position - view.Eye);
            var age = Seconds > 0 ? MathF.Min(1, (clock - time) / Seconds) : 1;
            var half = (aside.LengthSquared() > 0 ? Vector3.Normalize(aside) : view.Right) * float.Lerp(Width, EndWidth, age) / 2;
            quads.AddEdge(position, half, age, Colour.Blend(Colour, EndColour, age), ParticleShape.Ribbon, Glow);
            if (i > 0)
            {
                quads.JoinLastEdges();
            }
        }
    }
}
