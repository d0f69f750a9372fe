namespace Tumbleway.Engine;

/// <summary>
/// Goes on with the picture beside it to the left and right, as far as a wide window reaches. It needs a <see cref="Panorama"/>.
/// </summary>
public sealed class Frieze : MeshEffect
{
    /// <summary>Units from one picture to the next. If it is as much as a picture's width, seams show.</summary>
    public float Interval { get; set; }

    /// <summary>Every other picture is turned round, so that each edge meets its like.</summary>
    public bool Mirrored { get; set; }

    public override void Change(List<Quad> quads, Graphic graphic)
    {
        var (count, left) = (quads.Count, float.PositiveInfinity);
        foreach (var quad in quads)
        {
            left = MathF.Min(left, quad.A.Position.X);
        }

        var farthestSide = Device.SightWidth / 2 + MathF.Abs(Owner.Position.X);
        var repeats = (int)MathF.Ceiling((left + farthestSide) / Interval);
        for (var i = 0; i < count; i++)
        {
            for (var place = 1; place <= repeats; place++)
            {
                quads.Add(Moved(quads[i], place));
                quads.Add(Moved(quads[i], -place));
            }
        }
    }

    private Quad Moved(Quad quad, int place)
    {
        var turn = Mirrored && place % 2 != 0 ? -1 : 1;
        QuadCorner Aside(QuadCorner corner) =>
            corner with { Position = new(corner.Position.X * turn + Interval * place, corner.Position.Y) };

        return quad with { A = Aside(quad.A), B = Aside(quad.B), C = Aside(quad.C), D = Aside(quad.D) };
    }
}
