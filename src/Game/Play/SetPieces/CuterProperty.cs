namespace Tumbleway.Game;

/// <summary>How a stall lobs its melon, and what cutting it brings.</summary>
[Inline]
public sealed class CuterProperty
{
    /// <summary>Metres to the hero at which the stall throws.</summary>
    public float throwDistance = 70;

    /// <summary>Degrees by which the melon climbs at most.</summary>
    public float throwHeight = 17;

    /// <summary>Metres from melon to hero between which time runs slowly.</summary>
    public float slowStartDistance = 22;
    public float slowEndDistance = 10;

    public int cutCount = 10;
    public int dropCoinPerCut = 5;
}
