namespace Tumbleway.Engine;

/// <summary>Shows a texture, such as the off-screen picture of a camera.</summary>
public class Picture : Graphic
{
    public Texture? Texture { get; set; }

    public bool KeepAspect { get; set; }

    public override void Paint(Painter painter, Rect box)
    {
        if (Texture is { } texture)
        {
            var target = KeepAspect ? box.Fitting(new Vector2(texture.Width, texture.Height)) : box;
            painter.Draw(texture, target, new Rect(Vector2.Zero, Vector2.One), Colour);
        }
    }
}
