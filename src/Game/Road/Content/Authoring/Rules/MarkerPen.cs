/*
 * Collects coloured lines as flat strips in lists and turns them into one mesh when Finish is
 * called. Box and Sphere are made of calls to Line, which moves its ends from the axes given by At
 * into the world and adds two strips. The frame set by At holds for all later lines until another
 * At or Finish, so callers choose it before drawing.
 */
namespace Tumbleway.Game;

/// <summary>Draws lines and frames over the picture, for one step at a time.</summary>
public sealed class MarkerPen : Component
{
    private const float HalfWidth = 0.06f;

    private readonly Mesh mesh = new("Markers");
    private readonly List<Vector3> corners = [];
    private readonly List<Colour> colours = [];
    private readonly List<int> triangles = [];
    private SceneObject? frame;

    /// <summary>What follows is meant in that object's axes.</summary>
    public MarkerPen At(SceneObject place)
    {
        frame = place;
        return this;
    }

    public void Line(Vector3 from, Vector3 to, Colour colour)
    {
        (from, to) = frame.OrNull() is { } place ? (place.PointToWorld(from), place.PointToWorld(to)) : (from, to);
        var along = (to - from).Normalized;
        // The cross product with Y shrinks to zero for an upright line, so steep ones take X
        // instead.
        var side = (MathF.Abs(along.Y) < 0.9f ? Vector3.Cross(along, Vector3.UnitY) : Vector3.UnitX).Normalized * HalfWidth;
        Strip(from, to, side, colour);
        // The second strip stands at right angles to the first, so a line seen along the face of
        // one still shows the other.
        Strip(from, to, Vector3.Cross(side, along), colour);
    }

    /// <summary>The edges of a box.</summary>
    public void Box(Vector3 centre, Vector3 size, Colour colour)
    {
        // The bits of a corner's number choose its side on X, Y and Z. Drawing only from a clear
        // bit to a set one gives each of the 12 edges once: corner 5 is (0.5, -0.5, 0.5) and has
        // one line, to corner 7.
        for (var corner = 0; corner < 8; corner++)
        {
            for (var axis = 1; axis < 8; axis *= 2)
            {
                if ((corner & axis) == 0)
                {
                    Line(centre + size * Side(corner), centre + size * Side(corner | axis), colour);
                }
            }
        }

        static Vector3 Side(int corner) => new((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f);
    }

    /// <summary>Three circles, one round each axis.</summary>
    public void Sphere(Vector3 centre, float radius, Colour colour)
    {
        const int Steps = 16;
        // Step 15 ends at a full turn, which closes the circles.
        for (var step = 0; step < Steps; step++)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / Steps);
            var (nextSin, nextCos) = MathF.SinCos((step + 1) * MathF.Tau / Steps);
            Line(centre + radius * new Vector3(cos, sin, 0), centre + radius * new Vector3(nextCos, nextSin, 0), colour);
            Line(centre + radius * new Vector3(cos, 0, sin), centre + radius * new Vector3(nextCos, 0, nextSin), colour);
            Line(centre + radius * new Vector3(0, cos, sin), centre + radius * new Vector3(0, nextCos, nextSin), colour);
        }
    }

    /// <summary>Shows what was drawn, and begins anew.</summary>
    public void Finish()
    {
        // The arrays must be made before the lists are cleared; without the clearing, old lines
        // would be shown again.
        mesh.SetPositions([.. corners]);
        mesh.SetColours([.. colours]);
        mesh.SetTriangles([.. triangles]);
        corners.Clear();
        colours.Clear();
        triangles.Clear();
        frame = null;
    }

    protected override void Created()
    {
        var renderer = Owner.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.CastsShadow) = (mesh, false);
        // A strip is a single flat layer and would vanish from behind if only one side were drawn.
        renderer.Material = new Material("Unlit") { TwoSided = true };
    }

    private void Strip(Vector3 from, Vector3 to, Vector3 side, Colour colour)
    {
        // Read before the corners are added, as indices count from the start of the whole mesh:
        // with 8 corners present, the triangles are 8, 9, 10 and 10, 9, 11.
        var first = corners.Count;
        corners.AddRange([from - side, from + side, to - side, to + side]);
        colours.AddRange([colour, colour, colour, colour]);
        triangles.AddRange([first, first + 1, first + 2, first + 2, first + 1, first + 3]);
    }
}
