using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>
/// Collects the quads of one picture of the interface, back to front. Graphics give it shapes in their own space.
/// </summary>
public sealed class Painter
{
    /// <summary>Objects scaled beyond this are rasterised twice as sharply; pops and hops stay below it.</summary>
    private const float EnlargedFrom = 1.35f;

    /// <summary>Shadows, outlines and motions may reach this far out of a box.</summary>
    private const float Overhang = 40;

    /// <summary>Of what sleeps.</summary>
    private const float PaleAlpha = 0.4f;

    /// <summary>The soft edge of what is pale, in canvas units, and the strips of which it is made.</summary>
    private const float PaleEdge = 32;
    private const int PaleStrips = 8;

    private readonly List<Quad> quads = [];
    private readonly List<Quad> changed = [];
    private Surroundings current;

    public ReadOnlySpan<Quad> Quads => CollectionsMarshal.AsSpan(quads);

    /// <summary>Starts afresh and paints every canvas.</summary>
    public void PaintAll()
    {
        quads.Clear();
        FadeAway.QuadsUnderVeil = 0;
        foreach (var canvas in Canvas.Shown)
        {
            Paint(canvas.Owner, Surroundings.Root);
        }
        foreach (var leaving in FadeAway.Leaving)
        {
            Paint(leaving.Owner, leaving.LastSurroundings);
        }
    }

    /// <summary>Draws a whole artwork so that its origin lies at a point.</summary>
    public void Place(Artwork artwork, Vector2 origin, Vector2 scale, Colour colour, float magnification)
    {
        var source = artwork.Bounds;
        var target = new Rect(
            origin + new Vector2(source.Min.X, -source.Max.Y) * scale,
            origin + new Vector2(source.Max.X, -source.Min.Y) * scale);
        Draw(artwork, target, source, colour, magnification);
    }

    public void Draw(Artwork artwork, Rect target, Rect source, Colour colour, float magnification) =>
        AddBox(Of(artwork, magnification), target, source, colour, colour);

    public void Draw(Texture texture, Rect target, Rect source, Colour colour) =>
        AddBox(new Quad { Source = QuadSource.Texture, Texture = texture }, target, source, colour, colour);

    /// <summary>Draws any four corners of an artwork; two may coincide.</summary>
    public void Draw(Artwork artwork, float magnification, QuadCorner a, QuadCorner b, QuadCorner c, QuadCorner d) =>
        Add(Of(artwork, magnification), a, b, c, d);

    /// <summary>Draws a whole artwork at any angle: "right" and "up" lead from its centre to two of its edges.</summary>
    public void DrawTurned(Artwork artwork, float magnification, Vector2 centre, Vector2 right, Vector2 up, Colour colour)
    {
        var source = artwork.Bounds;
        Add(
            Of(artwork, magnification),
            new(centre - right + up, source.Min, colour),
            new(centre - right - up, source.Min with { Y = source.Max.Y }, colour),
            new(centre + right - up, source.Max, colour),
            new(centre + right + up, source.Max with { Y = source.Min.Y }, colour));
    }

    public void Fill(Rect target, Colour top, Colour bottom) =>
        AddBox(new Quad { Source = QuadSource.Plain }, target, default, top, bottom);

    public void Blur(Rect target, float strength)
    {
        var colour = Colour.White with { A = strength };
        AddBox(new Quad { Source = QuadSource.Blur }, target, default, colour, colour);
    }

    /// <summary>Starts afresh and paints a tree as it would look at rest, with all its hidden parts shown.</summary>
    internal void Rehearse(SceneObject root)
    {
        quads.Clear();
        Rehearse(root, Surroundings.Root);
    }

    private void Rehearse(SceneObject item, Surroundings parent)
    {
        var own = current = parent.Enter(item, withMotions: false);
        foreach (var component in item.Components)
        {
            if (component is Graphic graphic)
            {
                Paint(graphic, own.Box, isRehearsal: true);
            }
        }
        foreach (var child in item.Children)
        {
            Rehearse(child, own);
        }
    }

    private void Paint(SceneObject item, Surroundings parent)
    {
        var own = parent.Enter(item, withMotions: true);
        if (!own.Visible)
        {
            return;
        }
        var below = quads.Count;
        foreach (var component in item.Components)
        {
            if (component is Graphic { IsOn: true, Colour.A: > 0 } graphic
                && (graphic is Confetti || own.CanvasBounds.Grown(Overhang).Overlaps(own.Clip)))
            {
                current = own with { Grey = own.Grey || graphic.Grey };
                if (graphic is Veil)
                {
                    FadeAway.QuadsUnderVeil = quads.Count;
                }
                Paint(graphic, own.Box, isRehearsal: false);
            }
            else if (component is FadeAway { IsLive: true } fade)
            {
                fade.QuadsBelow = below;
            }
        }
        foreach (var child in item.Children)
        {
            if (child.Active)
            {
                Paint(child, own);
            }
        }
        if (own.Sleep > 0)
        {
            Pale(below, float.Lerp(own.CanvasBounds.Max.X, own.CanvasBounds.Min.X, own.Sleep));
        }
    }

