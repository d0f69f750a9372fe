namespace Tumbleway.Game;

/// <summary>
/// The screen on which wings are bought and given stars. The stars slide by, so that the present one and the next always stand in the
/// middle. A hero's wings wait until the hero has joined.
/// </summary>
public sealed class UIWing : CollectionScreen
{
    public const string c_name = "UIWing";

    private const int OfferDepth = 100;

    public List<UIWingStar> m_listWingStar = [];

    /// <summary>Carries the stars.</summary>
    public SceneObject StarWay = null!;

    /// <summary>From one star to the next.</summary>
    public float StarInterval = 180;

    /// <summary>Seconds in which the stars slide on by one.</summary>
    public float m_FPropertyDela = 0.35f;

    private IPayData? slidFor;

    public static UIWing? instance { get; private set; }

    public WingConfig wingConfig => (WingConfig)Shown;

    protected override IReadOnlyList<IPayData> Pages => WingManager.instance.IData;

    protected override string Showcase => ModelFamily.Wing;

    protected override SceneObject Goal => m_listWingStar[Math.Min(GameHelper.getLevel(Shown), m_listWingStar.Count - 1)].Star.Owner;

    private RoleAttr Wearer => wingConfig.roleAttr!;

    /// <param name="callback">Called once, when the screen closes.</param>
    public static void Show(int itemID, CallBack_Void? callback)
    {
        UIModelShow.ShowBackground(ModelFamily.Wing, null);
        GameHelper.ShowPanelPoor<UIWing>(c_name).Open(GameHelper.getDataByItemID(WingManager.instance, itemID), callback);
    }

    public override void OnClickBuy()
    {
        if (Wearer.isGet())
        {
            base.OnClickBuy();
        }
        else if (EarnedHero.Of(Wearer) is { } earned)
        {
            earned.Show(Redraw);
        }
        else if (!Shown.isGet())
        {
            UIUniversalViewWing.Show(Wearer, OnHeroOffered, OfferDepth);
        }
        else
        {
            UIUniversalView.Show(
                GameHelper.GetStrByKey("KeyTips"), "该翅膀专属角色尚未购买是否前往购买？", Wearer.Iitem.spriteName, "确定", "取消", OnWayToHeroOffered, depth: OfferDepth);
        }
    }

    protected override void Redraw()
    {
        base.Redraw();
        Board.Stars.Owner.Active = false;
        SlideStars();
        if (!Wearer.isGet())
        {
            var hero = GameHelper.GetStrByCHS(Wearer.Iitem.name);
            Board.About.Text = GameHelper.Format("WingsNeedHero", hero);
            Board.Buy.init(null, static () => true, hero);
            Board.Buy.Owner.Get<Button>()?.SetRamp("green");
            Board.Quick.Owner.Active = false;
        }
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    private void SlideStars()
    {
        var (level, isOwned) = (GameHelper.getLevel(Shown), Shown.isGet());
        StarWay.Parent!.Active = isOwned;
        Board.Benefits.Owner.Active = !isOwned;
        for (var i = 0; i < m_listWingStar.Count; i++)
        {
            m_listWingStar[i].init(Benefit.At(Shown, i + 1).FirstOrDefault().Amount ?? "", ahead: i + 1 - level, isLast: i + 1 == Shown.getMaxLevel());
        }

        // At the top there is no next star, and the last one takes the middle.
        var inMiddle = level - 1 + (level < Shown.getMaxLevel() ? 0.5f : 0);
        var place = new Vector3(-inMiddle * StarInterval, 0, 0);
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

    /// <summary>Closing leads back to where the heroes are.</summary>
    private void OnWayToHeroOffered(bool isWanted)
    {
        GameHelper.HidePanelPoor(UIUniversalView.c_name);
        if (isWanted)
        {
            OnClose();
        }
    }
}
