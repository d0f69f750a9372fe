namespace Tumbleway.Game;

/// <summary>The scene behind the title; it holds the callback that starts a run.</summary>
public sealed class CoverScene : Component
{
    public static CoverScene? instance;

    public void RegisterStartGameCallback(Action callback) { }
}
