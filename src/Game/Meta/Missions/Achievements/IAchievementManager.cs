namespace Tumbleway.Game;

/// <summary>Counts play towards achievements and daily tasks, and pays their prizes.</summary>
public interface IAchievementManager
{
    /// <summary>A count has come to what its stage asks for, or a prize was taken: the id.</summary>
    event Action<int>? finishAchievementEvent;

    /// <summary>How many daily tasks have a prize waiting.</summary>
    int DailyRedpoint { get; }

    /// <summary>How many achievements have a prize waiting.</summary>
    int AchievementRedpoint { get; }

    /// <summary>Those with a prize waiting come first.</summary>
    List<AchievementUIData> GetAchieveList();

    List<AchievementUIData> GetDailyList();

    /// <summary>Draws the tasks of a new day.</summary>
    void RefreshDaily();

    /// <param name="target">The hero, prop or skateboard that took part, or 0.</param>
    void UpdateAchieve(AchievementType type, int target, int value);

    /// <summary>Pays the prize of the stage that is done.</summary>
    /// <returns>False if there is none to take.</returns>
    bool Receive(int id);

    /// <summary>Brings the counts of heroes and skateboards up to what the player owns.</summary>
    void InitCoverType();

    void Save();
}
