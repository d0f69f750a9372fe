namespace Tumbleway.Game;

/// <summary>A cover over a secret, which an eraser rubs away in a few strokes. The player may help.</summary>
public sealed class ScratchReveal : Component
{
    private const int Side = 192;
    private const int Frame = 9;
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
        var picture = new Texture(Side, Side);
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                picture[x, y] = Paint(x, y);
            }
        }
        picture.Apply();
        Mask.Texture = picture;
    }

    /// <summary>A framed card with rows of stars, every second row shifted by half a star.</summary>
    private static Colour Paint(int x, int y)
    {
        const float Cell = (Side - 2f * Frame) / StarsPerRow;
        if (Math.Min(Math.Min(x, y), Side - 1 - Math.Max(x, y)) < Frame)
        {
            return Edge;
        }
        var row = (int)((y - Frame) / Cell);
        var fromStar = new Vector2(Maths.Repeat(x - Frame + row % 2 * Cell / 2, Cell), Maths.Repeat(y - Frame, Cell)) - new Vector2(Cell / 2);
        return Colour.Blend(Colour.Blend(Top, Foot, (float)y / Side), Gold, StarCover(fromStar, Cell * 0.36f));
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
