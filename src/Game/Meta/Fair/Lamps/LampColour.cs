namespace Tumbleway.Game;

/// <summary>A colour of the lamps round a stall's game, from 0 to 255 a part.</summary>
public abstract class LampColour
{
    [RowId]
    public int colorid;
    public int r = 255;
    public int g = 255;
    public int b = 255;
    public int a = 255;

    public Colour Colour => Colour.FromBytes((byte)r, (byte)g, (byte)b, (byte)a);
}
