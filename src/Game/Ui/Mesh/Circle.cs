namespace Tumbleway.Game;

/// <summary>Bends the words beside it along a circle round the middle of their object; the middle of the words is at its top.</summary>
public sealed class Circle : MeshEffect
{
    /// <summary>Units. With one below 0 the words hang from the lower side and read from the inside.</summary>
    public int radius = -50;

    /// <summary>The distance between the letters, as a share of their size.</summary>
    public float spaceCoff = 1;

    /// <summary>Each letter keeps its height over the first one, as several rows need it.</summary>
    public bool isAdaptTextL = true;

    public Vector3 txtOffset;

    /// <summary>All letters take the same room, as Chinese ones do; otherwise narrow ones close up.</summary>
    public bool ignoreEnglishCharacter = true;

    /// <summary>The room of a gap between two words that have closed up, as a share of the size.</summary>
    private const float NarrowGap = 0.3f;

    public override bool WantsLetters => true;

    public override void Change(List<Quad> quads, Graphic graphic)
    {
        var text = (graphic as Label)?.ShownText ?? "";
        var visible = 0;
        foreach (var character in text)
        {
            visible += char.IsWhiteSpace(character) ? 0 : 1;
        }
        if (visible == 0 || quads.Count % visible != 0)
        {
            return;
        }
        var distance = radius == 0 ? 1 : radius;
        for (var first = 0; first < quads.Count; first += visible)
        {
            Bend(quads, first, text, distance);
        }
    }

    private static Vector2 MiddleOf(Quad quad) => (quad.A.Position + quad.C.Position) / 2;

    /// <summary>How far a character reaches along the row, in units.</summary>
    private float WidthOf(char character, GlyphLayer? letter, float size) =>
        ignoreEnglishCharacter ? size : char.IsWhiteSpace(character) ? NarrowGap * size : letter?.Advance ?? size;

    private void Bend(List<Quad> quads, int first, string text, float distance)
    {
        var size = (quads[first].Artwork as GlyphLayer)?.FontSize ?? 1;
        var length = 0f;
        for (var (i, q) = (0, first); i < text.Length; i++)
        {
            length += WidthOf(text[i], quads[Math.Min(q, quads.Count - 1)].Artwork as GlyphLayer, size);
            q += char.IsWhiteSpace(text[i]) ? 0 : 1;
        }

        var (along, firstHeight) = (-length / 2, MiddleOf(quads[first]).Y);
        for (var (i, q) = (0, first); i < text.Length; i++)
        {
            var width = WidthOf(text[i], quads[Math.Min(q, quads.Count - 1)].Artwork as GlyphLayer, size);
            if (!char.IsWhiteSpace(text[i]))
            {
                var quad = quads[q];
                var turn = -(along + width / 2) * spaceCoff / distance;
                var (sin, cos) = MathF.SinCos(turn);
                var lift = isAdaptTextL ? MiddleOf(quad).Y - firstHeight : 0;
                var toCircle = Matrix3x2.CreateTranslation(new Vector2(0, lift) - MiddleOf(quad))
                    * Matrix3x2.CreateRotation(turn)
                    * Matrix3x2.CreateTranslation(new Vector2(-sin, cos) * distance + txtOffset.XY);
                quads[q++] = quad with
                {
                    A = Moved(quad.A, toCircle),
                    B = Moved(quad.B, toCircle),
                    C = Moved(quad.C, toCircle),
                    D = Moved(quad.D, toCircle),
                };
            }
            along += width;
        }
    }

    private static QuadCorner Moved(QuadCorner corner, Matrix3x2 matrix) =>
        corner with { Position = Vector2.Transform(corner.Position, matrix) };
}
