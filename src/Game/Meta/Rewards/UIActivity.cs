namespace Tumbleway.Game;

/// <summary>Stand-in: the screen of the seasonal activity; there is none yet.</summary>
public class UIActivity : Component
{
    public static void Show() { }
}
