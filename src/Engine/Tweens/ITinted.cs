namespace Tumbleway.Engine;

/// <summary>A component with a colour that tweens can change.</summary>
public interface ITinted : IFading
{
    Colour Colour { get; set; }

    float IFading.Opacity
    {
        get => Colour.A;
        set => Colour = Colour with { A = value };
    }
}
