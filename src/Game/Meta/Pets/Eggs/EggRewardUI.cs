namespace Tumbleway.Game;

/// <summary>
/// The egg wobbles, cracks, and deals what was in it, card by card, and last the fragments, which fly to whom they bring nearer.
/// A tap hurries it along.
/// </summary>
public sealed class EggRewardUI : Panel<EggRewardUI>, IPreviewed
{
    public const string c_name = "EggRewardUI";

    private const int DepthAboveTop = 500;
    private const float CrackSeconds = 1.5f;
    private const float HurriedSeconds = 0.08f;
    private const int CardsInRow = 3;

    /// <summary>With more of them the cards are smaller, and lie closer. A wide window has room for long rows of large ones.</summary>
    private const int MostLargeCards = 6;

    /// <summary>What came alone is shown this much larger.</summary>
    private const float SingleScale = 2;

    /// <summary>So long one of several is as large, in the middle, before it joins the others.</summary>
    private const float ShareInMiddle = 0.6f;

    /// <summary>Seconds after which one card follows the other on the way home.</summary>
    private const float BetweenCards = 0.12f;

    public ModelView Egg = null!;
    public SceneObject Shell = null!;

    /// <summary>Holds the cards; the first is the model for the others.</summary>
    public SceneObject Cards = null!;

    /// <summary>What a single reward is good for. Of pieces the bar below tells that.</summary>
    public Label About = null!;

    /// <summary>All that comes when the last card is dealt.</summary>
    public SceneObject m_objectFinalShow = null!;

    /// <summary>How far the fragments have got. It comes with the first card, as it would hide the foot of the egg.</summary>
    public SceneObject FragmentState = null!;
    public Slider Fragments = null!;
    public Label m_labelLack = null!;

    /// <summary>Where the fragments fly to.</summary>
    public PrizeHome Goal = null!;

    public Vector2 CardStep = new(204, 238);
    public float SecondsPerCard = 0.55f;
    public Confetti Burst = null!;

    /// <summary>Fly out of the open egg together with its first card, and round the fragments.</summary>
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

    private OpenEggParam Request => draw.Request;

    /// <summary>With those that have just become what they are for.</summary>
    private int FragmentsHeld => Request.Fragment.Count + (draw.IsComplete ? Request.fragmentCout : 0);

    /// <param name="callback">Called once, when the panel closes.</param>
    /// <param name="offersMore">For who has bought this one. The panel behind sells more, too, and after a free egg once is enough.</param>
    public static void Show(EggDraw draw, Action? callback, bool offersMore) =>
        GameHelper.ShowPanelPoor<EggRewardUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init(draw, callback, offersMore);

    public void init(EggDraw drawn, Action? callback, bool isBought = true)
    {
        SendAllHome();
        (draw, m_callback, offersMore, isHurried) = (drawn, callback, isBought, false);
        this.RestartRoutine(Deal());
    }

    /// <summary>A tap anywhere.</summary>
    public void OnHurry() => isHurried = true;

    public void OnClickOne() => OpenEggUI.instance?.OnClickLotteryOne();

    public void OnClickTen() => OpenEggUI.instance?.OnClickLotteryTen();

    public void OnClose()
    {
        if (m_objectFinalShow.Active)
        {
            m_objectFinalShow.Active = About.Owner.Active = isHurried = false;
            this.RestartRoutine(TakeAll());
        }
        else
        {
            OnHurry();
        }
    }

    void IPreviewed.Preview() => init(PetRewardManager.instance.Draw(OpenEggParam.Luma, EggType.Advanced), null);

    protected override void Created()
    {
        base.Created();
        m_listEggRewards.Add(Cards.Children[0].Require<EggRewardItem>());
    }

    private void SendAllHome()
    {
        foreach (var card in m_listEggRewards)
        {
            if (card.IsFull)
            {
                card.SendHome();
            }
            card.Owner.Active = false;
        }
    }

    private IEnumerator<Wait> Deal()
    {
        var rewards = draw.Rewards.OrderBy(IsFragment).ToList();
        var held = FragmentsHeld - rewards.Where(IsFragment).Sum(static fragments => fragments.Count);
        rewards.FindAll(reward => !IsFragment(reward)).Await();

        m_objectFinalShow.Active = About.Owner.Active = FragmentState.Active = false;
        Goal.ItemId = Request.fragmentId;
        ShowFragments(held);
        yield return Wait.For(Crack());
        foreach (var (place, reward) in rewards.Index())
        {
            var card = BringOut(place, reward);
            if (IsFragment(reward))
            {
                // They stay until they are seen with the others, but count already.
                Sparks.Play();
                ShowFragments(held += reward.Count);
                Goal.Owner.Require<Hop>().Play();
            }
            yield return Wait.For(PutDown(card, place, rewards.Count));
        }
        if (rewards is [var only] && !IsFragment(only))
        {
            (About.Text, About.Owner.Active) = (only.description, true);
        }
        OfferMore();
        m_objectFinalShow.Active = true;
        Readiness.Show();
    }

