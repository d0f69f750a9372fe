namespace Tumbleway.Game;

/// <summary>Here a panel says what it is called, or where to go on. Tips rise above or below it.</summary>
public sealed class Signboard : Component
{
    private const float Gap = 6;

    /// <param name="bottom">Of the way that a tip takes, on the canvas.</param>
    /// <param name="top">Of the same way.</param>
    /// <returns>The least that the way must move up, or down if that is negative, to cross none.</returns>
    public static float WayRound(SceneObject? panel, float bottom, float top)
    {
        var taken = panel?.GetAllInChildren<Signboard>().ConvertAll(static board => board.Owner.Layout().CanvasBounds) ?? [];
        var least = IsFree(0) ? 0 : float.PositiveInfinity;
        foreach (var board in taken)
        {
            Consider(board.Max.Y + Gap - bottom);
            Consider(board.Min.Y - Gap - top);
        }
        return float.IsFinite(least) ? least : 0;

        bool IsFree(float way) => top + way < Canvas.Height / 2 && !taken.Exists(board => board.Max.Y > bottom + way && board.Min.Y < top + way);

        void Consider(float way) => least = MathF.Abs(way) < MathF.Abs(least) && IsFree(way) ? way : least;
    }
}
