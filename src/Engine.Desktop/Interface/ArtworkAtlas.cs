using Raylib_cs;
using SkiaSharp;

namespace Tumbleway.Engine.Desktop;

/// <summary>Rasterises artworks on first use into a few large textures. Over budget, the page unused longest is dropped.</summary>
internal sealed class ArtworkAtlas : IDisposable
{
    /// <summary>A page takes its whole memory with its first picture, so pages are small.</summary>
    private const int PageSide = 1024;

    private const int LongestSide = 2048;

    /// <summary>The budget in square units of the canvas: room for the panels of a sitting, however sharp they are drawn.</summary>
    private const long AreaBudget = 4L * PageSide * PageSide;

    /// <summary>Empty pixels round each picture, so that filtering never reads a neighbour.</summary>
    private const int Padding = 2;

    /// <summary>Densities are rounded up to this many steps for each doubling, so that like sizes share a picture.</summary>
    private const float StepsPerDoubling = 3;

    private readonly List<AtlasPage> pages = [];
    private readonly Dictionary<(Artwork Artwork, float Density), AtlasPlace> places = [];
    private long frame;
    private long pixelBudget;
    private bool hasRasterised;

    /// <summary>Three quarters of the budget may go to pictures that are made ahead of their use.</summary>
    public bool HasSpareRoom => PixelCount() <= pixelBudget / 4 * 3;

    /// <summary>Pages are dropped only here, between frames, when no waiting quad names them.</summary>
    /// <param name="usualDensity">The pixels a unit that most artworks are asked for.</param>
    public void BeginFrame(float usualDensity)
    {
        frame++;
        if (hasRasterised)
        {
            // The library keeps each shadow and scaled picture for a second drawing, which never comes.
            SKGraphics.PurgeResourceCache();
            hasRasterised = false;
        }

        pixelBudget = (long)(AreaBudget * MathF.Max(1, usualDensity * usualDensity));
        while (PixelCount() > pixelBudget)
        {
            var stalest = pages.MinBy(page => page.LastUsedFrame)!;
            var allInUse = stalest.LastUsedFrame >= frame - 1;
            if (allInUse && PixelCount() <= 2 * pixelBudget)
            {
                return;
            }
            Drop(stalest);
        }
    }

    /// <summary>The place of an artwork with at least the given pixels a unit, as far as a texture can hold them.</summary>
    public AtlasPlace Get(Artwork artwork, float wantedDensity)
    {
        var size = artwork.Bounds.Size;
        var stepped = MathF.Pow(2, MathF.Ceiling(MathF.Log2(wantedDensity) * StepsPerDoubling) / StepsPerDoubling);
        var most = MathF.Min(artwork.MostDensity, (LongestSide - 2 * Padding - 1) / MathF.Max(size.X, size.Y));
        var density = MathF.Min(stepped, most);
        if (!places.TryGetValue((artwork, density), out var place))
        {
            places[(artwork, density)] = place = Rasterise(artwork, density);
        }
        place.Page.LastUsedFrame = frame;
        return place;
    }

    public void Dispose() => pages.ForEach(page => page.Dispose());

    private long PixelCount()
    {
        var count = 0L;
        foreach (var page in pages)
        {
            count += page.PixelCount;
        }
        return count;
    }

    private void Drop(AtlasPage page)
    {
        foreach (var key in places.Where(entry => entry.Value.Page == page).Select(entry => entry.Key).ToList())
        {
            places.Remove(key);
        }
        pages.Remove(page);
        page.Dispose();
    }

    private unsafe AtlasPlace Rasterise(Artwork artwork, float density)
    {
        hasRasterised = true;
        var bounds = artwork.Bounds;
        var width = (int)MathF.Ceiling(bounds.Width * density) + 2 * Padding;
        var height = (int)MathF.Ceiling(bounds.Height * density) + 2 * Padding;
        var shift = new Vector2(Padding) - bounds.Min * density;

        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(shift.X, shift.Y);
        canvas.Scale(density);
        try
        {
            artwork.Paint(canvas);
        }
        catch (Exception damage)
        {
            Log.Error($"'{artwork}' can't be drawn: {damage.Message}");
        }

        var (page, corner) = Reserve(width, height);
        Raylib.UpdateTextureRec(page.Texture, new Rectangle(corner, width, height), (void*)bitmap.GetPixels());
        var toPixels = Matrix3x2.CreateScale(density) * Matrix3x2.CreateTranslation(shift + corner);
        return new AtlasPlace(page, toPixels * Matrix3x2.CreateScale(1f / page.Texture.Width, 1f / page.Texture.Height));
    }

    /// <summary>A picture that would take a large part of a page, or open a tall shelf, gets a texture of its own.</summary>
    private (AtlasPage Page, Vector2 Corner) Reserve(int width, int height)
    {
        var large = Math.Max(width, height) > PageSide || height > PageSide / 4;
        for (var i = pages.Count - 1; i >= 0 && !large; i--)
        {
            if (pages[i].Reserve(width, height) is { } corner)
            {
                return (pages[i], corner);
            }
        }
        var page = large ? new AtlasPage(width, height) : new AtlasPage(PageSide, PageSide);
        pages.Add(page);
        return (page, page.Reserve(width, height)!.Value);
    }
}
