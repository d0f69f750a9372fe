namespace Tumbleway.Game;

/// <summary>
/// Lets a routine wait for a panel's callback without trusting it: a run never hangs on a screen that stays silent.
/// </summary>
public static class Answer
{
    /// <summary>Seconds after which a run goes on without the animation, flash or panel that it waits for.</summary>
    public const float Patience = 5;

    /// <param name="ask">Gets the action to call when done.</param>
    public static Wait To(Action<Action> ask, float limit = Patience)
    {
        var isAnswered = false;
        ask(() => isAnswered = true);
        return Wait.Until(() => isAnswered, limit);
    }
}
