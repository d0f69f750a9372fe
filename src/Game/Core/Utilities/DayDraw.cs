namespace Tumbleway.Game;

/// <summary>Draws what is on offer today: whoever looks again on the same day finds the same thing.</summary>
public static class DayDraw
{
    /// <summary>The choice stays for as long as it is among them, whatever else comes or goes.</summary>
    public static T? Pick<T>(IEnumerable<T> choices) where T : IItemData => Pick(choices, static choice => choice.Iitem.itemId);

    /// <inheritdoc cref="Pick{T}(IEnumerable{T})"/>
    public static T? Pick<T>(IEnumerable<T> choices, Func<T, int> idOf) => choices.MinBy(choice => TurnOf(idOf(choice)));

    /// <summary>Each day brings another order.</summary>
    private static uint TurnOf(int id)
    {
        var mixed = (uint)id * 2654435761u ^ (uint)Clock.Today.DayNumber * 2246822519u;
        return (mixed ^ mixed >> 15) * 2246822519u;
    }
}
