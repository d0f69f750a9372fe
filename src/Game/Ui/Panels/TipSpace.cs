namespace Tumbleway.Game;

/// <summary>What the panel on top, and the window's shape, leave free for tips.</summary>
internal static class TipSpace
{
    /// <summary>From the edges of the window, and of a card.</summary>
    public const float Margin = 14;

    private const float LeastBeside = 500;

    /// <summary>In a wide window all that lies over the world is larger, and so are the tips there.</summary>
    public static float Growth => IsOverWorld ? WideLayer.Growth : 1;

    /// <summary>What stands beside the tips in a narrow window is far away.</summary>
    public static bool HasMiddle => IsOverWorld && WideLayer.IsRoomy;

    /// <summary>In a wide window a tip covers nothing at the right of a card.</summary>
    public static bool IsBesideCard => Beside >= LeastBeside && !IsOverWorld && Top?.GetInChildren<Veil>() is not null;

    /// <summary>Units at the right of the card.</summary>
    public static float Beside => Device.SightWidth / 2 - SideOfCard - 2 * Margin;

    public static float SideOfCard => CardLayer.SideOf(Top);

    /// <summary>The sign of what lies open like a book. There the tips stand on it, as its pages are full.</summary>
    public static Rect? OpenBoard =>
        Top?.GetInChildren<Fold>() is { IsOpen: true } ? Top.GetInChildren<Signboard>()?.Owner.Layout().CanvasBounds : null;

    private static bool IsOverWorld => Top?.Get<WideLayer>() is not (null or CardLayer or ScreenLayer);

    private static SceneObject? Top => UIManager.instance.GetTopPanel();
}
