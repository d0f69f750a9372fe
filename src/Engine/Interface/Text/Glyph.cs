using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>One character. Advance and Thicken are shares of the size; OutlineScale brings the outline to size 1.</summary>
public sealed record Glyph(SKPath? Outline, float OutlineScale, float Advance, float Thicken);
