namespace Tumbleway.Game;

/// <summary>The axis of a spin.</summary>
public enum RotateType
{
    X轴,
    Y轴,
    Z轴,
}
