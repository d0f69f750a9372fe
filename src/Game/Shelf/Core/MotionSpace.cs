namespace Tumbleway.Game;

/// <summary>Whose axes a steady motion follows.</summary>
public enum MotionSpace
{
    Own,
    World,
}
