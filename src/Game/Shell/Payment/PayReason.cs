namespace Tumbleway.Game;

/// <summary>Why something that is no collectable is paid for.</summary>
public enum PayReason
{
    None = 0,
}
