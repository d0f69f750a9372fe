namespace Tumbleway.Game;

/// <summary>The price button.</summary>
public sealed class ButtonPayConfig : Component
{
    public static bool s_isGlobalOpen => false;
}
