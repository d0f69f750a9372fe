namespace Tumbleway.Game;

/// <summary>Stand-in: the screen before a race. Without one, a race begins at once.</summary>
public static class PKRunStartPanel
{
    public static void Show(Action callback) => callback();
}
