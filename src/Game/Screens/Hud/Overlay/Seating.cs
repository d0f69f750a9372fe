namespace Tumbleway.Game;

/// <summary>Where a button of the run belongs at present.</summary>
public enum Seating
{
    None,

    /// <summary>At the thumb: a press does something now.</summary>
    Thumb,

    /// <summary>Small, above all that the player has: a press leads to its shop.</summary>
    Offer,

    /// <summary>Under the hearts: it runs, and runs out.</summary>
    Status,

    /// <summary>Small, above the thumb: it comes back by itself.</summary>
    Rest,
}
