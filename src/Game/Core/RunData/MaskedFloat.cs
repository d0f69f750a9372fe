namespace Tumbleway.Game;

/// <summary>A number that stands in memory shifted by a random offset, so that a memory scanner does not find it.</summary>
internal struct MaskedFloat
{
    private const int MaxOffset = 500;

    private readonly int offset = NewOffset();

    // A double, so that the offset costs no precision and a seeded run plays the same with every offset.
    private double stored;

    public MaskedFloat() => stored = offset;

    public float Value
    {
        readonly get => (float)(stored - offset);
        set => stored = (double)value + offset;
    }

    /// <summary>Not drawn from the game's random source: a mask must not change what a seed plays.</summary>
    public static int NewOffset() => Random.Shared.Next(1, MaxOffset);
}
