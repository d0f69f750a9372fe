namespace Tumbleway.Engine;

/// <summary>The direction in which an image grows with its fill amount. Round fills start at the top.</summary>
public enum ImageFill
{
    None,
    Right,
    Left,
    Up,
    Down,
    Clockwise,
    Anticlockwise,
}
