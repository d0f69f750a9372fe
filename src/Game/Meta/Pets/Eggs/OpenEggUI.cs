namespace Tumbleway.Game;

/// <summary>Sells eggs, one or ten at a time. Every so many hours one is free.</summary>
public sealed class OpenEggUI : Panel<OpenEggUI>, IPreviewed
{
    public const string c_name = "OpenEggPanel";

    private const string c_keyTime = "open_egg_ui_time_free";
    private const int DepthAboveTop = 1000;
    private const float ScaleAlone = 1.5f;
    private static readonly Vector2 DownToTheThumb = new(0, -130);

    public ButtonPayConfig m_buttonOne = null!;
    public ButtonPayConfig m_buttonTen = null!;
    public Label m_labelTime = null!;

    /// <summary>The fragments on the way to what they make.</summary>
    public Slider Fragments = null!;
    public Label FragmentsText = null!;
    public SceneObject Goal = null!;

    /// <summary>What can be in an egg.</summary>
    public ChestPromiseRow Inside = null!;

    /// <summary>The egg. It takes the goal's room when there is none.</summary>
    public SceneObject Nest = null!;

    /// <summary>Calls what they make, in the bar's place. Only ten eggs do that by themselves.</summary>
    public SceneObject Come = null!;

    /// <summary>Carries all but the way out.</summary>
    public LayoutRect Sheet = null!;

    public SceneObject Leave = null!;

    /// <summary>Hours between two free eggs.</summary>
    public float m_hours = 20;

    private OpenEggParam m_eggParam;

    /// <summary>A clock that was set back makes no wait longer than it is.</summary>
    public static DateTime FreeFrom(float hours)
    {
        var saved = GameHelper.getTimeByKey(c_keyTime, Clock.Now - TimeSpan.FromHours(hours));
        var longest = Clock.Now + TimeSpan.FromHours(hours);
        return saved < longest ? saved : longest;
    }

    private OpenEggInfo Info => PetRewardManager.instance.InfoOf(m_eggParam.from);

    private DateTime m_timeFree => FreeFrom(m_hours);

    /// <param name="depth">Negative for above all others.</param>
    public static void Show(OpenEggParam param, int depth) => GameHelper
        .ShowPanelPoor<OpenEggUI>(c_name, depth < 0 ? UIManager.instance.GetTopPanelZ() + DepthAboveTop : depth).init(param);

    public void init(OpenEggParam param)
    {
        m_eggParam = param;
        Refresh();
    }

    public bool isNormalFree() => Clock.Now > m_timeFree;

    public void Refresh()
    {
        OfferOne(m_buttonOne);

        // Of two green buttons nobody knows which one to press. A free egg is the only one, and stands where a way on is looked for.
        Leave.Active = !isNormalFree();
        Sheet.At = Leave.Active ? Vector2.Zero : DownToTheThumb;
        m_buttonTen.init(Info.configSuperId, static () => true, "EggTen");
        var isMissing = m_eggParam.Required.Count == 0;
        Goal.Active = isMissing;
        Inside.Show(PetRewardManager.instance.PromisesOf(m_eggParam));
        Nest.LocalScale = new(isMissing ? 1 : ScaleAlone);
        (Fragments.Max, Fragments.Value) = (m_eggParam.fragmentCout, m_eggParam.Fragment.Count);
        FragmentsText.Text = GameHelper.Reached(m_eggParam.Fragment.Count, m_eggParam.fragmentCout);
        Come.Active = m_eggParam.Fragment.Count >= m_eggParam.fragmentCout;
        Fragments.Owner.Parent!.Active = !Come.Active;
    }

    /// <summary>Dresses a button that opens one egg, for its price or free.</summary>
    public void OfferOne(ButtonPayConfig button)
    {
        button.init(Info.configNormalId, () => !isNormalFree(), "EggOne", "EggFree");
        if (isNormalFree())
        {
            button.Owner.Get<Button>()?.ShowToll(Toll.Gift);
        }
    }

    public void OnClickLotteryOne()
    {
        if (isNormalFree() && PetRewardManager.instance.CanDraw(m_eggParam, EggType.Normal))
        {
            using (Settings.Together())
            {
                GameHelper.setTimeByKey(c_keyTime, Clock.Now + TimeSpan.FromHours(m_hours));
                openEgg(EggType.Normal, isBought: false);
            }
            Refresh();
        }
        else
        {
            Pay(EggType.Normal, Info.configNormalId);
        }
    }

    public void OnClickCome()
    {
        if (PetRewardManager.instance.MakeWhole(m_eggParam))
        {
            m_eggParam.Welcome();
            Refresh();
        }
    }

    public void OnClickLotteryTen() => PriceQuestion.AskAbout("EggTen", "Pets/HeroEgg", PayConfigManager.getPayConfig(Info.configSuperId)?.Currency, isWanted =>
    {
        if (isWanted)
        {
            Pay(EggType.Advanced, Info.configSuperId);
        }
    });

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => init(OpenEggParam.Luma);

    protected override void Activated() => this.RestartRoutine(UpdateTime());

    private void openEgg(EggType type, bool isBought = true) =>
        EggRewardUI.Show(PetRewardManager.instance.Draw(m_eggParam, type), Refresh, offersMore: isBought);

    private void Pay(EggType type, int priceId)
    {
        if (!PetRewardManager.instance.CanDraw(m_eggParam, type))
        {
            return;
        }

        GameHelper.dealPay((int)ItemID.Egg, priceId, PayPosCustom.EggLottery, paid =>
        {
            if (paid)
            {
                openEgg(type);
            }
            else
            {
                ShortfallDialog.Show(ItemID.Diamond, PayConfigManager.getPayConfig(priceId)?.priceInDiamond ?? 0);
            }
        }, (int)type, m_eggParam.requireItemId);
        Refresh();
    }

    private IEnumerator<Wait> UpdateTime()
    {
        var wasFree = isNormalFree();
        while (true)
        {
            if (isNormalFree() != wasFree)
            {
                wasFree = !wasFree;
                Refresh();
            }
            m_labelTime.Text = wasFree
                ? ""
                : GameHelper.Format("EggNextFree", UITimer.Format(m_timeFree - Clock.Now, TypeTimer.Hours_Minuts_Seconds));
            yield return Wait.Seconds(1);
        }
    }
}
