namespace Tumbleway.Game;

/// <summary>
/// The way of a player who presses nothing but Enter. The keys stay where such a player has pressed, but not for ever: where a button was tried
/// often enough, or is met again, the way out comes first, or nobody would ever leave.
/// </summary>
internal sealed class EnterTrail
{
    /// <summary>After so many more presses a way on that doesn't lead on counts as tried.</summary>
    private const int MostIdlePresses = 2;

    /// <summary>As often a switch may be turned, and pages once round.</summary>
    private const int MostTurns = 6;

    private int idlePresses;

    public List<Button> Tried { get; } = [];

    /// <summary>The last answer was given where the keys stood by themselves: such a player is led on, not back to a door.</summary>
    public bool IsFollowed { get; private set; }

    /// <summary>What was pressed last, as it was then.</summary>
    public KeyDoor? Latest { get; private set; }

    /// <summary>Where the player had moved the keys, until there was no more of the same.</summary>
    public Button? Spent { get; private set; }

    public void End()
    {
        (IsFollowed, Latest, Spent) = (false, null, null);
        Tried.Clear();
    }

    public void Add(Button pressed, bool isWayOn)
    {
        idlePresses = pressed == Latest?.Button ? idlePresses + 1 : 0;
        (IsFollowed, Latest) = (true, new(pressed));
        if (idlePresses == (isWayOn ? MostIdlePresses : MostTurns))
        {
            Tried.Add(pressed);
        }
    }

    public void Spend(Button button)
    {
        Spent = button;
        Tried.Add(button);
    }

    /// <summary>A button over which something has opened, or that has left with its screen, has done its part.</summary>
    public void PassWhatHasGone()
    {
        if (Latest is { Button: var button } && !KeyMap.IsOnTop(button) && !KeyMap.IsWithinReach(button))
        {
            Tried.Add(button);
            Latest = null;
        }
    }

    /// <summary>The latest, as long as it is there and wasn't tried often enough.</summary>
    public Button? Held(List<Button> buttons) =>
        Latest is { Button: var button } && buttons.Contains(button) && !Tried.Contains(button) ? button : null;
}
