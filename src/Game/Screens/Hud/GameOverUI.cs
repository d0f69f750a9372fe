namespace Tumbleway.Game;

/// <summary>The screen that ends a failed level.</summary>
public class GameOverUI : Component
{
    public static void Hide() { }
}
