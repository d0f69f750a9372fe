namespace Tumbleway.Game;

/// <summary>
/// Deals out the rewards of a run's quests: a bar fills, and a box flies to the card of its item. The result of the run follows.
/// Nothing opens it.
/// </summary>
public sealed class QuestRewardUI : Component, IPreviewed
{
    public const string c_name = "QuestRewardPanel";

    private const int DepthAboveTop = 100;

    public SceneObject cardParent = null!;
    public Template cardTemplate = null!;
    public Slider progressImg = null!;
    public SceneObject rewardBox = null!;

    /// <summary>Shares of the bar a second.</summary>
    public float ProgressSpeed = 1;

    /// <summary>The seconds of a box's flight; a press halves them once.</summary>
    public float boxDura = 1;

    public Ease boxFlyEase = Ease.OutElastic;

    private readonly List<QuestRewardItem> rewardCardList = [];
    private float boxFlyDura;

    public static QuestRewardUI? instance { get; private set; }

    /// <summary>What the next opening deals out.</summary>
    public static List<OverReward> getRewardList { get; } = [];

    public static void Show()
    {
        GameHelper.ShowPanelPoor<QuestRewardUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Init();
        MusicManager.instance.PlayAudioNew("QuestRewardUI");
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        rewardCardList.ForEach(card => card.Owner.Destroy());
        rewardCardList.Clear();
        UIGameOver.Show();
    }

    void IPreviewed.Preview()
    {
        getRewardList.AddRange([Reward(ItemID.Coin, 100), Reward(ItemID.Diamond, 2), Reward(ItemID.Coin, 50)]);
        Init();

        static OverReward Reward(ItemID item, int count) =>
            new() { itemId = (int)item, count = count, spriteName = ItemManager.instance.GetItem((int)item).spriteName };
    }

    protected override void Created() => instance = this;

    protected override void Step()
    {
        if (Input.WasPointerPressed && boxFlyDura == boxDura)
        {
            boxFlyDura /= 2;
        }
    }

    /// <summary>The rewards are granted at once; what follows only shows them.</summary>
    private void Init()
    {
        OverReward[] rewards = [.. getRewardList];
        getRewardList.Clear();
        using (Settings.Together())
        {
            foreach (var reward in rewards)
            {
                ItemManager.instance.AddItem(reward.itemId, reward.count);
            }
        }
        boxFlyDura = boxDura;
        rewardBox.Active = false;
        progressImg.Value = 0;
        this.RestartRoutine(Deal(rewards));
    }

    private IEnumerator<Wait> Deal(OverReward[] rewards)
    {
        foreach (var reward in rewards)
        {
            for (progressImg.Value = 0; progressImg.Value < 1; progressImg.Value += ProgressSpeed * Clock.Delta)
            {
                yield return Wait.Step;
            }
            progressImg.Value = 0;

            var card = CardOf(reward);
            rewardBox.Active = true;
            rewardBox.LocalPosition = Vector3.Zero;
            yield return Wait.For(Tweens.Move(rewardBox, card.Owner.Position, boxFlyDura).Eased(boxFlyEase));
            rewardBox.Active = false;
            card.OnRefresh(reward.count);
            MusicManager.PlayOneShotUI("QuestRewardArrive");
        }
    }

    /// <summary>Rewards of one item share a card.</summary>
    private QuestRewardItem CardOf(OverReward reward)
    {
        if (rewardCardList.Find(card => card.itemid == reward.itemId) is { } known)
        {
            return known;
        }
        var card = cardTemplate.Copy(cardParent).Require<QuestRewardItem>();
        card.OnInit(reward.spriteName, reward.itemId);
        rewardCardList.Add(card);
        return card;
    }
}

/// <summary>The card of one item, with all of it that the run's quests have paid.</summary>
public sealed class QuestRewardItem : Component
{
    public Image rewardIcon = null!;
    public Label countText = null!;

    public int itemid { get; private set; } = -1;
    public int rewardNum { get; private set; }

    public void OnInit(string icon, int _itemid)
    {
        (itemid, rewardNum) = (_itemid, 0);
        ImageUtil.SetSprite(rewardIcon, icon);
        countText.SetNumber(0);
    }

    public void OnRefresh(int count)
    {
        rewardNum += count;
        countText.SetNumber(rewardNum);
        countText.Owner.Get<Hop>()?.Play();
    }
}
