namespace Tumbleway.Game;

/// <summary>Here a panel says what it is called. Tips rise above or below it.</summary>
public sealed class Signboard : Component
{
    private const float Gap = 6;

    /// <param name="bottom">Of the way that a tip takes, on the canvas.</param>
    /// <param name="top">Of the same way.</param>
    /// <returns>How far the way must move up, or down if that is negative.</returns>
    public static float WayRound(SceneObject? panel, float bottom, float top)
    {
        foreach (var board in panel?.GetAllInChildren<Signboard>() ?? [])
        {
            var taken = board.Owner.Layout().CanvasBounds;
            var (up, down) = (taken.Max.Y + Gap - bottom, taken.Min.Y - Gap - top);
            if (up > 0 && down < 0)
            {
                return up < -down ? up : down;
            }
        }
        return 0;
    }
}
