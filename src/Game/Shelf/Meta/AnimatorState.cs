namespace Tumbleway.Game;

/// <summary>The groups of a menu pet's state machine, as its parameter counts them.</summary>
public enum AnimatorState
{
    Idle,
    Tap,
    Feed,
    Boat,
    Born,
    Hungry,
    Upgrade,
}
