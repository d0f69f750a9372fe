/*
 * Rebuilds the quads of a graphic so that only the part within a polygon is drawn. Change first
 * works out how the polygon's space maps to the graphic's, then sends images to Cut, which makes
 * the polygon itself the mesh, and labels to Clip, which intersects each letter with the outline.
 * Both fill the shared corner list, have a Triangulator index it and let Add turn the triangles
 * into quads. Cut keeps its triangles between calls, while Clip works anew each time.
 */
namespace Tumbleway.Game;

/// <summary>
/// Cuts the image or the words beside it to the <see cref="PolygonArea"/> of its object, or of the nearest one above. A turned object stays
/// whole: turn the one above it.
/// </summary>
public sealed class MeshImage : MeshEffect
{
    /// <summary>
    /// Compared with squared distances, so points less than 0.00001 units apart count as one.
    /// </summary>
    private const float Same = 1e-10f;
    private const float LeastTurn = 0.001f;

    /// <summary>
    /// Scratch shared by Cut, Clip and Add; triangle indices are places in it, so it must be filled
    /// in the order that was triangulated.
    /// </summary>
    private readonly List<QuadCorner> corners = [];
    private PolygonArea? area;

    /// <summary>What the polygon was last cut for.</summary>
    private (Sprite? Sprite, Rect Box, Matrix3x2 FromArea)? cut;
    private Vector2[] shape = [];
    private int[] triangles = [];

    public override bool WantsLetters => true;

    private bool IsTurned => Owner.LocalEuler is var turn && (turn.X >= LeastTurn || turn.Y >= LeastTurn || turn.Z >= LeastTurn);

    public static Vector2[] GetVertices(PolygonArea area) => [.. area.points.Select(point => point + area.offset)];

    /// <summary>The point where two stretches meet, or the two ends of what they share, in the direction of the first.</summary>
    public static Vector2[] Intersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        var (d1, d2) = (p2 - p1, p4 - p3);
        // Crossing lines: each share tells how far along its stretch the meeting point lies, and
        // both must be within 0 to 1. For (0,0)-(4,0) and (1,-1)-(1,1) slant is 8 and the shares
        // are 0.25 and 0.5, which gives (1,0).
        if (Cross(d1, d2) is not 0 and var slant)
        {
            var (alongFirst, alongSecond) = (Cross(p3 - p1, d2) / slant, Cross(p3 - p1, d1) / slant);
            return alongFirst is >= 0 and <= 1 && alongSecond is >= 0 and <= 1 ? [p1 + d1 * alongFirst] : [];
        }
        // Parallel stretches share points only on one line, and a first stretch without length
        // would make the division below fail.
        if (Cross(p3 - p1, d1) != 0 || d1 == Vector2.Zero)
        {
            return [];
        }

