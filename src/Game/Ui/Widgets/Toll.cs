namespace Tumbleway.Game;

/// <summary>What a press on a button takes from the player.</summary>
public enum Toll
{
    /// <summary>Nothing, or what is good for nothing else, such as a ticket for its game.</summary>
    Free,

    /// <summary>Nothing, and it is the way on: what most players press next.</summary>
    On,

    /// <summary>Nothing, and it is the way from the menus to the road.</summary>
    Run,

    /// <summary>Nothing, and there is something to be had, or a game goes on. The keys go there first.</summary>
    Gift,

    /// <summary>Nothing, but only who wishes it should get there: it explains, undoes, changes a setting, or can't be taken back.</summary>
    Wish,

    /// <summary>Nothing, and it refuses what is offered. Where nothing better can be had, it is the way on.</summary>
    No,

    /// <summary>Nothing, and it leaves the screen.</summary>
    Exit,

    /// <summary>Nothing, and only a finger does it: it jokes with one, or nobody must press it by mistake and Escape does the same.</summary>
    Touch,

    /// <summary>Nothing, and it turns the page.</summary>
    Previous,
    Next,

    /// <summary>Coins or diamonds, at once or on the way there.</summary>
    Price,

    /// <summary>More than there is: a press only tells so.</summary>
    TooMuch,

    Film,
}
