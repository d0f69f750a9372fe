namespace Tumbleway.Game;

/// <summary>Sells a pack: what is in it, alive where it can be, what of that the player has already, and the price of it all.</summary>
public sealed class UIPackageBasic : Panel<UIPackageBasic>, IPreviewed
{
    public const string c_name = "UIPackage";

    private const int DepthAboveTop = 500;
    private const int FirstPack = 120;
    private const float ArrivalSeconds = 0.5f;

    /// <summary>The shares of their places that models fill. Pets hop higher than they are.</summary>
    private const float FillOfPets = 0.66f;

    private const float FillOfOthers = 0.9f;

    /// <summary>For one, two and three models.</summary>
    private static readonly float[] SlotWidths = [560, 350, 262];

    public Image Frame = null!;
    public Label Title = null!;

    /// <summary>What the contents act out.</summary>
    public PackShow Acts = null!;

    /// <summary>Places for what has a model.</summary>
    public List<UIModelHelper> Models = [];

    /// <summary>Carries the things of a pack in which nothing lives.</summary>
    public HeroPortrait Hero = null!;

    /// <summary>Says of friends that they don't run along.</summary>
    public SceneObject Town = null!;

    public List<PackPart> Contents = [];
    public ButtonPayConfig m_textButton = null!;
    public SceneObject Bought = null!;

    // What the companions' pack can bring along: a gift that comes by the clock, and one of the journey.
    public RewardTimeItemButton m_obejctRewardItem = null!;
    public ModelLevelRewardButton m_objectRewardLevel = null!;

    private PackageConfigUI m_config = null!;
    private bool m_isBuy;
    private CallBack_Void_B? m_callback;

    /// <summary>Opens nothing for a pack that isn't in the table.</summary>
    /// <param name="callback">Called once, when the panel closes, with whether the pack was bought.</param>
    public static void Show(OfferPanel panel, CallBack_Void_B? callback = null)
    {
        if (PackageManager.instance.getPackConfigByItemID((int)panel) is not { } pack)
        {
            callback?.Invoke(false);
            return;
        }
        GameHelper.ShowPanelPoor<UIPackageBasic>(c_name, DepthOf(panel, UIManager.instance.GetTopPanelZ())).init(pack, callback);
        if (panel == OfferPanel.UIPackagePet)
        {
            MusicManager.PlayOneShotUI("packagePet");
        }
        else if (panel != OfferPanel.UIPackagePrivilege)
        {
            MusicManager.instance.PlayPackageOpen((int)panel - FirstPack);
        }
    }

    /// <summary>Opens the companions' pack, with gifts beside it.</summary>
    /// <param name="level">The level for which the player stands at <paramref name="reward"/>.</param>
    public static void ShowCompanions(RewardTimeItem? timedGift, ModelLevelReward? reward, int level)
    {
        Show(OfferPanel.UIPackageCompanion);
        if (instance is { IsLive: true } panel)
        {
            panel.m_obejctRewardItem.Owner.Active = timedGift is not null;
            panel.m_obejctRewardItem.init(timedGift);
            panel.m_objectRewardLevel.init(reward, level);
        }
    }

    public void init(PackageConfigUI pack, CallBack_Void_B? callback)
    {
        (m_config, m_callback, m_isBuy) = (pack, callback, false);
        m_obejctRewardItem.Owner.Active = m_objectRewardLevel.Owner.Active = false;
        Title.Text = pack.Iitem.name;
        Frame.Ramp = pack.ramp;
        Town.Active = pack.listItemReward.Exists(static part => part.tag == ModelFamily.Companion);
        ShowModels();
        Refresh();
        Acts.Play(pack, [.. Models.Where(static slot => slot.Owner.Active)]);
    }

    public void OnClickBuy()
    {
        if (m_config.isGet())
        {
            GameHelper.ShowRefusal("已购买");
            return;
        }

        GameHelper.dealPay(m_config, DealReason.Unlock, paid =>
        {
            if (paid)
            {
                m_isBuy = true;
                OnClose();
            }
        });
    }

    /// <summary>What has left a stage elsewhere arrives in the pack, and unfolds there.</summary>
    public void MoveModel(int packID)
    {
        if (IsLive && m_config.itemID == packID)
        {
            Models[0].Owner.Get<PopIn>()?.Play();
            this.CallAfter(ArrivalSeconds, () => Models[0].SendMessageByModel("PlayOut"));
        }
    }

    public void OnClose()
    {
        PackagePushManage.resetPayPos();
        GameHelper.HidePanelPoor(c_name);
        if (!m_isBuy && !m_config.isGet())
        {
            UnaskedOffers.NoteNo(c_name);
        }
        if (m_config.itemID == (int)OfferPanel.UIPackageMech)
        {
            MusicManager.StopUI();
        }
        (var callback, m_callback) = (m_callback, null);
        callback?.Invoke(m_isBuy);
        if (UIReady.instance.OrNull() is { IsLive: true } ready)
        {
            ready.Refresh();
        }
    }

    void IPreviewed.Preview()
    {
        if (PackageManager.instance.getPackConfigByItemID((int)OfferPanel.UIPackageBastiron) is { } pack)
        {
            init(pack, null);
        }
    }

    private static int DepthOf(OfferPanel panel, int top) => panel switch
    {
        OfferPanel.UIPackageRole or OfferPanel.UIPackageMech => top + 100,
        OfferPanel.UIPackageBastiron => Math.Min(top + DepthAboveTop, 10_500),
        OfferPanel.UIPackagePirelle => Math.Min(top, 10_000),
        _ => top + DepthAboveTop,
    };

    private void ShowModels()
    {
        var parts = m_config.listItemReward.Where(PackPart.HasModel).Take(Models.Count).ToList();
        Hero.Owner.Active = parts.Count == 0;
        if (parts.Count == 0)
        {
            Hero.Show(RoleManager.instance.ICurrentID);
        }
        for (var i = 0; i < Models.Count; i++)
        {
            Models[i].Owner.Active = i < parts.Count;
            if (i < parts.Count)
            {
                Models[i].Owner.Layout().Width = SlotWidths[parts.Count - 1];
                var item = ItemManager.instance.GetItem(parts[i].itemId);
                Models[i].init(item, rebornCount: ModelFamily.StageOf(parts[i]));
                Models[i].RefreshNow();
                var view = Models[i].Owner.Require<ModelView>();
                view.Fills = item.tag == ModelFamily.Pet ? FillOfPets : FillOfOthers;
                view.Frame();
            }
        }
    }

    private void Refresh()
    {
        for (var i = 0; i < Contents.Count; i++)
        {
            Contents[i].Show(m_config.listItemReward.ElementAtOrDefault(i));
        }
        m_textButton.init(m_config.unlockPayID, static () => true, "KEYbuy", type: TypeButtonPay.Unlock);
        m_textButton.Owner.Parent!.Active = !m_config.isGet();
        Bought.Active = m_config.isGet();
    }
}
