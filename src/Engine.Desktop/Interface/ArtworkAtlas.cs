using Raylib_cs;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Rasterises artworks on first use into a few large textures. Over budget, the pictures unused longest are forgotten, and what is
/// left on pages full of holes moves together.
/// </summary>
/// <param name="beforeChange">Runs before pictures are moved or forgotten, and draws whatever waits to be drawn with them.</param>
internal sealed class ArtworkAtlas(GL gl, Action beforeChange) : IDisposable
{
    /// <summary>A page takes its whole memory with its first picture, so pages are small.</summary>
    private const int PageWidth = 1024;

    private const int PageHeight = 512;

    private const int LongestSide = 2048;

    /// <summary>The budget in square units of the canvas: room for the panels of a sitting, however sharp they are drawn.</summary>
    private const float AreaBudget = 3 * 1024 * 1024;

    /// <summary>Pictures never fill a page to the last pixel, so that so much of the budget is left to them.</summary>
    private const float KeptShare = 0.7f;

    /// <summary>Empty pixels round each picture, so that filtering never reads a neighbour.</summary>
    private const int Padding = 2;

    /// <summary>Densities are rounded up to this many steps for each doubling, so that like sizes share a picture.</summary>
    private const float StepsPerDoubling = 3;

    private readonly List<AtlasPage> pages = [];
    private readonly Dictionary<(Artwork Artwork, float Density), AtlasPlace> places = [];
    private readonly uint emptied = gl.GenFramebuffer();
    private long frame;
    private float pixelBudget;
    private bool hasRasterised;

    /// <summary>Three quarters of the budget may go to pictures that are made ahead of their use.</summary>
    public bool HasSpareRoom => PixelCount <= pixelBudget * 0.75f;

    private int PixelCount => pages.Sum(page => page.PixelCount);

    /// <param name="usualDensity">The pixels a unit that most artworks are asked for.</param>
    public void BeginFrame(float usualDensity)
    {
        frame++;
        pixelBudget = AreaBudget * MathF.Max(1, usualDensity * usualDensity);
        if (hasRasterised)
        {
            // The library keeps each shadow and scaled picture for a second drawing, which never comes.
            SKGraphics.PurgeResourceCache();
            hasRasterised = false;
            MakeRoomFor(0);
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
        place.LastUsedFrame = frame;
        return place;
    }

    public void Dispose()
    {
        pages.ForEach(page => page.Dispose());
        gl.DeleteFramebuffer(emptied);
    }

    /// <summary>Keeps within the budget, as far as what is on the screen allows it.</summary>
    private void MakeRoomFor(int newPixels)
    {
        var room = pixelBudget - newPixels;
        if (PixelCount <= room)
        {
            return;
        }

        beforeChange();
        ForgetStalest(room * KeptShare);
        foreach (var hollow in pages.Where(page => page.IsHollow).OrderBy(page => page.KeptPixels).ToList())
        {
            if (PixelCount > room)
            {
                Empty(hollow);
            }
        }
    }

    private void ForgetStalest(float mostKept)
    {
        var excess = pages.Sum(page => page.KeptPixels) - mostKept;
        foreach (var (artwork, place) in places.OrderBy(entry => entry.Value.LastUsedFrame))
        {
            if (excess <= 0 || place.LastUsedFrame >= frame - 1)
            {
                break;
            }
            excess -= place.PixelCount;
            place.Page.Forget(place);
            places.Remove(artwork);
        }
    }

    /// <summary>Copies what is left on a page to others, and lets the page go.</summary>
    private void Empty(AtlasPage page)
    {
        pages.Remove(page);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, emptied);
        gl.FramebufferTexture2D(
            FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, page.Texture.Id, 0);
        foreach (var place in places.Values.Where(place => place.Page == page).OrderByDescending(place => place.Height))
        {
            var from = place.Corner;
            if (!FindRoom(place))
            {
                OpenPage(place);
            }
            gl.BindTexture(TextureTarget.Texture2D, place.Page.Texture.Id);
            gl.CopyTexSubImage2D(
                TextureTarget.Texture2D, 0, (int)place.Corner.X, (int)place.Corner.Y, (int)from.X, (int)from.Y,
                (uint)place.Width, (uint)place.Height);
        }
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

        var place = new AtlasPlace(width, height, Matrix3x2.CreateScale(density) * Matrix3x2.CreateTranslation(shift));
        if (!FindRoom(place))
        {
            MakeRoomFor(IsLarge(place) ? place.PixelCount : PageWidth * PageHeight);
            if (!FindRoom(place))
            {
                OpenPage(place);
            }
        }
        Raylib.UpdateTextureRec(place.Page.Texture, new Rectangle(place.Corner, width, height), (void*)bitmap.GetPixels());
        return place;
    }

    private bool FindRoom(AtlasPlace place)
    {
        for (var i = pages.Count - 1; i >= 0 && !IsLarge(place); i--)
        {
            if (pages[i].TryAdd(place))
            {
                return true;
            }
        }
        return false;
    }

    private void OpenPage(AtlasPlace place)
    {
        var page = IsLarge(place) ? new AtlasPage(place.Width, place.Height) : new AtlasPage(PageWidth, PageHeight);
        pages.Add(page);
        page.TryAdd(place);
    }

    /// <summary>A picture that would take a large part of a page, or open a tall shelf, gets a texture of its own.</summary>
    private static bool IsLarge(AtlasPlace place) => place.Width > PageWidth || place.Height > PageHeight / 2;
}
