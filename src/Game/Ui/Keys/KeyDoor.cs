namespace Tumbleway.Game;

/// <summary>The button to which the player has moved the keys, and what it was then.</summary>
/// <param name="UsesUp">It took a ticket or the like already then.</param>
/// <param name="IsHidden">It is away only for a moment, and nothing has opened over it.</param>
internal readonly record struct KeyDoor(Button Button, Toll Toll, string For, bool UsesUp, bool IsHidden)
{
    public KeyDoor(Button button, bool isHidden = false) : this(button, button.Toll, button.Purpose, button.UsesUp, isHidden)
    {
    }

    /// <summary>The keys may come back here by themselves.</summary>
    public bool IsFree => KeyChoices.IsFree(Button) && !KeyChoices.IsAnswer(Button);

    /// <summary>
    /// Pressing on gives more of the same. A button that has become a film, too dear or full, or that asks for a price at last or for another thing,
    /// is not what the player went to.
    /// </summary>
    public bool IsOpen => (KeyChoices.IsFree(Button) && !Button.UsesUp)
        || (For == Button.Purpose && ((Toll, UsesUp) == (Button.Toll, Button.UsesUp) || IsWithinMeans));

    /// <summary>What was missing for it has been found, as by a video.</summary>
    public bool IsWithinMeans => (Toll, Button.Toll) == (Toll.TooMuch, Toll.Price);

    /// <summary>It was paid, and the next one is out of reach.</summary>
    public bool IsBoughtUp => Toll == Toll.Price && !IsOpen;
}
