namespace Tumbleway.Engine;

/// <summary>
/// Copies of a sprite that rush towards the eye and past it, from the middle of the box outwards, so that a still picture seems to fly. It
/// runs on real time.
/// </summary>
public sealed class Rush : Graphic
{
    /// <summary>How much nearer a copy is at the end of its way than at its beginning.</summary>
    private const float Approach = 14;

    /// <summary>Shares of its way in which a copy comes out of the distance, and in which it is lost at the eye.</summary>
    private const float Arrival = 0.25f;
    private const float Departure = 0.12f;

    /// <summary>The golden angle: whoever comes next comes far from the last.</summary>
    private const float Turn = 2.39996f;

    private float age;

    public Sprite? Sprite { get; set; }

    public int Count { get; set; } = 20;

    /// <summary>From where a copy appears until it has passed.</summary>
    public float Seconds { get; set; } = 1;

    /// <summary>About how wide a copy is where it appears, and how far from the middle.</summary>
    public float PieceSize { get; set; } = 60;
    public float Distance { get; set; } = 90;

    /// <summary>The copies point to the middle, as streaks do.</summary>
    public bool Radial { get; set; }

    /// <summary>Far ones first. All follows from a copy's number and the time, so nothing is stored or stepped for it.</summary>
    public override void Paint(Painter painter, Rect box)
    {
        if (Sprite is not { } sprite)
        {
            return;
        }
        var passed = age / Seconds * Count;
        for (var place = 0; place < Count; place++)
        {
            var way = (place + passed % 1) / Count;
            PaintCopy(painter, sprite, box.Centre, number: (int)passed + Count - place, way);
        }
    }

    protected override void Activated() => age = 0;

    protected internal override void Step() => age += Clock.StepLength;

    private void PaintCopy(Painter painter, Sprite sprite, Vector2 middle, int number, float way)
    {
        var scale = 1 / (1 - way * (1 - 1 / Approach));
        var towards = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(number * Turn));
        var variety = number * 0.618f % 1;
        var centre = middle + towards * Distance * (1 + variety) * scale;
        var right = (Radial ? towards : Vector2.UnitX) * PieceSize * (0.7f + variety * 0.9f) * scale / 2;
        var size = sprite.Bounds.Size;
        var up = new Vector2(-right.Y, right.X) * size.Y / size.X;
        var colour = Colour with { A = Alpha * MathF.Min(1, MathF.Min(way / Arrival, (1 - way) / Departure)) };
        painter.DrawTurned(sprite, magnification: 1, centre, right, up, colour);
    }
}
