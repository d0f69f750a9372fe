namespace Tumbleway.Game;

/// <summary>Counts the askings for a shoal of fish, and lets a scene choose which of them bring one. No scene holds it.</summary>
public sealed class FishCountManager : Component
{
    private const string CountKey = "FishManager_fishCount";

    /// <summary>The askings that bring a whole shoal.</summary>
    public List<int> m_fishCount = [];

    public static FishCountManager? instance { get; private set; }

    /// <summary>The number of the next asking, from 1.</summary>
    public static int s_fishCount
    {
        get => PlayerUtils.GetInt(CountKey, 1);
        set => PlayerUtils.Save(CountKey, value);
    }

    /// <summary>Outside the whole game a shoal always comes, and nothing is counted.</summary>
    public bool game_isShoalOfFish() => !GameHelper.isFromLoading || m_fishCount.Contains(s_fishCount++);

    protected override void Created() => instance = this;
}
