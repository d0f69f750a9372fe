namespace Tumbleway.Game;

/// <summary>What the mission levels ask of the menus and the gameplay.</summary>
public interface ModelLevelInterface
{
    /// <summary>Ends the run, pays out what it has won and opens the menu with this <see cref="MenuTarget"/>.</summary>
    void OnGameOver(int target);
}

/// <summary>Holds the one <see cref="ModelLevelInterface"/>.</summary>
public static class ModelLevelUIController
{
    public static ModelLevelInterface ModelLevelImpl { get; set; } = new LevelModelInterface();
}
