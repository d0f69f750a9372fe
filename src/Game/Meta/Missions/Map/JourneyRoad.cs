namespace Tumbleway.Game;

/// <summary>The road on a level map, and the ground round it, painted into one mesh.</summary>
public sealed class JourneyRoad : Component
{
    private const int StepsBetweenPoints = 14;
    private const int PatchCorners = 28;

    /// <summary>Metres between a layer of paint and the next, so that they don't flicker.</summary>
    private const float Layer = 0.12f;

    /// <summary>The middle of the road, from the first level to the last: x is right, y is ahead.</summary>
    public List<Vector2> points = [];

    /// <summary>Metres from the middle to the kerb.</summary>
    public float halfWidth = 3.7f;

    public Vector2 groundSize = new(400, 190);
    public Colour ground = Colour.White;
    public Colour road = Colour.White;
    public Colour verge = Colour.White;
    public Colour kerb = Colour.White;
    public Colour stripe = Colour.White;
    public List<Patch> patches = [];

    private readonly List<Vector3> corners = [];
    private readonly List<Colour> colours = [];
    private readonly List<int> triangles = [];
    private List<Vector2> way = [];

    /// <summary>Along the road, from 0 at its start to 1 at its end.</summary>
    public Vector3 At(float share)
    {
        var way = Way;
        var place = Math.Clamp(share, 0, 1) * (way.Count - 1);
        var from = Math.Min((int)place, way.Count - 2);
        return Owner.PointToWorld(OnGround(Vector2.Lerp(way[from], way[from + 1], place - from), 0));
    }

    protected override void Created()
    {
        PaintPatch(new() { size = groundSize / 2, colour = ground }, corners: 4, height: 0);
        foreach (var (index, patch) in patches.Index())
        {
            PaintPatch(patch, PatchCorners, Layer * (1 + index % 3));
        }
        PaintBand(-halfWidth - 1.5f, halfWidth + 1.5f, Layer * 4, _ => verge);
        PaintBand(-halfWidth - 0.6f, halfWidth + 0.6f, Layer * 5, step => step / 2 % 2 == 0 ? kerb : stripe);
        PaintBand(-halfWidth, halfWidth, Layer * 6, _ => road);
        PaintBand(-0.25f, 0.25f, Layer * 7, step => step % 5 < 2 ? stripe : road);

        var mesh = new Mesh(nameof(JourneyRoad));
        mesh.SetPositions([.. corners]);
        mesh.SetColours([.. colours]);
        mesh.SetTriangles([.. triangles]);
        Owner.Require<MeshRenderer>().Mesh = mesh;
    }

    private List<Vector2> Way => way.Count > 0 ? way : way = [.. Evenly(Smooth())];

    private static Vector3 OnGround(Vector2 point, float height) => new(point.X, height, point.Y);

    /// <summary>A curve through all points.</summary>
    private IEnumerable<Vector2> Smooth()
    {
        for (var i = 0; i < points.Count - 1; i++)
        {
            var (a, b, c, d) = (points[Math.Max(i - 1, 0)], points[i], points[i + 1], points[Math.Min(i + 2, points.Count - 1)]);
            for (var step = 0; step < StepsBetweenPoints; step++)
            {
                var t = (float)step / StepsBetweenPoints;
                yield return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
            }
        }
        yield return points[^1];
    }

    /// <summary>The same curve in steps of one length, so that kerb and dashes are regular.</summary>
    private static IEnumerable<Vector2> Evenly(IEnumerable<Vector2> curve)
    {
        const float stride = 1.6f;
        var last = curve.First();
        yield return last;
        foreach (var point in curve)
        {
            while (Vector2.Distance(last, point) >= stride)
            {
                last += Vector2.Normalize(point - last) * stride;
                yield return last;
            }
        }
    }

    private void PaintBand(float left, float right, float height, Func<int, Colour> colourOf)
    {
        var way = Way;
        for (var i = 0; i < way.Count - 1; i++)
        {
            var (near, far) = (Across(i), Across(i + 1));
            AddQuad(
                OnGround(way[i] + near * left, height), OnGround(way[i + 1] + far * left, height),
                OnGround(way[i + 1] + far * right, height), OnGround(way[i] + near * right, height), colourOf(i));
        }

        Vector2 Across(int i)
        {
            var ahead = Vector2.Normalize(way[Math.Min(i + 1, way.Count - 1)] - way[Math.Max(i - 1, 0)]);
            return new(ahead.Y, -ahead.X);
        }
    }

    private void PaintPatch(Patch patch, int corners, float height)
    {
        var first = this.corners.Count;
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / corners);
            var reach = corners == 4 ? MathF.Sqrt(2) : 1;
            this.corners.Add(OnGround(patch.at + new Vector2(sin, cos) * patch.size * reach, height));
            colours.Add(patch.colour with { A = 0 });
            if (i >= 2)
            {
                triangles.AddRange([first, first + i - 1, first + i]);
            }
        }
    }

    private void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Colour colour)
    {
        var first = corners.Count;
        corners.AddRange([a, b, c, d]);
        colours.AddRange(Enumerable.Repeat(colour with { A = 0 }, 4));
        triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    /// <summary>A meadow, a pond or a path: an ellipse on the ground.</summary>
    [Inline]
    public sealed class Patch
    {
        public Vector2 at;
        public Vector2 size = new(8);
        public Colour colour;
    }
}