    /// <summary>Divides what was painted last: towards a line it loses its colour, and right of that it is pale.</summary>
    private void Pale(int first, float line)
    {
        var end = quads.Count;
        var from = line - PaleEdge;
        for (var strip = 1; strip <= PaleStrips; strip++)
        {
            var to = strip < PaleStrips ? from + PaleEdge / PaleStrips : float.PositiveInfinity;
            var alpha = float.Lerp(1, PaleAlpha, (float)strip / PaleStrips);
            for (var i = first; i < end; i++)
            {
                var quad = Between(quads[i], from, to);
                if (quad.Clip.Min.X < quad.Clip.Max.X)
                {
                    quads.Add(quad with { A = quad.A.Faded(alpha), B = quad.B.Faded(alpha), C = quad.C.Faded(alpha), D = quad.D.Faded(alpha) });
                }
            }
            from = to;
        }
        for (var i = first; i < end; i++)
        {
            quads[i] = Between(quads[i], float.NegativeInfinity, line - PaleEdge);
        }
    }

    private static Quad Between(in Quad quad, float left, float right)
    {
        var (min, max) = (quad.Clip.Min, quad.Clip.Max);
        return quad with { Clip = new(min with { X = Math.Clamp(left, min.X, max.X) }, max with { X = Math.Clamp(right, min.X, max.X) }) };
    }

    private void Paint(Graphic graphic, Rect box, bool isRehearsal)
    {
        try
        {
            if (isRehearsal)
            {
                graphic.Rehearse(this, box);
            }
            else if (graphic.Effects is { Count: > 0 } effects)
            {
                PaintChanged(graphic, box, effects);
            }
            else
            {
                graphic.Paint(this, box);
            }
        }
        catch (Exception failure)
        {
            Log.ErrorOnce($"{graphic.GetType().Name} on '{graphic.Owner.Path}' can't be painted: {failure.Message}");
        }
    }

    /// <summary>Lets the effects have the graphic's quads in its own space before they go on the canvas.</summary>
    private void PaintChanged(Graphic graphic, Rect box, List<MeshEffect> effects)
    {
        var (place, first) = (current, quads.Count);
        current = place with { ToCanvas = Matrix3x2.Identity, Alpha = 1 };
        graphic.Paint(this, box);
        changed.Clear();
        changed.AddRange(Quads[first..]);
        quads.RemoveRange(first, quads.Count - first);
        current = place;
        foreach (var effect in effects)
        {
            effect.Change(changed, graphic);
        }
        foreach (var quad in changed)
        {
            Add(quad, quad.A, quad.B, quad.C, quad.D);
        }
    }

    private Quad Of(Artwork artwork, float magnification)
    {
        var enlarged = MathF.Abs(current.ToCanvas.GetDeterminant()) > EnlargedFrom * EnlargedFrom;
        return new Quad { Artwork = artwork, Magnification = enlarged ? 2 * magnification : magnification };
    }

    /// <summary>The target has y up and the source y down.</summary>
    private void AddBox(Quad quad, Rect target, Rect source, Colour top, Colour bottom) => Add(
        quad,
        new QuadCorner(new Vector2(target.Min.X, target.Max.Y), source.Min, top),
        new QuadCorner(target.Min, new Vector2(source.Min.X, source.Max.Y), bottom),
        new QuadCorner(new Vector2(target.Max.X, target.Min.Y), source.Max, bottom),
        new QuadCorner(target.Max, new Vector2(source.Max.X, source.Min.Y), top));

    private void Add(Quad quad, QuadCorner a, QuadCorner b, QuadCorner c, QuadCorner d) => quads.Add(quad with
    {
        Grey = current.Grey,
        Clip = current.Clip,
        Side = current.Side,
        A = OnCanvas(a),
        B = OnCanvas(b),
        C = OnCanvas(c),
        D = OnCanvas(d),
    });

    private QuadCorner OnCanvas(QuadCorner corner) =>
        corner.Faded(current.Alpha) with { Position = Vector2.Transform(corner.Position, current.ToCanvas) };
}
