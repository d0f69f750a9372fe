namespace Tumbleway.Engine;

/// <summary>A corner of a quad: its place on the canvas, the point of the source it shows, and its tint.</summary>
public readonly record struct QuadCorner(Vector2 Position, Vector2 Source, Colour Colour)
{
    public QuadCorner Faded(float alpha) => this with { Colour = Colour with { A = Colour.A * alpha } };
}
