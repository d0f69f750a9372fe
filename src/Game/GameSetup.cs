namespace Tumbleway.Game;

/// <summary>Makes the game known to the engine.</summary>
public static class GameSetup
{
    public const string FirstScene = "Loading";

    /// <summary>Must run before the first template is read.</summary>
    public static void Install()
    {
        ComponentTypes.Register(typeof(GameSetup).Assembly);
    }
}
