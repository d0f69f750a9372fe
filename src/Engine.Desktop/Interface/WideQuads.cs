namespace Tumbleway.Engine.Desktop;

/// <summary>Plain colours and blurs that cover the canvas from side to side, as veils and flashes do, cover a wide window too.</summary>
internal static class WideQuads
{
    private const float Rounding = 0.1f;

    public static Quad AcrossWindow(Quad quad)
    {
        if (IsCover(quad))
        {
            (quad.A, quad.B, quad.C, quad.D) = (Aside(quad.A), Aside(quad.B), Aside(quad.C), Aside(quad.D));
        }

        return quad;
    }

    /// <summary>
    /// How far from the middle it begins to fade: at the side of the canvas or the layer that it lies on, and never if it is as wide itself.
    /// </summary>
    public static float SideOf(in Quad quad) =>
        SpansCanvas(quad) ? float.PositiveInfinity : MathF.Max(-quad.Clip.Min.X, quad.Clip.Max.X);

    private static bool IsCover(in Quad quad) => quad.Source is QuadSource.Plain or QuadSource.Blur && SpansCanvas(quad);

    private static bool SpansCanvas(in Quad quad)
    {
        var (a, b, c, d) = (quad.A.Position.X, quad.B.Position.X, quad.C.Position.X, quad.D.Position.X);
        return MathF.Min(MathF.Min(a, b), MathF.Min(c, d)) <= Rounding - quad.Side
            && MathF.Max(MathF.Max(a, b), MathF.Max(c, d)) >= quad.Side - Rounding;
    }

    private static QuadCorner Aside(QuadCorner corner) =>
        corner with { Position = corner.Position with { X = MathF.CopySign(Device.SightWidth / 2, corner.Position.X) } };
}
