using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A look of words. Outline, Depth, Halo and Lead are shares of the size.</summary>
public sealed class LetteringStyle
{
    /// <summary>The height of a capital letter as a share of the size; rows are centred on it.</summary>
    public const float CapHeight = 0.72f;

    public required string Name { get; init; }

    public required FontChain Fonts { get; init; }

    public required float Size { get; init; }

    /// <summary>One colour, or a gradient from the top of the letters down.</summary>
    public required SKColor[] Fill { get; init; }

    /// <summary>The colour of the outline; without one it is the deep tone of the label's ramp.</summary>
    public SKColor? Line { get; init; }

    public SKColor Shadow { get; init; }

    public float Outline { get; init; }

    /// <summary>How far the outline reaches down as a foot.</summary>
    public float Depth { get; init; }

    /// <summary>A white rim outside the outline.</summary>
    public float Halo { get; init; }

    /// <summary>The distance between rows.</summary>
    public float Lead { get; init; }

    /// <summary>Running text breaks into rows before it shrinks.</summary>
    public bool Running { get; init; }
}
