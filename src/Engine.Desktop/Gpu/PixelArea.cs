namespace Tumbleway.Engine.Desktop;

/// <summary>A rectangle of pixels.</summary>
internal readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public bool Has(int x, int y) => x >= X && x < X + Width && y >= Y && y < Y + Height;
}
