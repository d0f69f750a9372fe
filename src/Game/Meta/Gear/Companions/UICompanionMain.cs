namespace Tumbleway.Game;

/// <summary>The screen on which companions are won over, taught and given one of three seats.</summary>
public sealed class UICompanionMain : CollectionScreen
{
    public const string c_name = "UICompanionMain";

    public List<UICompanionBottomButton> m_listCompanionButton = [];
    public Button m_buttonCarry = null!;
    public CompanionUpDown m_up = null!;
    public CompanionUpDown m_down = null!;

    /// <summary>Who was shown before lies aside, and a press leads back to them.</summary>
    public UICompanionCard m_cardPrevious = null!;

    /// <summary>Tells of who has been won over, too, what they are good for.</summary>
    public SceneObject AtHome = null!;

    private int m_IlastFighting;

    private static CompanionManager Companions => CompanionManager.instance;

    protected override IReadOnlyList<IPayData> Pages => Companions.IData;

    protected override string Showcase => ModelFamily.Companion;

    private int ShownID => Shown.Iitem.itemId;

    /// <summary>Opens on somebody who is still to be won over, or else on the first.</summary>
    public static void Show(CallBack_Void? callback)
    {
        UIModelShow.ShowBackground(ModelFamily.Companion, null);
        var screen = GameHelper.ShowPanelPoor<UICompanionMain>(c_name);
        screen.m_IlastFighting = Companions.getCurrentFighting();
        screen.Open(DayDraw.Pick(GameHelper.getListAvailableUnlock(Companions)), callback);
        screen.m_cardPrevious.init(null);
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
            UICompanion.Invite((CompanionConfig)Shown, () =>
            {
                Board.Celebration.Play();
                Redraw();
            });
        }
    }

    public void OnClickCardPrevious() => TurnTo(m_cardPrevious.m_companionConfig);

    protected override void TurnTo(IPayData? data)
    {
        var before = Shown as CompanionConfig;
        base.TurnTo(data);
        m_cardPrevious.init(before == Shown ? null : before);
        Board.Owner.Child("Card")?.Get<RiseIn>()?.Play();
    }

    protected override void Redraw()
    {
        base.Redraw();
        var (isOwned, seats) = (Shown.isGet(), Companions.ICurrentIDs);
        for (var seat = 0; seat < m_listCompanionButton.Count; seat++)
        {
            m_listCompanionButton[seat].init(seats[seat], ShownID);
        }
        CallFromAnEmptySeat(seats);

        if (!isOwned)
        {
            // Nobody shall save up for somebody to run with.
            Board.About.Text = $"{GameHelper.GetStrByKey(Shown.Iitem.AboutIn(0))}\n{GameHelper.GetStrByKey("CompanionAtHome")}";
        }
        AtHome.Active = m_buttonCarry.Owner.Active = isOwned;
        if (seats.Contains(ShownID))
        {
            m_buttonCarry.Dress(Toll.Wish, "CompanionRest");
        }
        else
        {
            m_buttonCarry.Dress(Toll.Free, "CompanionJoin");
        }

        var fighting = Companions.getCurrentFighting();
        Board.Strength.Owner.Parent!.Active = true;
        Board.Strength.init(fighting, startNumber: m_IlastFighting);
        showUpDownAnimator(fighting);
    }

    protected override IEnumerable<Benefit> FactsAt(int level)
    {
        yield return new("medal", "CompanionStrength", $"+{CollectionBoard.StrengthOf(Shown, level)}");
        if (SkillConfigManager.getSkill(((CompanionConfig)Shown).skillID) is { Iitem: var skill })
        {
            yield return new(skill.spriteName, "CompanionTalent", skill.LocalName());
        }
    }

    /// <summary>Of who has a seat, the team's change tells it.</summary>
    protected override void ShowStrengthGained(int before)
    {
        if (!Companions.isCurrentItemID(ShownID))
        {
            base.ShowStrengthGained(before);
        }
    }

    /// <summary>One at a time, another at each look.</summary>
    private void CallFromAnEmptySeat(IReadOnlyList<int> seats)
    {
        var empty = m_listCompanionButton.Where((_, seat) => seats[seat] < 0).ToList();
        var calling = empty.Count > 0 ? Chance.Pick(empty) : null;
        m_listCompanionButton.ForEach(seat => seat.AskFor(seat == calling && !seats.Contains(ShownID) ? Shown.Iitem : null));
    }

    private void showUpDownAnimator(int fighting)
    {
        var change = fighting - m_IlastFighting;
        if (change != 0)
        {
            m_up.Owner.Active = m_down.Owner.Active = false;
            (change > 0 ? m_up : m_down).init(m_IlastFighting, Math.Abs(change));
        }
        m_IlastFighting = fighting;
    }
}
