namespace Tumbleway.Engine;

/// <summary>The sides on which a mover met something solid.</summary>
[Flags]
public enum Blocked
{
    Nowhere = 0,
    Sides = 1,
    Above = 2,
    Below = 4,
}
