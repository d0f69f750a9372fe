namespace Tumbleway.Game;

/// <summary>A cover over a secret, which an eraser rubs away in a few strokes. The player may help.</summary>
public sealed class ScratchReveal : Component
{
    private const int Width = 288;
    private const int Frame = 14;
    private const float Corner = 36;
    private const int StarsPerRow = 3;
    private const int Strokes = 5;

    private static readonly Colour Edge = Colour.Parse("#FFF6E0");
    private static readonly Colour Top = Colour.Parse("#A274FF");
    private static readonly Colour Foot = Colour.Parse("#6A38D8");
    private static readonly Colour Gold = Colour.Parse("#FFD23E");

    public Picture Mask = null!;
    public EraserControl Cover = null!;
    public SceneObject m_objectEraser = null!;
    public float Seconds = 1.5f;

    public void Close()
    {
        Mask.Owner.Active = true;
        m_objectEraser.Active = false;
        Cover.Reset();
    }

    public IEnumerator<Wait> Open()
    {
        m_objectEraser.Active = true;
        var box = Mask.Layout.Rect;
        for (var time = 0f; time < Seconds; time += Clock.StepLength)
        {
            var share = time / Seconds;
            var point = box.Min + box.Size * new Vector2(Maths.PingPong(share * Strokes, 1), 1 - share);
            m_objectEraser.LocalPosition = new Vector3(point, 0);
            Cover.OnMouseMove(Vector2.Transform(point, Mask.Layout.ToCanvas));
            yield return Wait.Step;
        }
        m_objectEraser.Active = Mask.Owner.Active = false;
    }

    protected override void Created()
    {
        var picture = new Texture(Width, (int)(Width * Mask.Layout.Height / Mask.Layout.Width));
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                picture[x, y] = Paint(x, y, picture.Height);
            }
        }
        picture.Apply();
        Mask.Texture = picture;
    }

    /// <summary>A framed card with rows of stars, every second row shifted by half a star.</summary>
    private static Colour Paint(int x, int y, int height)
    {
        const float Cell = (Width - 2f * Frame) / StarsPerRow;
        var depth = DepthBelowEdge(new Vector2(x + 0.5f, y + 0.5f), new Vector2(Width, height));
        var row = (int)((y - Frame) / Cell);
        var fromStar = new Vector2(Maths.Repeat(x - Frame + row % 2 * Cell / 2, Cell), Maths.Repeat(y - Frame, Cell)) - new Vector2(Cell / 2);
        var inner = Colour.Blend(Colour.Blend(Top, Foot, (float)y / height), Gold, StarCover(fromStar, Cell * 0.36f));
        return Colour.Blend(Edge, inner, Maths.Clamp01(depth - Frame)) with { A = Maths.Clamp01(depth) };
    }

    /// <summary>How far inside a card with round corners a point lies.</summary>
    private static float DepthBelowEdge(Vector2 point, Vector2 card)
    {
        var beyond = Vector2.Abs(point - card / 2) - card / 2 + new Vector2(Corner);
        return Corner - Vector2.Max(beyond, Vector2.Zero).Length() - MathF.Min(MathF.Max(beyond.X, beyond.Y), 0);
    }

    /// <summary>How much of a pixel a star with five points covers; y counts down.</summary>
    private static float StarCover(Vector2 point, float radius)
    {
        const float Half = MathF.PI / 5;
        const float Waist = 0.55f;
        var angle = MathF.Abs(Maths.Repeat(MathF.Atan2(point.X, -point.Y) + Half, 2 * Half) - Half);
        var (tip, notch) = (new Vector2(0, radius), new Vector2(MathF.Sin(Half), MathF.Cos(Half)) * radius * Waist);
        var side = Vector2.Normalize(notch - tip);
        var fromTip = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * point.Length() - tip;
        return Maths.Clamp01(0.5f + side.Y * fromTip.X - side.X * fromTip.Y);
    }
}
