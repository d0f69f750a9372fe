namespace Tumbleway.Game;

/// <summary>The flash between an intro and its run.</summary>
public static class UIGameRunWhite
{
    public static void Show(Action callback) => callback();
}
