namespace Tumbleway.Engine;

/// <summary>What a <see cref="TweenPlayer"/> changes, and what its two values mean.</summary>
public enum TweenKind
{
    /// <summary>Factors of the object's own scale.</summary>
    Scale,

    /// <summary>Offsets from the object's own place.</summary>
    Move,

    /// <summary>Degrees added to the object's own rotation.</summary>
    Turn,

    /// <summary>The opacity, in x.</summary>
    Fade,

    /// <summary>Red, green and blue, each 0 to 1.</summary>
    Tint,
}
