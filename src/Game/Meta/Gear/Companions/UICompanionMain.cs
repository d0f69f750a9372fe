namespace Tumbleway.Game;

/// <summary>The screen on which companions are won over, taught and given one of three seats.</summary>
public sealed class UICompanionMain : CollectionScreen
{
    public const string c_name = "UICompanionMain";

    private const int OfferDepth = 100;

    public List<UICompanionBottomButton> m_listCompanionButton = [];
    public Button m_buttonCarry = null!;

    /// <summary>What was shown last; null before that.</summary>
    private int? m_IlastFighting;

    private static CompanionManager Companions => CompanionManager.instance;

    protected override IReadOnlyList<IPayData> Pages => Companions.IData;

    protected override string Showcase => ModelFamily.Companion;

    private int ShownID => Shown.Iitem.itemId;

    /// <summary>Opens on somebody who is still to be won over, or else on the first.</summary>
    public static void Show(CallBack_Void? callback)
    {
        var missing = Companions.IData.Where(companion => !companion.isGet()).ToList();
        UIModelShow.ShowBackground(ModelFamily.Companion, null);
        GameHelper.ShowPanelPoor<UICompanionMain>(c_name).Open(missing.Count > 0 ? Chance.Pick(missing) : null, callback);
    }

    /// <summary>Sits down, or gets up.</summary>
    public void OnClickCarry()
    {
        if (!Companions.setCurrentItemID(ShownID))
        {
            Companions.Leave(ShownID);
        }
        Board.HopModel();
        Redraw();
    }

    /// <summary>Turns to who sits there. A free seat is for the companion that is shown, who may have to be won over first.</summary>
    public void OnClickCompanionButton(int seat)
    {
        var sitting = Companions.ICurrentIDs[seat];
        if (sitting >= 0)
        {
            TurnTo(Companions.getCompanionByItemID(sitting));
        }
        else if (Shown.isGet())
        {
            Companions.setCurrentItemID(ShownID);
            Redraw();
        }
        else
        {
            UIUniversalView.Show("解锁伙伴", "是否解锁该伙伴", Shown.Iitem.spriteName, "是", "否", OnOffered, depth: OfferDepth);
        }
    }

    protected override void Redraw()
    {
        base.Redraw();
        var (isOwned, seats) = (Shown.isGet(), Companions.ICurrentIDs);
        for (var seat = 0; seat < m_listCompanionButton.Count; seat++)
        {
            m_listCompanionButton[seat].init(seats[seat], ShownID);
        }

        Board.Benefits.init(Shown, GameHelper.getLevel(Shown), UIProperty.NoComparison);
        m_buttonCarry.Owner.Active = isOwned;
        if (seats.Contains(ShownID))
        {
            m_buttonCarry.Dress("teal", "CompanionRest");
        }
        else
        {
            m_buttonCarry.Dress("blue", "CompanionJoin");
        }

        var fighting = Companions.getCurrentFighting();
        Board.Strength.Owner.Parent!.Active = true;
        Board.Strength.init(fighting, startNumber: m_IlastFighting ?? fighting);
        if (fighting > m_IlastFighting)
        {
            Board.StrengthGained.init(fighting);
        }
        m_IlastFighting = fighting;
    }

    protected override void Created()
    {
        base.Created();
        Board.Benefits.More = _ =>
        [
            new("medal", "CompanionStrength", $"+{AdditionManager.instance.GetAddition(AdditionItem.NotSet)?.fighting}"),
            .. SkillConfigManager.getSkill(((CompanionConfig)Shown).skillID) is { } skill ? [new Benefit(skill.Iitem.spriteName, skill.Iitem.name, "")] : Array.Empty<Benefit>(),
        ];
    }

    private void OnOffered(bool isWanted)
    {
        GameHelper.HidePanelPoor(UIUniversalView.c_name);
        if (isWanted)
        {
            GameHelper.dealPay(Shown, DealReason.Unlock, paid =>
            {
                if (paid)
                {
                    Companions.setCurrentItemID(ShownID);
                    Board.Celebration.Play();
                    Redraw();
                }
            });
        }
    }
}
