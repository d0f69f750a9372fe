namespace Tumbleway.Game;

/// <summary>
/// The start button of the level panel, and above it one thing that could come along: a pet, the hero's wings, now and then a new hero.
/// It has a price of its own, and never stands in the way of a start.
/// </summary>
public sealed class ModelLevelPushHelper : Component
{
    public Button m_buttonStart = null!;

    /// <summary>The stamina that a start takes.</summary>
    public SceneObject Cost = null!;
    public SceneObject Offer = null!;
    public UIModelHelper m_model = null!;
    public Label m_textItemName = null!;
    public GradeBadge m_imageItemGrade = null!;
    public ButtonPayConfig m_buttonUnlockQuickUpgrade = null!;

    /// <summary>Shown while one of the player's heroes is there, and while something has a price.</summary>
    public List<SceneObject> m_listObjectRole = [];

    public List<SceneObject> m_listObjectRoleNot = [];

    /// <summary>Also offer the hero's thrower.</summary>
    public bool m_isPushCurrentEquipment;

    private CallBack_Void? m_callback;
    private bool m_isRole;
    private string m_stringStart = "";
    private IPayData? m_payData;

    private static RoleAttr? Hero => GameHelper.getDataCurrent(RoleManager.instance) as RoleAttr;

    /// <summary>The hero on offer, as long as the player hasn't got them.</summary>
    private RoleAttr? Stranger => m_payData is RoleAttr role && !role.isGet() ? role : null;

    private static Deal NextDeal(IPayData data) => Deal.For(data, data.isGet() ? DealReason.QuickUpgrade : DealReason.Unlock);

    /// <param name="isRole">A hero may be offered.</param>
    /// <param name="callback">Starts the level.</param>
    public void init(bool isRole, [Names<LangVersionItem>] string stringStart, CallBack_Void callback)
    {
        (m_isRole, m_stringStart, m_callback) = (isRole, stringStart, callback);

        // A child's first level has nothing beside its start button.
        Show(ModelLevelCompleteManager.LevelsPassed > 0 ? DayDraw.Pick(Candidates()) : null);
    }

    /// <summary>Starts the level, with the player's hero who is shown.</summary>
    public void OnClickUnlockRole()
    {
        if (m_payData is RoleAttr shown && Stranger is null)
        {
            RoleManager.instance.ICurrentID = shown.itemID;
            DataController.instance.SaveGameData();
        }
        m_callback?.Invoke();
    }

    public void OnClickPreRole() => TurnTo(isNext: false);

    public void OnClickNextRole() => TurnTo(isNext: true);

    /// <summary>A hero is asked about, and after a no makes room for the player's own, if there are several to choose from.</summary>
    public void OnClickUnlockPetEquipment()
    {
        if (Stranger is { } hero)
        {
            AskAbout(hero);
        }
        else if (m_payData is { } data)
        {
            var (isGrowing, form) = (data.isGet(), GameHelper.getRebornCount(data));
            GameHelper.AskAndPay(data, NextDeal(data), paid =>
            {
                // Who has just come is welcomed anyway.
                if (paid && isGrowing && GameHelper.getRebornCount(data) > form)
                {
                    UIUnlocked.Show(data.Iitem, GameHelper.GetStrByKey("UpgradeDone"));
                }
            });
        }
    }

    protected override void Activated()
    {
        GameHelper.addListenerLevel(OnLevel);
        GameHelper.addListenerCount(OnItemCount);
    }

    protected override void Deactivated()
    {
        GameHelper.removeListenerLevel(OnLevel);
        GameHelper.removeListenerCount(OnItemCount);
    }

    private void AskAbout(RoleAttr hero) =>
        UIMainBuyRole.Show(hero, UIMainBuyRole.PriceText(hero), isWanted =>
        {
            if (isWanted)
            {
                GameHelper.dealPay(hero, DealReason.Unlock, static _ => UIMainBuyRole.Hide());
            }
            else
            {
                UIMainBuyRole.Hide();
                Show(HeroSale.IsAlone ? null : Hero);
            }
        }, runOn: () =>
        {
            UIMainBuyRole.Hide();
            m_callback?.Invoke();
        });

    private static bool IsOnOffer(RoleAttr role) =>
        !role.isGet() && EarnedHero.Of(role) is null && role.showIndex <= HeroCarousel.Count && IsWithinReach(role);

    private static bool IsWithinReach(IPayData data) =>
        PayConfigManager.getPayConfig(NextDeal(data).PriceId) is { Currency: var (currency, amount) } && Purse.Held(currency) >= amount;

