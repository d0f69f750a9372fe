namespace Tumbleway.Engine.Desktop;

/// <summary>A rectangle of pixels.</summary>
internal readonly record struct PixelArea(int X, int Y, int Width, int Height);
