namespace Tumbleway.Game;

/// <summary>The button to which the player has moved the keys, and what it was then.</summary>
/// <param name="IsHidden">It is away only for a moment, and nothing has opened over it.</param>
internal readonly record struct KeyDoor(Button Button, Toll Toll, string For, bool IsHidden)
{
    public KeyDoor(Button button, bool isHidden = false) : this(button, button.Toll, button.Purpose, isHidden)
    {
    }

    /// <summary>It already took a ticket or the like when the player went there.</summary>
    private bool UsedUp { get; } = Button.UsesUp;

    /// <summary>The keys may come back here by themselves.</summary>
    public bool IsFree => KeyChoices.IsFree(Button) && !KeyChoices.IsAnswer(Button);

    /// <summary>
    /// Pressing on gives more of the same. A button that has become a film, too dear or full, or that asks for a price or a ticket at last or for
    /// another thing, is not what the player went to.
    /// </summary>
    public bool IsOpen => (KeyChoices.IsFree(Button) && (UsedUp || !Button.UsesUp)) || (Button.Toll == Toll.Price && (Toll, For) == (Toll.Price, Button.Purpose));
}
