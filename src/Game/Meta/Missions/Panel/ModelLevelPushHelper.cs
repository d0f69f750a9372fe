namespace Tumbleway.Game;

/// <summary>
/// The start button of the level panel, and above it one thing that could come along: a pet, the hero's wings, now and then a new hero.
/// Starting never depends on it.
/// </summary>
public sealed class ModelLevelPushHelper : Component
{
    public Button m_buttonStart = null!;
    public SceneObject Offer = null!;
    public UIModelHelper m_model = null!;
    public Label m_textItemName = null!;
    public ButtonPayConfig m_buttonUnlockQuickUpgrade = null!;

    /// <summary>Also offer the hero's thrower.</summary>
    public bool m_isPushCurrentEquipment;

    private CallBack_Void? m_callback;
    private bool m_isRole;
    private IPayData? m_payData;

    private static RoleAttr? Hero => GameHelper.getDataCurrent(RoleManager.instance) as RoleAttr;

    private static Deal NextDeal(IPayData data) => Deal.For(data, data.isGet() ? DealReason.QuickUpgrade : DealReason.Unlock);

    /// <param name="isRole">A hero may be offered.</param>
    /// <param name="callback">Starts the level.</param>
    public void init(bool isRole, [Names<LangVersionItem>] string stringStart, CallBack_Void callback)
    {
        (m_isRole, m_callback) = (isRole, callback);
        m_buttonStart.Dress("green", stringStart, "play");

        // A child's first level has nothing beside its start button.
        Show(ModelLevelCompleteManager.LevelsPassed > 0 && Candidates() is [_, ..] candidates ? Chance.Pick(candidates) : null);
    }

    public void OnClickUnlockRole() => m_callback?.Invoke();

    public void OnClickUnlockPetEquipment()
    {
        if (m_payData is { } data)
        {
            GameHelper.dealPay(data, NextDeal(data).Reason, null);
        }
    }

    protected override void Activated() => GameHelper.addListenerLevel(OnLevel);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnLevel);

    /// <summary>What can be had, or else what can grow.</summary>
    private List<IPayData> Candidates()
    {
        var heroes = RoleManager.instance.Roles.Where(static role => !role.isGet() && EarnedHero.Of(role) is null && role.showIndex <= HeroCarousel.Count);
        if (m_isRole && heroes.ToList<IPayData>() is [_, ..] found)
        {
            return found;
        }

        var pets = PetManager.instance;
        List<IPayData> missing = GameHelper.getListAvailableUnlock(pets);
        if (m_isPushCurrentEquipment && Hero?.equipmentConfig is { } thrower && !GameHelper.isMaxLevel(thrower))
        {
            missing.Add(thrower);
        }
        if (Hero?.wingConfig is { } wings && !wings.isGet())
        {
            missing.Add(wings);
        }
        if (missing.Count > 0)
        {
            return missing;
        }

        var growing = GameHelper.getListAvailableUpgrade(pets);
        if (Hero?.equipmentConfig is { } own && own.isGet() && !GameHelper.isMaxLevel(own))
        {
            growing.Add(own);
        }
        return growing;
    }

    private void Show(IPayData? offer)
    {
        m_payData = offer;
        Offer.Active = offer is not null;
        if (offer is { } data)
        {
            // A thing that grows is shown in its next form.
            var stage = data.isGet() ? Math.Min(GameHelper.getRebornCount(data) + 1, data.getRebornMaxCount()) : GameHelper.getRebornCount(data);
            m_model.init(data.Iitem, rebornCount: stage);
            m_model.RefreshNow();
            m_model.Owner.Require<ModelView>().Frame();
            m_textItemName.Text = GameHelper.splitByIndex(data.Iitem.name, stage);
            m_buttonUnlockQuickUpgrade.Offer(NextDeal(data), data);
        }
    }

    private void OnLevel(int itemId)
    {
        if (itemId == m_payData?.Iitem.itemId)
        {
            // Another offer in its place could be bought by a second press that was meant for this one.
            Show(null);
        }
    }
}
