namespace Tumbleway.Game;

/// <summary>Offers the next step of one collectable, over a look at it.</summary>
public class UIStrenthen : SkillPanel
{
    public const string c_name = "UIStrenthen";

    /// <summary>What a layout may show beside the offer, if the caller asks for it.</summary>
    public SceneObject? m_objectOther;

    /// <summary>Hangs on what the player doesn't have yet.</summary>
    public SceneObject? m_objectGet;

    /// <summary>Over the offer of a pair of wings, and over any other.</summary>
    [Names<LangVersionItem>] public string m_stringWing = "StrengthenWings";

    [Names<LangVersionItem>] public string m_stringPet = "StrengthenOther";
    [Names<LangVersionItem>] public string m_stringUnlockWing = "StrengthenPutOn";

    private IPayData m_data = null!;
    private CallBack_Void_B? m_callback;
    private PayPosCustom m_payPos;
    private int shownForm;

    public static UIStrenthen? instance { get; private set; }

    public override IPayData Offered => m_data;

    /// <param name="data">Null for the pet of the day.</param>
    /// <param name="callback">Hears true after an unlock, and false whenever the panel closes.</param>
    public static void Show(IPayData? data, PayPosCustom payPos, CallBack_Void_B? callback, bool other = false) =>
        GameHelper.ShowPanelPoor<UIStrenthen>(c_name).init(data, callback, other, payPos);

    public static void Hide() => instance.OrNull()?.OnClose();

    public void init(IPayData? data, CallBack_Void_B? callback, bool other, PayPosCustom payPos)
    {
        (m_data, m_callback, m_payPos) = (data ?? getData(), callback, payPos);
        m_objectOther?.Active = other;
        shownForm = GameHelper.getRebornCount(m_data);
        RefreshModel();
        Open(() => m_callback?.Invoke(false));
    }

    public PayPosCustom getPayPosCustom() => m_payPos;

    public override void Refresh()
    {
        base.Refresh();
        var (stage, level, state) = (GameHelper.getRebornCount(m_data), GameHelper.getLevel(m_data), Growth.Of(m_data).State);
        if (stage != shownForm)
        {
            shownForm = stage;
            RefreshModel();
        }
        Board.Describe(m_data.Iitem, stage);
        var isWing = m_data.Iitem.tag == ModelFamily.Wing;
        Board.Bearer.Owner.Parent!.Active = true;
        Board.Bearer.Text = isWing ? m_stringWing : m_stringPet;
        if (PushManager.getPushNotice(PushTypes.Random, m_data.Iitem.itemId, m_data.isGet() ? level : 0).message is { Length: > 0 } notice)
        {
            Board.About.Text = notice;
        }
        m_objectGet?.Active = !m_data.isGet();
        if (isWing && !m_data.isGet())
        {
            Board.Buy.init(m_data.getPayConfigIDUnlock(), static () => true, m_stringUnlockWing);
        }
        Board.Benefits.More = MechFacts.Of(m_data);
        Board.Benefits.init(
            m_data as IItemData, level,
            state is GrowthState.Growing or GrowthState.StageEnd ? Deals.Main!.Value.ReachedLevel : UIProperty.NoComparison);
    }

    /// <summary>A pet that the player lacks, else one that can grow, else the one that runs along.</summary>
    protected static IPayData getData()
    {
        var pets = PetManager.instance;
        return DayDraw.Pick(GameHelper.getListAvailableUnlock(pets)) ?? DayDraw.Pick(GameHelper.getListAvailableUpgrade(pets))
            ?? GameHelper.getDataCurrent(pets) ?? pets.IData[0];
    }

    protected virtual void RefreshModel()
    {
        if (m_data is WingConfig { roleAttr: { } wearer } wings)
        {
            MusicManager.PlayOneShotUI("wingSelect", wings.itemID - (int)ItemIDCustom.Wing);
            Board.OpenStage().init(wearer.itemID, ThrowerForm(wearer), PreviewHelper.None, 0, PreviewHelper.None, isWing: true);
        }
        else if (m_data is PetAttribute pet)
        {
            MusicManager.instance?.PlaySkillSound(pet.Skill!.Iitem.itemId - (int)ItemIDCustom.Skill);
            Board.OpenStage().ShowPet(pet);
        }
        else if (m_data is MechConfig mech)
        {
            Board.OpenStage().initMech(mech.itemID);
        }
        else
        {
            Board.ShowModel(m_data.Iitem, GameHelper.getRebornCount(m_data));
        }
    }

    /// <summary>The hero brings the thrower's next form along, as soon as there is a thrower.</summary>
    private static int ThrowerForm(RoleAttr wearer) => wearer.equipmentConfig is not { } thrower ? 0
        : thrower.isGet() ? Math.Min(thrower.getRebornMaxCount(), GameHelper.getRebornCount(thrower) + 1)
        : GameHelper.getRebornCount(thrower);

    protected override void ShowExample()
    {
        if (WingManager.instance.IData is [var wings, ..])
        {
            init(wings, null, false, PayPosCustom.AUTO);
        }
    }

    protected override void OnPaid(Deal deal)
    {
        base.OnPaid(deal);
        if (deal.Reason == DealReason.Unlock)
        {
            m_callback?.Invoke(true);
        }
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }
}
