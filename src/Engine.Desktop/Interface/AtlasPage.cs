using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>One texture of the atlas, filled shelf by shelf.</summary>
internal sealed class AtlasPage : IDisposable
{
    /// <summary>A picture goes on an existing shelf only when it uses at least this share of its height.</summary>
    private const float LeastShelfUse = 0.65f;

    private const float MostKeptOfHollow = 0.85f;

    private readonly List<Shelf> shelves = [];
    private int usedHeight;
    private int filledPixels;

    public unsafe AtlasPage(int width, int height)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        var id = Rlgl.LoadTexture(null, width, height, Format, 1);
        Texture = new Texture2D { Id = id, Width = width, Height = height, Format = Format, Mipmaps = 1 };
        Raylib.SetTextureFilter(Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(Texture, TextureWrap.Clamp);
    }

    public Texture2D Texture { get; }

    public int PixelCount => Texture.Width * Texture.Height;

    /// <summary>The pixels of the pictures that are still wanted.</summary>
    public int KeptPixels { get; private set; }

    /// <summary>
    /// Whether a good part of what was filled is wanted no more. Only <see cref="ArtworkAtlas"/> can make use of such holes.
    /// </summary>
    public bool IsHollow => KeptPixels < filledPixels * MostKeptOfHollow;

    /// <summary>Finds room for a picture.</summary>
    /// <returns>False when the page is too full.</returns>
    public bool TryAdd(AtlasPlace place)
    {
        if (Reserve(place.Width, place.Height) is not { } corner)
        {
            return false;
        }
        place.MoveTo(this, corner);
        KeptPixels += place.PixelCount;
        filledPixels += place.PixelCount;
        return true;
    }

    public void Forget(AtlasPlace place) => KeptPixels -= place.PixelCount;

    public void Dispose() => Raylib.UnloadTexture(Texture);

    private Vector2? Reserve(int width, int height)
    {
        var shelf = shelves.Find(old =>
            height <= old.Height && height >= old.Height * LeastShelfUse && old.UsedWidth + width <= Texture.Width);
        if (shelf is null)
        {
            if (usedHeight + height > Texture.Height || width > Texture.Width)
            {
                return null;
            }
            shelves.Add(shelf = new Shelf(usedHeight, height));
            usedHeight += height;
        }
        shelf.UsedWidth += width;
        return new Vector2(shelf.UsedWidth - width, shelf.Top);
    }

    private sealed record Shelf(int Top, int Height)
    {
        public int UsedWidth { get; set; }
    }
}
