namespace Tumbleway.Game;

/// <summary>Fills the seats from a sheet of cards: first a seat is pressed, then who shall sit there. Nothing opens it.</summary>
public sealed class UICompanion : Panel<UICompanion>, IPreviewed
{
    public const string c_name = "UICompanion";

    /// <summary>One page of them.</summary>
    public List<UICompanionCard> m_listCompanionCard = [];
    public List<UICompanionBottomButton> m_listCompanionButton = [];
    public UIPositionPoint m_positonPoint = null!;
    public List<SceneObject> m_listLeftRightButton = [];
    public Label m_numberFighting = null!;

    /// <summary>Shown while a companion is being chosen.</summary>
    public SceneObject m_objectChoosing = null!;

    private CallBack_Void? m_callback;
    private int m_index;

    private static CompanionManager Companions => CompanionManager.instance;

    private int PageSize => m_listCompanionCard.Count;
    private int PageCount => (Companions.IData.Count + PageSize - 1) / PageSize;

    public static void Show(CallBack_Void? callback) => GameHelper.ShowPanelPoor<UICompanion>(c_name).init(callback);

    public void OnClickPrevious() => Turn(-1);

    public void OnClickNext() => Turn(1);

    public void OnClickCompanion(int seat)
    {
        if (Companions.ICurrentIDs[seat] is >= 0 and var sitting)
        {
            Ask("出战", "该角色已出战，是否让他休息？", sitting, () =>
            {
                Companions.Leave(sitting);
                Refresh();
            });
        }
        else
        {
            m_objectChoosing.Active = true;
            m_listCompanionCard.ForEach(static card => card.RefreshChoose(isChoosing: true));
        }
    }

    public void ChooseCompanion(CompanionConfig companion)
    {
        if (!m_objectChoosing.Active)
        {
            return;
        }
        if (!companion.isGet())
        {
            Invite(companion, () => ChooseCompanion(companion));
        }
        else if (Companions.setCurrentItemID(companion.itemID))
        {
            m_objectChoosing.Active = false;
            Refresh();
        }
    }

    /// <summary>Ends the choosing first, if any.</summary>
    public void OnClose()
    {
        if (m_objectChoosing.Active)
        {
            m_objectChoosing.Active = false;
            Refresh();
        }
        else
        {
            GameHelper.HidePanelPoor(c_name);
        }
    }

    public void OnClickStartGame()
    {
        m_objectChoosing.Active = false;
        OnClose();
        m_callback?.Invoke();
    }

    void IPreviewed.Preview() => init(null);

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, OnClickPrevious, OnClickNext);
    }

    /// <summary>Sells a companion where no price is to be seen.</summary>
    public static void Invite(CompanionConfig companion, Action joined)
    {
        if (PayConfigManager.getPayConfig(companion.getPayConfigIDUnlock()) is { Currency: { } price })
        {
            PriceQuestion.AskIn("该角色尚未购买，是否购买？", companion.Iitem.LocalName(), companion.Iitem.spriteName, price, isWanted =>
            {
                if (isWanted)
                {
                    GameHelper.dealPay(companion, DealReason.Unlock, paid =>
                    {
                        if (paid)
                        {
                            joined();
                        }
                    });
                }
            });
        }
    }

    private static void Ask(
        [Names<LangVersionItem>] string title, [Names<LangVersionItem>] string question, int itemID, Action answeredYes) =>
        UIUniversalView.Ask(title, question, ItemManager.instance.GetItem(itemID).spriteName, "是", "否", isWanted =>
        {
            GameHelper.HidePanelPoor(UIUniversalView.c_name);
            if (isWanted)
            {
                answeredYes();
            }
        });

    private void init(CallBack_Void? callback)
    {
        (m_callback, m_index) = (callback, 0);
        m_objectChoosing.Active = false;
        m_listLeftRightButton.ForEach(arrow => arrow.Active = PageCount > 1);
        Refresh();
    }

    private void Turn(int step)
    {
        m_index = (m_index + step + PageCount) % PageCount;
        Refresh();
    }

    private void Refresh()
    {
        m_positonPoint.init(m_index, PageCount);
        for (var i = 0; i < PageSize; i++)
        {
            m_listCompanionCard[i].init(Companions.IData.ElementAtOrDefault(m_index * PageSize + i) as CompanionConfig);
        }
        var seats = Companions.ICurrentIDs;
        for (var seat = 0; seat < m_listCompanionButton.Count; seat++)
        {
            m_listCompanionButton[seat].init(seats[seat], chosenID: null);
        }
        m_numberFighting.SetNumber(Companions.getCurrentFighting());
    }
}
