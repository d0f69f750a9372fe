namespace Tumbleway.Game;

/// <summary>A word whose letters lie on the road: a row of "wordAttr".</summary>
public sealed class WordTaskConfig
{
    [RowId] public int taskId;

    /// <summary>The word in English. The texts have one of its own for each language.</summary>
    [Names<LangVersionItem>] public string wordValue = "";

    public int musicIndex;

    /// <summary>Entries of item id, count and level, joined by "_" and parted by "#".</summary>
    public string GiftItem = "";

    /// <summary>One entry a letter; a letter that comes twice stands there twice.</summary>
    public IReadOnlyList<string> wordlist => field ??= [.. GameHelper.GetStrByKey(wordValue).Select(letter => letter.ToString())];

    public List<Item> listItemReward => field ??= RewardList.Parse(GiftItem, separator: '#', WordTaskManger.Table);

    public void getAwaardGift()
    {
        foreach (var reward in listItemReward)
        {
            ItemManager.instance.AddItem(reward.itemId, reward.Count);
            ItemManager.instance.RaiseItemTo(reward.itemId, reward.Level);
        }
    }
}
