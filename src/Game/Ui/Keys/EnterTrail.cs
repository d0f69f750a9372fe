namespace Tumbleway.Game;

/// <summary>
/// The way of a player who presses nothing but Enter. Where a button is met again that was tried before, the way out comes first, or such a
/// player would never leave.
/// </summary>
internal sealed class EnterTrail
{
    /// <summary>After so many more presses a way on that doesn't lead on counts as tried.</summary>
    private const int MostIdlePresses = 2;

    private Button? latest;
    private int idlePresses;

    public List<Button> Tried { get; } = [];

    /// <summary>The last answer was given where the keys stood by themselves: such a player is led on, not back to a door.</summary>
    public bool IsFollowed { get; private set; }

    /// <summary>Where the player had moved the keys, until there was no more of the same.</summary>
    public Button? Spent { get; private set; }

    public void End()
    {
        (IsFollowed, latest, Spent) = (false, null, null);
        Tried.Clear();
    }

    public void Add(Button pressed, bool isWayOn)
    {
        idlePresses = pressed == latest ? idlePresses + 1 : 0;
        (IsFollowed, latest) = (true, pressed);
        if (!isWayOn || idlePresses == MostIdlePresses)
        {
            Tried.Add(pressed);
        }
    }

    public void Spend(Button button)
    {
        Spent = button;
        Tried.Add(button);
    }

    /// <summary>A button that has left the screen after its press has done its part.</summary>
    public void PassWhatHasGone()
    {
        if (latest is not null && !(latest.Exists && PointerRouter.PressPoint(latest) is not null))
        {
            Tried.Add(latest);
            latest = null;
        }
    }
}
