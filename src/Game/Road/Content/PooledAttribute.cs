namespace Tumbleway.Game;

/// <summary>
/// Says that a field of a road's record holds the id of something that a pool of the <see cref="SpawnManager"/> lends out. Road plans may
/// write its name in place of the id.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PooledAttribute(SpawnType pool) : Attribute
{
    public SpawnType Pool => pool;

    /// <summary>Each id has its weight after it.</summary>
    public bool IsWeighted { get; init; }
}
