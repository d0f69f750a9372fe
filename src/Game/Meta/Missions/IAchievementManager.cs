namespace Tumbleway.Game;

/// <summary>Keeps the progress of achievements and daily tasks.</summary>
public interface IAchievementManager
{
    void UpdateAchieve(AchievementType type, int target, int value);

    /// <summary>Draws the tasks of a new day.</summary>
    void RefreshDaily();

    void Save();
}
