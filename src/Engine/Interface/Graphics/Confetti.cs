namespace Tumbleway.Engine;

/// <summary>Small flying pieces for celebrations: a rain from the top of the box, or a burst from its middle.</summary>
public sealed class Confetti : Graphic
{
    private const float FadingShare = 0.25f;
    private const float SwayWidth = 22;
    private const float BurstDrag = 4;
    private const float BurstFall = 90;

    /// <summary>Radians a second at most.</summary>
    private const float Tumbling = 9;

    private static readonly string[] Ramps = ["coral", "yellow", "teal", "purple", "blue", "green"];

    private float age = float.MaxValue;
    private int round;

    /// <summary>Drawn in a ramp picked for each piece. Without one the pieces are paper snippets.</summary>
    public Sprite? Sprite { get; set; }

    public int Count { get; set; } = 70;

    public float PieceSize { get; set; } = 22;

    public float Seconds { get; set; } = 2.4f;

    /// <summary>The pieces fly from the middle to about the edge of the box.</summary>
    public bool Burst { get; set; }

    public bool Loops { get; set; }

    public bool PlaysOnShow { get; set; } = true;

    public float Delay { get; set; }

    public bool IsPlaying => Loops ? age < float.MaxValue : age < Seconds;

    public void Play()
    {
        age = -Delay;
        round++;
    }

    public void Stop() => age = float.MaxValue;

    /// <summary>A piece's flight follows from its number and the time alone, so nothing is stored or stepped for it.</summary>
    public override void Paint(Painter painter, Rect box)
    {
        if (!IsPlaying || age < 0 || (Sprite ?? Sprite.Find("snippet")) is not { } sprite)
        {
            return;
        }
        for (var piece = 0; piece < Count; piece++)
        {
            var life = Loops ? (age / Seconds + (float)piece / Count) % 1 : age / Seconds;
            var turn = Chance(piece, 0) * MathF.Tau + (2 * Chance(piece, 1) - 1) * Tumbling * age;
            var centre = Burst ? BurstPlace(box, piece, life) : RainPlace(box, piece, life, turn);
            var radius = PieceSize * float.Lerp(0.35f, 0.6f, Chance(piece, 2));
            var colour = Colour with { A = Alpha * MathF.Min(1, (1 - life) / FadingShare) };
            PaintPiece(painter, sprite.In(Ramps[piece % Ramps.Length]), centre, radius, turn, colour);
        }
    }

    internal override void Rehearse(Painter painter, Rect box)
    {
        var now = age;
        age = 0;
        Paint(painter, box);
        age = now;
    }

    protected override void Activated()
    {
        if (PlaysOnShow)
        {
            Play();
        }
    }

    protected override void Deactivated() => Stop();

    protected internal override void Step() => age += Clock.StepLength;

    private void PaintPiece(Painter painter, Sprite sprite, Vector2 centre, float radius, float turn, Colour colour)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var right = new Vector2(cos, sin) * radius;
        var up = new Vector2(-sin, cos) * radius * (Burst ? 1 : MathF.Cos(2 * turn));
        painter.DrawTurned(sprite, PieceSize / sprite.Bounds.Width, centre, right, up, colour);
    }

    private Vector2 RainPlace(Rect box, int piece, float life, float turn)
    {
        var start = Loops ? 1 : 1 + Chance(piece, 3) / 2;
        var fallen = life * float.Lerp(0.7f, 1.4f, Chance(piece, 4));
        return box.At(new Vector2(Chance(piece, 5), start - fallen)) + new Vector2(MathF.Sin(turn / 2) * SwayWidth, PieceSize);
    }

    private Vector2 BurstPlace(Rect box, int piece, float life)
    {
        var (sin, cos) = MathF.SinCos((piece + Chance(piece, 3)) / Count * MathF.Tau);
        var reach = float.Lerp(0.5f, 1, Chance(piece, 4)) * (1 - MathF.Exp(-BurstDrag * life));
        return box.Centre + new Vector2(cos, sin) * reach * box.Size / 2 - Vector2.UnitY * BurstFall * life * life * Seconds;
    }

    /// <summary>A number from 0 to 1 that stays the same for one trait of one piece.</summary>
    private float Chance(int piece, int trait) => (uint)HashCode.Combine(round, piece, trait) / (float)uint.MaxValue;
}
