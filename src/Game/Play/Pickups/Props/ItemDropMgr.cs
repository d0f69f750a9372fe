namespace Tumbleway.Game;

/// <summary>Counts the treasure boxes of a run, and knows how often a row of coins holds one.</summary>
public static class ItemDropMgr
{
    private const float BoxDropRate = 0.1f;

    /// <summary>The least and the most metres from one toy card to the next.</summary>
    public static int CardMinDistance => 1000;

    public static int CardMaxDistance => 2000;

    public static int ownBox
    {
        get => PlayerUtils.GetInt(nameof(ownBox));
        set => PlayerUtils.Save(nameof(ownBox), value);
    }

    public static void LevelInit() => ownBox = 1;

    public static bool IsDropBox() => Chance.Happens(BoxDropRate);

    public static void AddBox() => ownBox++;
}
