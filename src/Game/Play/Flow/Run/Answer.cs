namespace Tumbleway.Game;

/// <summary>
/// Lets a routine wait for a panel's callback without trusting it: a run never hangs on a screen that stays silent.
/// </summary>
public sealed class Answer
{
    /// <summary>Seconds after which a run goes on without the animation, flash or panel that it waits for.</summary>
    public const float Patience = 5;

    private readonly Action give;
    private readonly Func<bool> check;
    private bool isGiven;

    public Answer() => (give, check) = (() => isGiven = true, () => isGiven);

    /// <param name="ask">Gets the action to call when done.</param>
    public static Wait To(Action<Action> ask, float limit = Patience) => new Answer().Await(ask, limit);

    /// <summary>The same without allocating, for a run that keeps this object and asks again and again.</summary>
    public Wait Await(Action<Action> ask, float limit = Patience)
    {
        isGiven = false;
        ask(give);
        return Wait.Until(check, limit);
    }
}
