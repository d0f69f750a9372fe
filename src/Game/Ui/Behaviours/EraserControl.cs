namespace Tumbleway.Game;

/// <summary>A cover that the player rubs away. It erases a copy of its picture's texture.</summary>
public sealed class EraserControl : Element, IPressHandler
{
    public Picture? maskImage;

    /// <summary>The side of the square brush, in pixels of the texture.</summary>
    public int brushScale = 8;

    /// <summary>The brush is round, and a whole cover has the outline of its picture.</summary>
    public bool isRound;

    public float completePercent = 0.8f;

    /// <summary>Raised once, when enough is rubbed away.</summary>
    public Signal completed = new();

    private Texture? original;
    private Texture? texRender;
    private int curPixel;
    private bool isMove;

    public bool isComplete => texRender is not null && curPixel >= completePercent * texRender.Width * texRender.Height;

    /// <summary>Makes the cover whole again.</summary>
    public void Reset()
    {
        curPixel = 0;
        if (original is not null && texRender is not null)
        {
            original.Pixels.CopyTo(texRender.Pixels);
            if (!isRound)
            {
                FillCorners(texRender.Pixels);
            }
            texRender.Apply();
        }
    }

    private static void FillCorners(Span<byte> pixels)
    {
        for (var alpha = Texture.BytesPerPixel - 1; alpha < pixels.Length; alpha += Texture.BytesPerPixel)
        {
            pixels[alpha] = byte.MaxValue;
        }
    }

    /// <summary>Lets go of the cover; nothing is erased from then on.</summary>
    public void Clear() => (maskImage, original, texRender) = (null, null, null);

    /// <summary>Erases at a point of the canvas.</summary>
    public void OnMouseMove(Vector2 position)
    {
        if (maskImage is null || texRender is null)
        {
            return;
        }
        var wasComplete = isComplete;
        var box = maskImage.Layout.Rect;
        var share = (maskImage.Layout.FromCanvas(position) - box.Min) / box.Size;
        Erase(texRender, (int)(share.X * texRender.Width), (int)((1 - share.Y) * texRender.Height));
        if (isComplete && !wasComplete)
        {
            Log.Info("清除百分比达成！");
            completed.Raise(Owner);
        }
    }

    public void PointerPressed(PointerEvent pointer) => isMove = true;

    public void PointerReleased(PointerEvent pointer) => isMove = false;

    protected override void Started()
    {
        maskImage ??= Owner.Get<Picture>();
        original = maskImage?.Texture;
        maskImage?.Texture = texRender = original is null ? null : new Texture(original.Width, original.Height);
        Reset();
    }

    /// <summary>A cover that goes while it is rubbed hears nothing of the letting go.</summary>
    protected override void Deactivated() => isMove = false;

    protected override void Step()
    {
        if (isMove)
        {
            OnMouseMove(PointerRouter.Position);
        }
    }

    private void Erase(Texture texture, int centreX, int centreY)
    {
        var (reach, before) = (brushScale / 2, curPixel);
        for (var y = Math.Max(0, centreY - reach); y < Math.Min(texture.Height, centreY + reach); y++)
        {
            for (var x = Math.Max(0, centreX - reach); x < Math.Min(texture.Width, centreX + reach); x++)
            {
                if (!isRound || Vector2.DistanceSquared(new(x, y), new(centreX, centreY)) < reach * reach)
                {
                    curPixel += texture[x, y].A > 0 ? 1 : 0;
                    texture[x, y] = texture[x, y] with { A = 0 };
                }
            }
        }
        if (curPixel > before)
        {
            texture.Apply();
        }
    }
}