    private static void Announce(IPayData data)
    {
        switch (data)
        {
            case RoleAttr role:
                MusicManager.instance?.PlayerRoleSound(role.itemID - RoleManager.FirstRoleId);
                break;
            case WingConfig wings:
                ModelFamily.PlaySelected(wings.Iitem, 0);
                break;
            case PetAttribute { Skill: { } skill }:
                PlaySkill(skill.Iitem);
                break;
            case EquipmentConfig thrower:
                PlaySkill(SkillConfigManager.getSkill(thrower.isGet() ? thrower.skillIDEvolution : thrower.skillID)!.Iitem);
                break;
        }

        static void PlaySkill(Item skill) => MusicManager.instance?.PlaySkillSound(skill.itemId - (int)ItemIDCustom.Skill);
    }

    /// <summary>
    /// What the player could have now, or else could let grow. Nothing comes before the player has found its screen, or what it is for.
    /// </summary>
    private List<IPayData> Candidates()
    {
        if (m_isRole && RoleManager.instance.Roles.Where(IsOnOffer).ToList<IPayData>() is [_, ..] found)
        {
            return found;
        }

        var pets = Unfolding.Has("Pets") ? PetManager.instance : null;
        var thrower = EquipmentManage.AreOfUse && Hero?.equipmentConfig is { } own && !GameHelper.isMaxLevel(own) ? own : null;
        List<IPayData> missing = pets is null ? [] : GameHelper.getListAvailableUnlock(pets);
        if (m_isPushCurrentEquipment && thrower is not null)
        {
            missing.Add(thrower);
        }
        if (Unfolding.Has("Wings") && Hero?.wingConfig is { } wings && !wings.isGet())
        {
            missing.Add(wings);
        }
        if (missing.FindAll(IsWithinReach) is [_, ..] open)
        {
            return open;
        }

        var growing = pets is null ? [] : GameHelper.getListAvailableUpgrade(pets);
        if (thrower?.isGet() == true)
        {
            growing.Add(thrower);
        }
        return growing.FindAll(IsWithinReach);
    }

    private void Show(IPayData? offer)
    {
        m_payData = offer;
        Offer.Active = offer is not null;
        var isOwnHero = offer is RoleAttr && Stranger is null;
        m_listObjectRole.ForEach(part => part.Active = isOwnHero);
        m_listObjectRoleNot.ForEach(part => part.Active = !isOwnHero);
        DressStart();
        if (offer is not { } data)
        {
            return;
        }

        // A thing that grows is shown in its next form.
        var stage = data.isGet()
            ? Math.Min(GameHelper.getRebornCount(data) + 1, data.getRebornMaxCount())
            : GameHelper.getRebornCount(data);
        m_model.init(data.Iitem, rebornCount: stage);
        m_model.RefreshNow();
        m_model.Owner.Require<ModelView>().Frame();
        m_textItemName.Text = data.Iitem.NameIn(stage);
        m_imageItemGrade.Show(data, stage);
        if (!isOwnHero)
        {
            m_buttonUnlockQuickUpgrade.Offer(NextDeal(data), data);
        }
        Announce(data);
    }

    /// <summary>It is pale while the stamina is missing that it takes. That of a closed level takes nothing, and tells what opens it.</summary>
    private void DressStart()
    {
        var levels = ModelLevelManager.instance;
        var isOpen = levels.CurLevelID <= ModelLevelCompleteManager.LevelsPassed + 1 || !levels.IsNormalLevel;
        var isTired = Cost.Active && !PhysicalSystem.instance.Has(levels.getModelLevelMessage(levels.CurLevelID)?.physicalConsumption ?? 0);
        m_buttonStart.Dress(!isOpen ? Toll.Free : isTired ? Toll.TooMuch : Toll.Run, m_stringStart, isOpen ? "play" : "lock", isOpen ? null : "grey");
    }

    /// <summary>Leafs through the player's heroes.</summary>
    private void TurnTo(bool isNext)
    {
        var place = ((RoleAttr)m_payData!).showIndex;
        RoleAttr next;
        do
        {
            place = HeroCarousel.Neighbour(place, isNext);
            next = RoleManager.instance.getRoleAttrsByIndex(place)!;
        }
        while (!next.isGet());
        Show(next);
    }

    /// <summary>Who was too tired may have rested. What the start itself takes must not make it pale as it goes.</summary>
    private void OnItemCount(int itemId)
    {
        if (itemId == (int)ItemID.Physical && m_buttonStart.Toll == Toll.TooMuch)
        {
            DressStart();
        }
    }

    private void OnLevel(int itemId)
    {
        if (itemId == m_payData?.Iitem.itemId)
        {
            // Another offer in its place could be bought by a second press that was meant for this one. A new hero stays, and runs.
            Show(m_payData as RoleAttr);
        }
    }
}
