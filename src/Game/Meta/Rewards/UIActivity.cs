namespace Tumbleway.Game;

/// <summary>The screen of the seasonal activity; there is none yet.</summary>
public class UIActivity : Component
{
    public static void Show() { }
}
