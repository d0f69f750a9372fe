namespace Tumbleway.Engine;

/// <summary>What a camera does with the picture before it draws.</summary>
public enum ClearMode
{
    Sky,
    Colour,

    /// <summary>Draws over what earlier cameras drew.</summary>
    DepthOnly,
    Nothing,
}
