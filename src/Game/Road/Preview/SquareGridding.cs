namespace Tumbleway.Game;

/// <summary>A square grid on the ground, as a help for whoever lays things out.</summary>
public sealed class SquareGridding : Component
{
    public int row = 6;
    public int column = 10;

    /// <summary>Metres.</summary>
    public float size = 3;
    public bool showGizmos;

    public void Draw(MarkerPen pen)
    {
        if (!showGizmos)
        {
            return;
        }

        var (red, half) = (new Colour(1, 0, 0), size * row / 2);
        pen.At(Owner);
        for (var i = 0; i <= row; i++)
        {
            pen.Line(new(size * i - half, 0, 0), new(size * i - half, 0, size * column), red);
        }
        for (var j = 0; j <= column; j++)
        {
            pen.Line(new(-half, 0, size * j), new(half, 0, size * j), red);
        }
    }
}
