namespace Tumbleway.Engine;

internal enum Channel
{
    Position,
    Rotation,
    Scale,
}
