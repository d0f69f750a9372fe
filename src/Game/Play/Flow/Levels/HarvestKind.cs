namespace Tumbleway.Game;

/// <summary>How one kind of thing is piled up.</summary>
[Inline]
public sealed class HarvestKind
{
    /// <summary>In radians. In these steps round a heap nothing comes to lie on what is there.</summary>
    private const float GoldenAngle = 2.4f;

    /// <summary>How far out the loose pieces lie, as a share of the pyramid's side.</summary>
    private const float LooseRoom = 0.6f;

    /// <summary>The picture of the goal in whose levels it is shown.</summary>
    [Names<Sprite>] public string Goal = "";

    public string Model = "";
    public float Size = 1;

    /// <summary>Metres from one piece to the next, and from one layer to the next.</summary>
    public float Width = 0.5f;
    public float Height = 0.5f;

    /// <summary>Metres from the ground to the middle of a piece that doesn't stand on its feet.</summary>
    public float Ground;

    /// <summary>The pieces along each side of a tower; a pyramid without it.</summary>
    public int Across;

    /// <summary>More are not shown for three stars, unless they are few anyway.</summary>
    public int Most = 40;

    /// <summary>Degrees by which a piece leans forwards: a quarter turn lays down what stands.</summary>
    public float Tilt;

    /// <summary>Degrees to the side, from the way that the hero has run.</summary>
    public float Turn;

    /// <summary>0 lets all look the same way.</summary>
    public float Disorder = 1;

    /// <summary>Layer by layer from the ground. What a pyramid has no room for lies round its foot.</summary>
    public IEnumerable<Vector3> Places(int count)
    {
        var foot = Across > 0 ? Across : FootOfPyramid(count);
        var placed = 0;
        for (var (layer, side) = (0, foot); side > 0 && placed < count; layer++, side -= Across > 0 ? 0 : 1)
        {
            for (var i = 0; i < side * side && placed < count; i++, placed++)
            {
                yield return new((i % side - (side - 1) / 2f) * Width, Ground + layer * Height, (i / side - (side - 1) / 2f) * Width);
            }
        }
        for (var loose = 0; placed < count; loose++, placed++)
        {
            var (sin, cos) = MathF.SinCos(loose * GoldenAngle);
            yield return new Vector3(sin, 0, cos) * (foot + 1) * LooseRoom * Width + Ground * Vector3.UnitY;
        }
    }

    /// <summary>The side of the largest one that so many pieces fill to its top.</summary>
    private static int FootOfPyramid(int count)
    {
        var side = 1;
        for (var left = count - 1; left >= (side + 1) * (side + 1); left -= side * side)
        {
            side++;
        }
        return side;
    }
}
