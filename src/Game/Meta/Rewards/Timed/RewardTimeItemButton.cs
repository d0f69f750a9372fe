namespace Tumbleway.Game;

/// <summary>
/// A gift that comes by the clock. What is inside shows from the start; while it takes its time, a press shows packs that the player could have, too.
/// </summary>
public sealed class RewardTimeItemButton : Component
{
    public int m_version = 1;
    public Label m_timer = null!;
    public Image m_slider = null!;

    /// <summary>A cell for each reward, side by side; the first is copied.</summary>
    public List<RewardItemUI> m_listReward = [];
    public float m_FoffsetX = 40;

    public Group m_rewardButton = null!;
    public Hop m_objectAnimation = null!;

    /// <summary>Plays when another gift takes its turn.</summary>
    public Hop m_tweenAnimation = null!;

    /// <summary>Only there while the gift can be taken.</summary>
    public List<SceneObject> m_listNotShow = [];

    public Confetti Burst = null!;

    /// <summary>The packs, for a gift that offers any.</summary>
    public GiftBubble? Offers;
    public SceneObject? RoleOffer;
    public SceneObject? OtherOffer;

    /// <summary>The gift that the button was given, if it doesn't show the one whose turn it is.</summary>
    private RewardTimeItem? m_rewardTimeItem;

    private static RewardTimeManager Gifts => RewardTimeManager.instance;

    public bool m_isGet => Clock.Now >= Gifts.getDateTimeByVersion(m_version);

    /// <param name="reward">Null stands for the one whose turn it is.</param>
    public void init(RewardTimeItem? reward)
    {
        m_rewardTimeItem = reward;
        m_version = reward?.version ?? m_version;
        m_tweenAnimation.Play();
        Refresh();
    }

    public void OnClickGetReward()
    {
        if (Gifts.Take(m_version) is [_, ..] gift)
        {
            Burst.Play();
            Prizes.Tell(gift);
            KeyboardControl.GoOn();
            return;
        }
        GameHelper.ShowRefusal("GiftNotYet");
        if (Offers is not null && Unfolding.Has("Packs"))
        {
            RoleOffer!.Active = IsWithinReach(OfferPanel.UIPackageRole);
            OtherOffer!.Active = IsWithinReach(OfferPanel.UIPackageCompanion) || IsWithinReach(OfferPanel.UIPackagePet);
            if (RoleOffer.Active || OtherOffer.Active)
            {
                Offers.Show();
            }
        }
    }

    /// <summary>With this gift beside it, and the next one of the journey.</summary>
    public void OnClickPackageCompanion()
    {
        var (gifts, passed) = (ModelLevelRewardManage.instance, ModelLevelCompleteManager.LevelsPassed);
        var next = gifts.getRewardByLevel(passed) is { isGet: false } waiting ? waiting : gifts.getRewardByLevel(passed + 1);
        UIPackageBasic.ShowCompanions(
            m_rewardTimeItem ?? Gifts.getRewardTimeItemByVersion(m_version), next, Math.Min(passed, next?.LevelID ?? passed));
    }

    public void OnClickPackageRole() => UIPackageBasic.Show(OfferPanel.UIPackageRole);

    public void OnClickPackagePet() => UIPackageBasic.Show(OfferPanel.UIPackagePet);

    /// <summary>The companions' or the pets' pack, whichever the player lacks.</summary>
    public void OnClickActivity()
    {
        List<(OfferPanel Pack, Action Show)> packs =
            [(OfferPanel.UIPackageCompanion, OnClickPackageCompanion), (OfferPanel.UIPackagePet, OnClickPackagePet)];
        Chance.Pick(packs.FindAll(static offer => IsWithinReach(offer.Pack)) is [_, ..] missing ? missing : packs).Show();
    }

    protected override void Activated()
    {
        Offers?.Hide();
        Gifts.addListener(ShowNext);
        this.RefreshEvery(1, Refresh);
    }

    protected override void Deactivated() => Gifts.removeListener(ShowNext);

    /// <summary>The player lacks it, and can pay for it.</summary>
    private static bool IsWithinReach(OfferPanel pack) =>
        PackageManager.instance.getPackConfigByItemID((int)pack) is { } record && GameHelper.isUnlockDontPay(record);

    private void ShowNext() => init(null);

    private void Refresh()
    {
        var (step, left) = (
            m_rewardTimeItem ?? Gifts.getRewardTimeItemByVersion(m_version), Gifts.getDateTimeByVersion(m_version) - Clock.Now);
        var isDue = left <= TimeSpan.Zero;
        m_listReward.Show(step.rewardItems);
        foreach (var (index, cell) in m_listReward.Index())
        {
            cell.Owner.Layout().At = cell.Owner.Layout().At with { X = m_FoffsetX * ImageRow.FromMiddle(index, step.rewardItems.Count) };
        }
        m_timer.Text = isDue ? "GiftReady" : UITimer.Format(left, TypeTimer.Minuts_Seconds);
        m_slider.FillAmount = isDue ? 1 : 1 - (float)left.TotalSeconds / step.time;
        m_listNotShow.ForEach(part => part.Active = isDue);
        (m_rewardButton.Grey, m_objectAnimation.IsOn) = (!isDue, isDue);
        Owner.Get<Button>()?.Tell(isDue ? Toll.Gift : Toll.Free);
    }
}
