namespace Tumbleway.Game;

/// <summary>A cover over a secret, which an eraser rubs away in a few strokes. The player may help.</summary>
public sealed class ScratchReveal : Component
{
    private const int Side = 96;
    private const int Stripe = 12;
    private const int Strokes = 5;

    private static readonly Colour[] Stripes = [Colour.Parse("#7C46E6"), Colour.Parse("#9A68F2")];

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
                picture[x, y] = Stripes[(x + y) / Stripe % Stripes.Length];
            }
        }
        picture.Apply();
        Mask.Texture = picture;
    }
}
