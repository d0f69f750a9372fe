namespace Tumbleway.Engine;

public enum QuadSource
{
    /// <summary>Source points are in the artwork's own units.</summary>
    Artwork,

    /// <summary>Source points run from 0 to 1, top row first.</summary>
    Texture,

    /// <summary>The tint alone.</summary>
    Plain,

    /// <summary>All that was drawn before, out of focus.</summary>
    Blur,
}
