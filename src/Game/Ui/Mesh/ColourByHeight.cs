/*
 * Runs over the quads twice: first to find the lowest and highest corner of them all, then to
 * recolour each corner by its share of that height, so one gradient spans the whole graphic.
 */
namespace Tumbleway.Game;

/// <summary>Colours what is beside it from one colour at its foot to another at its top.</summary>
public sealed class ColourByHeight : MeshEffect
{
    public Colour topColor = Colour.White;
    public Colour bottomColor = Colour.Black;

    public override void Change(List<Quad> quads, Graphic graphic)
    {
        var (bottom, top) = (float.MaxValue, float.MinValue);
        foreach (var quad in quads)
        {
            foreach (var corner in (ReadOnlySpan<QuadCorner>)[quad.A, quad.B, quad.C, quad.D])
            {
                (bottom, top) = (MathF.Min(bottom, corner.Position.Y), MathF.Max(top, corner.Position.Y));
            }
        }
        for (var i = 0; i < quads.Count; i++)
        {
            quads[i] = quads[i] with { A = Tinted(quads[i].A), B = Tinted(quads[i].B), C = Tinted(quads[i].C), D = Tinted(quads[i].D) };
        }

        // Replaces the corner's colour: with corners from -10 to 30, one at 10 gets the even
        // blend.
        QuadCorner Tinted(QuadCorner corner) =>
            corner with { Colour = Colour.Blend(bottomColor, topColor, Maths.ShareOf(bottom, top, corner.Position.Y)) };
    }
}
