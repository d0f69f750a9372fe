namespace Tumbleway.Game;

/// <summary>The button to which the player has moved the keys, and what it was then.</summary>
internal readonly record struct KeyDoor(Button Button, (string Picture, string? Words)? Price)
{
    public KeyDoor(Button button) : this(button, KeyChoices.PriceOf(button))
    {
    }

    /// <summary>
    /// Pressing on gives more of the same. A button that has become a film, too dear or full, or that asks for a price at last or for another thing,
    /// is not what the player went to.
    /// </summary>
    public bool IsOpen => !KeyChoices.AsksForVideo(Button) && !ButtonLooks.IsTooDear(Button) && !ButtonLooks.IsBadge(Button)
        && (KeyChoices.PriceOf(Button) is not { } price || price == Price);
}
