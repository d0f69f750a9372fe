namespace Tumbleway.Game;

/// <summary>One step of the day's gifts for time spent in the game.</summary>
public sealed class OnlineRewardData
{
    [RowId] public int index;

    /// <summary>Minutes to wait since the gift before.</summary>
    [Between(1, 120)] public int time;

    /// <summary>Any one of the choices parted by "#"; "," joins items of one choice: "2_50#1_1,2_20".</summary>
    public string rewards = "";

    /// <summary>The same for the larger gift that can be had at once.</summary>
    public string doubleRewards = "";

    [Names<PayConfigItem>] public int payDoubleID;

    public List<Item> getRewards() => Draw(rewards);

    public List<Item> getDoubleRewards() => Draw(doubleRewards);

    private static List<Item> Draw(string choices) =>
        RewardList.Parse(Chance.Pick(choices.Split('#')), separator: ',', Online_Reward_Mananger.File_Name).ConvertAll(Prizes.Worth);
}
