namespace Tumbleway.Engine;

/// <summary>Fills the box from one colour at the top to another at the bottom: skies, and shade behind counters.</summary>
public class Gradient : Graphic
{
    public Colour Top { get; set; } = Colour.White;

    public Colour Bottom { get; set; } = Colour.White;

    public override void Paint(Painter painter, Rect box) => painter.Fill(box, Top * Colour, Bottom * Colour);
}
