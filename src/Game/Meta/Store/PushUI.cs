namespace Tumbleway.Game;

/// <summary>The offers that come up by themselves.</summary>
public class PushUI : Component
{
    public static void Hide(bool destroy) { }
}
