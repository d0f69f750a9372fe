namespace Tumbleway.Game;

/// <summary>The title screen.</summary>
public class SelectModelUI : Component
{
    public static void Show() { }
}
