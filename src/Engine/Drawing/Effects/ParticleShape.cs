namespace Tumbleway.Engine;

/// <summary>What a particle looks like. The shader "Particle" draws these and numbers them in the same order.</summary>
public enum ParticleShape
{
    /// <summary>A soft spot of light.</summary>
    Dot,

    /// <summary>A round drop with a crisp edge.</summary>
    Disc,
    Star,

    /// <summary>A four-pointed twinkle.</summary>
    Spark,
    Ring,

    /// <summary>A little cloud.</summary>
    Puff,
    Confetti,

    /// <summary>A line with pointed ends, for stretched particles.</summary>
    Streak,
    Heart,

    /// <summary>A band with soft sides, for trails.</summary>
    Ribbon,

    /// <summary>The whole square, for particles that bring a texture.</summary>
    Square,
}
