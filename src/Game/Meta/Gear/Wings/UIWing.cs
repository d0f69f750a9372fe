namespace Tumbleway.Game;

/// <summary>
/// The screen on which wings are bought and given stars. The stars slide by, so that the present one and the next always stand in the
/// middle. A hero's wings wait until the hero has joined.
/// </summary>
public sealed class UIWing : CollectionScreen
{
    public const string c_name = "UIWing";

    private const int OfferDepth = 100;

    /// <summary>Stands in where somebody asks for wings that don't exist.</summary>
    private const int Pack = (int)OfferPanel.UIPackageWing;

    public List<UIWingStar> m_listWingStar = [];

    /// <summary>Carries the stars.</summary>
    public SceneObject StarWay = null!;

    /// <summary>From one star to the next.</summary>
    public float StarInterval = 180;

    /// <summary>Seconds in which the stars slide on by one.</summary>
    public float m_FPropertyDela = 0.35f;

    /// <summary>Seconds between the sparks of a new star; there is one for each star that the wings have then.</summary>
    public float m_dela = 0.12f;

    /// <summary>Seconds for which the card shakes as they arrive, and how far.</summary>
    public float m_duration = 0.3f;

    public Vector3 m_strength = new(9, 9, 0);

    private IPayData? slidFor;

    public static UIWing? instance { get; private set; }

    /// <summary>Null on the pack's page.</summary>
    public WingConfig? wingConfig => Shown as WingConfig;

    protected override IReadOnlyList<IPayData> Pages => WingManager.instance.IData;

    protected override string Showcase => ModelFamily.Wing;

    protected override SceneObject Goal => m_listWingStar[Math.Min(GameHelper.getLevel(Shown), m_listWingStar.Count - 1)].Star.Owner;

    /// <summary>The place on the carousel of whom the player went to see, whose wings have to wait for them.</summary>
    public static int? HeroToSee { get; private set; }

    private RoleAttr Wearer => wingConfig!.roleAttr!;

    /// <param name="itemID">Anything but a pair of wings shows the pack with wings in it.</param>
    /// <param name="callback">Called once, when the screen closes.</param>
    public static void Show(int itemID, CallBack_Void? callback)
    {
        UIModelShow.ShowBackground(ModelFamily.Wing, null);
        GameHelper.ShowPanelPoor<UIWing>(c_name).Open(
            GameHelper.getDataByItemID(WingManager.instance, itemID) ?? PackageManager.instance.getPackConfigByItemID(Pack), callback);
    }

    public override void OnClickBuy()
    {
        if (wingConfig is null || Wearer.isGet())
        {
            base.OnClickBuy();
        }
        else if (EarnedHero.Of(Wearer) is not null)
        {
            HeroSale.Unlock(Wearer, Redraw);
        }
        else if (!Shown.isGet())
        {
            UIUniversalViewWing.Show(Wearer, OnHeroOffered, OfferDepth);
        }
        else
        {
            UIUniversalView.Ask(
                GameHelper.GetStrByKey("KeyTips"), "该翅膀专属角色尚未购买是否前往购买？", Wearer.Iitem.spriteName,
                "确定", "取消", OnWayToHeroOffered);
        }
    }

    protected override void TurnTo(IPayData? data)
    {
        HeroToSee = null;
        base.TurnTo(data);
    }

    /// <summary>From the pack only the way back leads on.</summary>
    protected override IPayData Neighbour(int step) => wingConfig is null && step > 0 ? Shown : base.Neighbour(step);

    /// <summary>Whose wings they are.</summary>
    protected override IEnumerable<Benefit> FactsAt(int level) =>
        wingConfig is null || Shown.isGet() ? [] : [new(Wearer.Iitem.spriteName, "WingsWearer", Wearer.Iitem.LocalName())];

    /// <summary>One spark after the other, and the card shakes under them.</summary>
    protected override float SendSparks(ButtonPayConfig button, SceneObject goal)
    {
        var arrival = Board.SendSparks(button, goal, GameHelper.getLevel(Shown), m_dela);
        this.CallAfter(arrival, ShakeCard);
        return arrival + m_duration;
    }

    protected override void Redraw()
    {
        base.Redraw();
        if (wingConfig is null)
        {
            StarWay.Parent!.Active = false;
            Board.Benefits.Owner.Active = true;
            return;
        }
        SlideStars();
        if (!Wearer.isGet())
        {
            var hero = Wearer.Iitem.LocalName();
            Board.About.Text = GameHelper.Format("WingsNeedHero", hero);
            Board.Buy.init(null, static () => true, hero);
            Board.Buy.Owner.Get<Button>()?.ShowToll(Toll.On);
            Board.Quick.Withdraw();
        }
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    private void SlideStars()
    {
        // At the top the stars stand in one row, over all that they give.
        var (level, isGrowing) = (GameHelper.getLevel(Shown), Shown.isGet() && !GameHelper.isMaxLevel(Shown));
        StarWay.Parent!.Active = isGrowing;
        Board.Stars.Owner.Active &= !isGrowing;
        Board.Benefits.Owner.Active = !isGrowing;
        for (var i = 0; i < m_listWingStar.Count; i++)
        {
            m_listWingStar[i].init(
                Benefit.At(Shown, i + 1).FirstOrDefault().Amount ?? "", ahead: i + 1 - level, isLast: i + 1 == Shown.getMaxLevel());
        }

        // The present one and the next share the middle.
        var place = new Vector3((0.5f - level) * StarInterval, 0, 0);
        Tweens.Kill(StarWay);
        if (slidFor == Shown)
        {
            Tweens.MoveLocal(StarWay, place, m_FPropertyDela);
        }
        else
        {
            (slidFor, StarWay.LocalPosition) = (Shown, place);
        }
    }

    private void ShakeCard() => Tweens.ShakePosition(StarWay.Parent!.Parent!, m_duration, m_strength, vibrato: 14, randomness: 90);

    private void OnHeroOffered(bool isWanted)
    {
        if (isWanted)
        {
            GameHelper.dealPay(Wearer, DealReason.Unlock, paid =>
            {
                if (paid)
                {
                    UIUniversalViewWing.Hide();
                    Redraw();
                }
            });
        }
        else
        {
            UIUniversalViewWing.Hide();
        }
    }

    /// <summary>In the hub nothing stands before them.</summary>
    private void OnWayToHeroOffered(bool isWanted)
    {
        GameHelper.HidePanelPoor(UIUniversalView.c_name);
        if (isWanted)
        {
            HeroToSee = Wearer.showIndex;
            OnClose();
            UIMain.instance.OrNull()?.Buttons.CloseSheets();
        }
    }
}
