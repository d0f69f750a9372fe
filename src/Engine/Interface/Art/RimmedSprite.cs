using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A sprite with the outline and foot of the words it stands beside.</summary>
internal sealed class RimmedSprite : Artwork
{
    /// <summary>Rim and foot as shares of the sprite's height.</summary>
    private const float RimShare = 0.055f;
    private const float FootShare = 0.04f;
    private const int Stamps = 16;

    private static readonly Dictionary<(Sprite, SKColor), RimmedSprite> Made = [];

    private readonly Sprite sprite;
    private readonly SKColor line;

    private RimmedSprite(Sprite sprite, SKColor line)
    {
        this.sprite = sprite;
        this.line = line;
    }

    public override Rect Bounds => sprite.Bounds.Grown(sprite.Bounds.Height * (RimShare + FootShare));

    public static RimmedSprite Of(Sprite sprite, SKColor line)
    {
        if (!Made.TryGetValue((sprite, line), out var rimmed))
        {
            Made[(sprite, line)] = rimmed = new RimmedSprite(sprite, line);
        }
        return rimmed;
    }

    /// <summary>The silhouette is stamped round a circle, which keeps corners round where a dilation would square them.</summary>
    public override void Paint(SKCanvas canvas)
    {
        var height = sprite.Bounds.Height;
        using var silhouette = SKColorFilter.CreateBlendMode(line, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = silhouette };
        canvas.SaveLayer(paint);
        for (var stamp = 0; stamp < Stamps; stamp++)
        {
            var (down, right) = MathF.SinCos(MathF.Tau * stamp / Stamps);
            canvas.Save();
            canvas.Translate(right * RimShare * height, (down * RimShare + (down > 0 ? FootShare : 0)) * height);
            sprite.Paint(canvas);
            canvas.Restore();
        }
        canvas.Restore();
        sprite.Paint(canvas);
    }
}
