namespace Tumbleway.Game;

/// <summary>The pause screen.</summary>
public sealed class PauseUI : Component
{
    public static PauseUI? instance;

    public void OnHide() => Owner.Active = false;
}
