namespace Tumbleway.Game;

/// <summary>
/// The egg wobbles, cracks, and deals what was in it. A tap hurries it along. After ten eggs it tells how far the fragments have got.
/// </summary>
public sealed class EggRewardUI : Panel<EggRewardUI>, IPreviewed
{
    public const string c_name = "EggRewardUI";

    private const int DepthAboveTop = 500;
    private const float CrackSeconds = 1.5f;
    private const float HurriedSeconds = 0.08f;
    private const int CardsInRow = 4;

    /// <summary>What came alone is shown this much larger.</summary>
    private const float SingleScale = 2.1f;

    /// <summary>So long one of several is as large, in the middle, before it joins the others.</summary>
    private const float ShareInMiddle = 0.6f;

    public ModelView Egg = null!;
    public SceneObject Shell = null!;

    /// <summary>Holds the cards; the first is the model for the others.</summary>
    public SceneObject Cards = null!;

    /// <summary>The name of a single reward.</summary>
    public Label m_labelOne = null!;

    /// <summary>What it is good for. Of pieces the bar below tells that.</summary>
    public Label About = null!;

    /// <summary>All that comes when the last card is dealt.</summary>
    public SceneObject m_objectFinalShow = null!;

    /// <summary>The fragments, after ten eggs.</summary>
    public SceneObject FragmentState = null!;
    public Slider Fragments = null!;
    public Label m_labelLack = null!;

    public Vector2 CardStep = new(158, 190);
    public float SecondsPerCard = 0.55f;
    public Confetti Burst = null!;

    /// <summary>Fly out of the open egg together with its first card.</summary>
    public Confetti Sparks = null!;

    /// <summary>Open more eggs at once.</summary>
    public ButtonPayConfig m_buttonOne = null!;

    public ButtonPayConfig m_buttonTen = null!;
    public SceneObject More = null!;

    private readonly List<EggRewardItem> m_listEggRewards = [];
    private EggDraw draw = null!;
    private bool offersMore;
    private Action? m_callback;
    private bool isHurried;

    /// <param name="callback">Called once, when the panel closes.</param>
    /// <param name="offersMore">For who has bought this one. The panel behind sells more, too, and after a free egg once is enough.</param>
    public static void Show(EggDraw draw, Action? callback, bool offersMore) =>
        GameHelper.ShowPanelPoor<EggRewardUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init(draw, callback, offersMore);

    public void init(EggDraw drawn, Action? callback, bool isBought = true)
    {
        (draw, m_callback, offersMore, isHurried) = (drawn, callback, isBought, false);
        this.RestartRoutine(Deal());
    }

    /// <summary>A tap anywhere.</summary>
    public void OnHurry() => isHurried = true;

    public void OnClickOne() => OpenEggUI.instance?.OnClickLotteryOne();

    public void OnClickTen() => OpenEggUI.instance?.OnClickLotteryTen();

    public void OnClose()
    {
        if (!m_objectFinalShow.Active)
        {
            OnHurry();
            return;
        }

        m_listEggRewards.ForEach(static card => card.SendHome());
        GameHelper.HidePanelPoor(c_name);
        (var callback, m_callback) = (m_callback, null);
        callback?.Invoke();
        if (draw.IsComplete)
        {
            draw.Request.Welcome();
        }
    }

    void IPreviewed.Preview() => init(PetRewardManager.instance.Draw(OpenEggParam.Luma, EggType.Advanced), null);

    protected override void Created()
    {
        base.Created();
        m_listEggRewards.Add(Cards.Children[0].Require<EggRewardItem>());
    }

    private IEnumerator<Wait> Deal()
    {
        m_objectFinalShow.Active = FragmentState.Active = m_labelOne.Owner.Active = About.Owner.Active = false;
        m_listEggRewards.ForEach(static card =>
        {
            card.SendHome();
            card.Owner.Active = false;
        });
        Shell.Active = true;
        Egg.Stage.GetInChildren<ClipPlayer>()?.Restart("crack");
        MusicManager.PlayOneShotUI("eggWobble");
        for (var left = CrackSeconds; left > 0 && !isHurried; left -= Clock.StepLength)
        {
            yield return Wait.Step;
        }

        Shell.Active = false;
        Burst.Play();
        Sparks.Play();
        MusicManager.PlayOneShotUI("eggCrack");
        var rewards = draw.Rewards;
        for (var i = 0; i < rewards.Count; i++)
        {
            var card = CardAt(i);
            card.BindData(rewards[i], isRare: rewards[i].itemId == draw.Request.fragmentId);
            (card.Owner.LocalPosition, card.Owner.LocalScale) = (PlaceOf(0, 1), new(SingleScale));
            card.Owner.Active = true;
            MusicManager.PlayOneShotUI("eggCard");
            for (var time = 0f; rewards.Count > 1 && time < SecondsPerCard && !isHurried; time += Clock.StepLength)
            {
                Join(time / SecondsPerCard);
                yield return Wait.Step;
            }
            Join(1);
            yield return Wait.Seconds(isHurried ? HurriedSeconds : rewards.Count == 1 ? SecondsPerCard : 0);

            void Join(float progress)
            {
                var way = rewards.Count == 1 ? 0 : Ease.InOutQuad.At(MathF.Max(0, (progress - ShareInMiddle) / (1 - ShareInMiddle)));
                card.Owner.LocalPosition = Vector3.Lerp(PlaceOf(0, 1), PlaceOf(i, rewards.Count), way);
                card.Owner.LocalScale = new(float.Lerp(SingleScale, 1, way));
            }
        }

        if (rewards.Count == 1)
        {
            (m_labelOne.Text, m_labelOne.Owner.Active) = (rewards[0].NameIn(0), true);
            (About.Text, About.Owner.Active) = (rewards[0].description, rewards[0].itemId != draw.Request.fragmentId);
        }
        ShowFragments();
        m_buttonTen.init(PetRewardManager.instance.InfoOf(draw.Request.from).configSuperId, static () => true, "EggTen");
        More.Active = offersMore && !draw.IsComplete && OpenEggUI.instance.OrNull() is { IsLive: true };
        if (More.Active)
        {
            OpenEggUI.instance!.OfferOne(m_buttonOne);
        }
        m_objectFinalShow.Active = true;
    }

    private void ShowFragments()
    {
        var request = draw.Request;
        FragmentState.Active = draw.IsComplete || request.Required.Count == 0;
        var held = draw.IsComplete ? request.fragmentCout : request.Fragment.Count;
        (Fragments.Max, Fragments.Value) = (request.fragmentCout, held);
        m_labelLack.Text = $"{held}/{request.fragmentCout}";
    }

    private EggRewardItem CardAt(int index)
    {
        while (m_listEggRewards.Count <= index)
        {
            m_listEggRewards.Add(m_listEggRewards[0].Owner.Copy(Cards).Require<EggRewardItem>());
        }
        return m_listEggRewards[index];
    }

    /// <summary>Rows are centred, the last one too.</summary>
    private Vector3 PlaceOf(int index, int count)
    {
        var rows = (count + CardsInRow - 1) / CardsInRow;
        var (row, column) = Math.DivRem(index, CardsInRow);
        var inRow = Math.Min(CardsInRow, count - row * CardsInRow);
        return new Vector3((column - (inRow - 1) / 2f) * CardStep.X, ((rows - 1) / 2f - row) * CardStep.Y, 0);
    }
}
