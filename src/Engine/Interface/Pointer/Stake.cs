namespace Tumbleway.Engine;

/// <summary>What would go by a press that was meant for something else: see <see cref="Readiness"/>.</summary>
public enum Stake
{
    None,

    /// <summary>The sight of what is there, as a run begins or a card goes. It has to have been seen.</summary>
    Sight,

    /// <summary>The game that one plays. Hands have to leave it alone for a moment.</summary>
    Game,

    /// <summary>A price on a card that asks for it. Whoever has seen that and presses calmly means it.</summary>
    Offer,

    /// <summary>A price, or the time of a video. Hands have to rest.</summary>
    Price,
}