    private IEnumerator<Wait> Crack()
    {
        Shell.Active = true;
        Egg.Stage.GetInChildren<ClipPlayer>()?.Restart("crack");
        MusicManager.PlayOneShotUI("eggWobble");
        for (var left = CrackSeconds; left > 0 && !isHurried; left -= Clock.StepLength)
        {
            yield return Wait.Step;
        }

        Shell.Active = false;
        FragmentState.Active = draw.IsComplete || Request.Required.Count == 0;
        Burst.Play();
        Sparks.Play();
        MusicManager.PlayOneShotUI("eggCrack");
    }

    /// <summary>A card among several moves over from the middle to its place.</summary>
    private IEnumerator<Wait> PutDown(EggRewardItem card, int index, int count)
    {
        var (isOnly, place, size) = (count == 1, PlaceOf(index, count), SizeOf(count));
        for (var time = 0f; !isOnly && time < SecondsPerCard && !isHurried; time += Clock.StepLength)
        {
            Join(time / SecondsPerCard);
            yield return Wait.Step;
        }
        Join(1);
        yield return Wait.Seconds(isHurried ? HurriedSeconds : isOnly ? SecondsPerCard : 0);

        void Join(float progress)
        {
            var way = isOnly ? 0 : Ease.InOutQuad.At(MathF.Max(0, (progress - ShareInMiddle) / (1 - ShareInMiddle)));
            card.Owner.LocalPosition = Vector3.Lerp(Vector3.Zero, place, way);
            card.Owner.LocalScale = new(float.Lerp(SingleScale, size, way));
        }
    }

    private void OfferMore()
    {
        m_buttonTen.init(PetRewardManager.instance.InfoOf(Request.from).configSuperId, static () => true, "EggTen");
        More.Active = offersMore && !draw.IsComplete && OpenEggUI.instance.OrNull() is { IsLive: true };
        if (More.Active)
        {
            OpenEggUI.instance!.OfferOne(m_buttonOne);
        }
    }

    /// <summary>Large, in the middle.</summary>
    private EggRewardItem BringOut(int index, Item reward)
    {
        while (m_listEggRewards.Count <= index)
        {
            m_listEggRewards.Add(m_listEggRewards[0].Owner.Copy(Cards, static copy => copy.Active = false).Require<EggRewardItem>());
        }
        var card = m_listEggRewards[index];
        card.BindData(reward, isRare: IsFragment(reward));
        (card.Owner.LocalPosition, card.Owner.LocalScale) = (Vector3.Zero, new(SingleScale));
        card.Owner.Active = true;
        MusicManager.PlayOneShotUI("eggCard");
        return card;
    }

    /// <summary>One card after the other flies to the purse or into the bag.</summary>
    private IEnumerator<Wait> TakeAll()
    {
        foreach (var card in m_listEggRewards.Where(static card => card.IsFull))
        {
            Take(card);
            yield return Wait.RealSeconds(isHurried ? 0 : BetweenCards);
        }
        while (UIManager.instance.Prizes.SecondsLeft > 0 && !isHurried)
        {
            yield return Wait.Step;
        }

        m_listEggRewards.ForEach(static card => card.Owner.Active = false);
        GameHelper.HidePanelPoor(c_name);
        (var callback, m_callback) = (m_callback, null);
        callback?.Invoke();
        if (draw.IsComplete)
        {
            Request.Welcome();
        }
    }

    private void Take(EggRewardItem card) => this.CallAfter(card.SendHome(), Receive);

    private void Receive()
    {
        ShowFragments(FragmentsHeld);
        m_listEggRewards.FindAll(static card => !card.IsFull).ForEach(static card => card.Owner.Active = false);
    }

    private void ShowFragments(int held)
    {
        (Fragments.Max, Fragments.Value) = (Request.fragmentCout, held);
        m_labelLack.Text = GameHelper.Reached(held, Request.fragmentCout);
    }

    private bool IsFragment(Item reward) => reward.itemId == Request.fragmentId;

    private static int InRow(int count) => count <= MostLargeCards ? CardsInRow : WideLayer.IsRoomy ? CardsInRow + 2 : CardsInRow + 1;

    private static float SizeOf(int count) => WideLayer.IsRoomy ? 1 : CardsInRow / (float)InRow(count);

    /// <summary>Rows are centred, and as even as can be.</summary>
    private Vector3 PlaceOf(int index, int count)
    {
        var (inRow, step) = (InRow(count), CardStep * SizeOf(count));
        var rows = (count + inRow - 1) / inRow;
        var row = 0;
        while (index >= EndOf(row))
        {
            row++;
        }
        var first = row == 0 ? 0 : EndOf(row - 1);
        return new Vector3((index - first - (EndOf(row) - first - 1) / 2f) * step.X, ((rows - 1) / 2f - row) * step.Y, 0);

        int EndOf(int row) => (int)MathF.Round((row + 1f) * count / rows);
    }
}