        var length = d1.LengthSquared();
        // Both ends of the second stretch as shares of the first, sorted and cut to 0 to 1. For
        // (0,0)-(4,0) and (6,0)-(2,0) they are 1.5 and 0.5, so the result runs from (2,0) to
        // (4,0).
        var (one, other) = (Vector2.Dot(p3 - p1, d1) / length, Vector2.Dot(p4 - p1, d1) / length);
        var (from, to) = (MathF.Max(0, MathF.Min(one, other)), MathF.Min(1, MathF.Max(one, other)));
        return from > to ? [] : from == to ? [p1 + d1 * from] : [p1 + d1 * from, p1 + d1 * to];
    }

    public static bool IsPointInRect(Vector2 point, Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        // A point inside lies on the same side of all four edges, whichever way the corners run; 0
        // means on an edge's line and fits both tests.
        float[] sides = [Cross(b - a, point - a), Cross(c - b, point - b), Cross(d - c, point - c), Cross(a - d, point - d)];
        return Array.TrueForAll(sides, side => side >= 0) || Array.TrueForAll(sides, side => side <= 0);
    }

    public static float Cross(Vector2 p1, Vector2 p2) => p1.X * p2.Y - p1.Y * p2.X;

    public override void Change(List<Quad> quads, Graphic graphic)
    {
        if (area is null || area.points.Count == 0 || quads.Count == 0 || IsTurned)
        {
            return;
        }
        // Points go from the area's space to the canvas and then into the graphic's own space; the
        // left matrix applies first.
        var fromArea = Matrix3x2.Invert(graphic.Layout.ToCanvas, out var fromCanvas)
            ? LayoutOf(area) * fromCanvas
            : Matrix3x2.Identity;
        switch (graphic)
        {
            case Image { Sprite: { } sprite } image:
                Cut(quads, image, sprite.In(image.Ramp), fromArea);
                break;
            case Label:
                Clip(quads, fromArea);
                break;
            default:
                Log.ErrorOnce($"不支持{graphic.GetType().Name}组件，仅支持Image和Text组件");
                break;
        }
    }

    protected override void Created() => area = Owner.GetInParents<PolygonArea>();

    /// <summary>
    /// Keeps the X and Y part of the world matrix, as the shape is flat.
    /// </summary>
    private static Matrix3x2 LayoutOf(PolygonArea area) =>
        area.Owner.ToWorld is var world ? new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42) : default;

    /// <summary>The sprite fills the width of the box; what lies outside of it is pressed onto its edge.</summary>
    private void Cut(List<Quad> quads, Image image, Sprite sprite, Matrix3x2 fromArea)
    {
        var box = image.Layout.Rect;
        // The height follows from the width and the sprite's proportions: a 100 by 50 sprite in a
        // box 300 wide gets a height of 150 round the same centre.
        box = Rect.Around(box.Centre, new Vector2(box.Width, box.Width * sprite.Size.Y / sprite.Size.X));
        // Triangulating is repeated only when the sprite, the box or the mapping differs from the
        // last cut.
        if (cut != (sprite, box, fromArea))
        {
            cut = (sprite, box, fromArea);
            // Clamping can press several points onto one spot or fold the outline along an edge,
            // so it is cleaned before it is triangulated.
            shape = Cleaned(GetVertices(area!).Select(point => Vector2.Clamp(Vector2.Transform(point, fromArea), box.Min, box.Max)));
            triangles = new Triangulator(shape).Triangulate();
        }

        var (quad, drawn, scale) = (quads[0], sprite.Bounds, sprite.Size / box.Size);
        var inner = new Vector2(sprite.Bleed.X, sprite.Bleed.Y);
        corners.Clear();
        foreach (var point in shape)
        {
            // Source positions count downwards from the top while points count upwards, hence the
            // distance from the box's upper edge. Scale turns units into source pixels.
            corners.Add(
                new QuadCorner(point, drawn.Min + inner + new Vector2(point.X - box.Min.X, box.Max.Y - point.Y) * scale, image.Colour));
        }
        quads.Clear();
        Add(quads, quad with { Magnification = box.Width / sprite.Size.X }, triangles);
    }

    /// <summary>Letter by letter, what lies within the shape.</summary>
    private void Clip(List<Quad> quads, Matrix3x2 fromArea)
    {
        Vector2[] border = [.. GetVertices(area!).Select(point => Vector2.Transform(point, fromArea))];
        Matrix3x2.Invert(fromArea, out var toArea);
        // Copied first, because the list is emptied and refilled while the letters are read.
        Quad[] letters = [.. quads];
        quads.Clear();
        foreach (var letter in letters)
        {
            QuadCorner[] whole = [letter.A, letter.B, letter.C, letter.D];
            // Contains expects the area's own space, so the corners are mapped back; the border
            // above was mapped the other way for the crossings.
            var inside = whole.Select(corner => area!.Contains(Vector2.Transform(corner.Position, toArea))).ToArray();
            corners.Clear();
            for (var k = 0; k < whole.Length; k++)
            {
                var next = (k + 1) % whole.Length;
                if (inside[k])
                {
                    corners.Add(whole[k]);
                }
                // Only an edge with one end inside and one outside is cut against the border.
                if (inside[k] == inside[next])
                {
                    continue;
                }
                for (var e = 0; e < border.Length; e++)
                {
                    // A corner of the polygon within the letter becomes a corner of the result, or
                    // the cut would run straight past it.
                    if (IsPointInRect(border[e], whole[0].Position, whole[1].Position, whole[2].Position, whole[3].Position))
                    {
                        corners.Add(At(border[e], whole));
                    }
                    var crossings = Intersection(whole[k].Position, whole[next].Position, border[e], border[(e + 1) % border.Length]);
                    corners.AddRange(crossings.Select(point => At(point, whole)));
                }
            }
            // The same border corner or crossing can have been added more than once, and repeats
            // would give the triangulator edges without length.
            RemoveRepeated(corners);
            Add(quads, letter, new Triangulator([.. corners.Select(corner => corner.Position)]).Triangulate());
        }
    }

    /// <summary>A point of a letter's box, with the part of the letter that lies there.</summary>
    private static QuadCorner At(Vector2 point, QuadCorner[] whole)
    {
        var (corner, below, beside) = (whole[0], whole[1], whole[3]);
        // The shares along two sides of the box carry over to the artwork: a point halfway along
        // both gets the middle of the letter's source.
        var source = corner.Source + ShareTo(beside) * (beside.Source - corner.Source) + ShareTo(below) * (below.Source - corner.Source);
        return corner with { Position = point, Source = source };

        float ShareTo(QuadCorner other) =>
            Vector2.Dot(point - corner.Position, other.Position - corner.Position) / Vector2.DistanceSquared(other.Position, corner.Position);
    }

    /// <summary>Without points that repeat the one before, and without spikes.</summary>
    private static Vector2[] Cleaned(IEnumerable<Vector2> outline)
    {
        List<Vector2> points = [];
        foreach (var point in outline)
        {
            if (points.Count == 0 || Vector2.DistanceSquared(points[^1], point) >= Same)
            {
                points.Add(point);
            }
        }
        if (points.Count > 1 && Vector2.DistanceSquared(points[0], points[^1]) < Same)
        {
            points.RemoveAt(points.Count - 1);
        }
        for (var i = 0; i < points.Count && points.Count > 2;)
        {
            var (before, point, after) = (points[(i + points.Count - 1) % points.Count], points[i], points[(i + 1) % points.Count]);
            // A spike runs out and back along one axis: for (0,0), (0,5), (0,2) the product is 5 *
            // 3, above 0, so the middle point goes. The index then stays, since another point has
            // moved into its place.
            var isSpike = (before.X == point.X && after.X == point.X && (point.Y - before.Y) * (point.Y - after.Y) > 0)
                || (before.Y == point.Y && after.Y == point.Y && (point.X - before.X) * (point.X - after.X) > 0);
            if (isSpike)
            {
                points.RemoveAt(i);
            }
            else
            {
                i++;
            }
        }
        return [.. points];
    }

    private static void RemoveRepeated(List<QuadCorner> corners)
    {
        // Runs backwards so that a removal does not shift the places still to be visited; at least
        // one corner stays.
        for (var i = corners.Count - 1; i >= 0 && corners.Count > 1; i--)
        {
            if (Vector2.DistanceSquared(corners[i].Position, corners[(i + 1) % corners.Count].Position) < Same)
            {
                corners.RemoveAt(i);
            }
        }
    }

    private void Add(List<Quad> quads, Quad quad, int[] indices)
    {
        for (var i = 0; i + 2 < indices.Length; i += 3)
        {
            var last = corners[indices[i + 2]];
            // A triangle is stored as a quad whose last two corners coincide.
            quads.Add(quad with { A = corners[indices[i]], B = corners[indices[i + 1]], C = last, D = last });
        }
    }
}
