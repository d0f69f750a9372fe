using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A glyph on its baseline, y down, narrowed by Squeeze, perhaps in a colour of its own.</summary>
public readonly record struct PlacedGlyph(Glyph Glyph, Vector2 Origin, float Squeeze, SKColor? Ink);
