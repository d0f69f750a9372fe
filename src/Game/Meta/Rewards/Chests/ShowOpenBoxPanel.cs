namespace Tumbleway.Game;

/// <summary>
/// The show of an opened chest or present: it drops, strains and bursts, and each prize springs out as a card that flies to its counter.
/// All of it belongs to the player already, so that leaving early loses nothing.
/// </summary>
public sealed class ShowOpenBoxPanel : Panel<ShowOpenBoxPanel>, IPreviewed
{
    public const string c_name = "ShowOpenBoxPanel";

    private const int DepthAboveTop = 400;
    private const string Closed = "drop";
    private const string Straining = "strain";
    private const string Bursting = "burst";
    private const string Giving = "give";

    /// <summary>Nothing is left in the box.</summary>
    private const string GivingLast = "giveLast";
    private const float DropSeconds = 0.7f;
    private const float StrainSeconds = 1.05f;
    private const float BurstSeconds = 0.22f;

    /// <summary>The chest can still be seen through the flash.</summary>
    private const float FlashAlpha = 0.55f;
    private const float SpringSeconds = 0.45f;
    private const float FlightSeconds = 0.45f;

    /// <summary>The last prize has flown out of the way of the next one.</summary>
    private const float BetweenCards = 0.25f;
    private const int MostPieces = 7;
    private const float SizeAtCounter = 54;
    private const float Reading = 4;

    // Where the camera looks, and how many metres it sees: near while the chest is shut, and with room for the cards once it is open.
    private static readonly Vector2 Near = new(1.28f, 5.95f);
    private static readonly Vector2 Far = new(2.79f, 7.8f);

    public ModelView Box = null!;

    /// <summary>The chests that can stand on the stage, in the order of <see cref="ChestSkin"/>.</summary>
    public List<Template> Skins = [];

    public SceneObject Light = null!;
    public Confetti Burst = null!;
    public Group Flash = null!;
    public BoxRewardItem RewardItemPrefab = null!;

    /// <summary>Where cards come out of the chest, and where they are read.</summary>
    public SceneObject Mouth = null!;

    public SceneObject Stand = null!;

    public SceneObject RewardNum = null!;
    public Label Left = null!;
    public Tally Coins = null!;
    public Tally Diamonds = null!;

    /// <summary>Where everything goes that has no counter here.</summary>
    public SceneObject Bag = null!;

    /// <summary>What flies from a card to its counter.</summary>
    public LootStream Loot = null!;

    /// <summary>Asks for a tap while a card is read.</summary>
    public SceneObject Tap = null!;

    private readonly Queue<ChestPrize> waiting = [];
    private ChestPrize? shown;
    private float shownAt;
    private int spares;
    private CallBack_Void? callback;

    private ClipPlayer Chest => Box.Stage.GetInChildren<ClipPlayer>()!;

    public static void Show(IReadOnlyList<ChestPrize> prizes, CallBack_Void? closed, ChestSkin skin = ChestSkin.Found) =>
        GameHelper.ShowPanelPoor<ShowOpenBoxPanel>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Play(prizes, closed, skin);

    /// <summary>A wrapped present with things that were given before.</summary>
    public static void Unwrap(params IEnumerable<Item> gift) =>
        Show([.. gift.Select(static item => new ChestPrize(item.itemId, item.Count))], null, ChestSkin.Gift);

    /// <summary>A tap anywhere: hurries the chest, then sends a card on its way, and in the end leaves.</summary>
    public void OnClickOpenBox()
    {
        // Many quick taps must not hold the chest shut.
        if (this.IsRoutineRunning(nameof(BurstOpen)))
        {
            return;
        }
        this.StopAllRoutines();
        if (shown is null && !Light.Active)
        {
            this.RestartRoutine(BurstOpen());
        }
        else if (shown is null && waiting.Count == 0)
        {
            OnClose();
        }
        else
        {
            this.RestartRoutine(Next());
        }
    }

    /// <summary>The back key.</summary>
    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        Readiness.Show(); // who taps until all is out opens nothing behind it
        (var closed, callback) = (callback, null);
        if (spares > 0)
        {
            UIFragmentTip.Show(spares, closed);
        }
        else
        {
            closed?.Invoke();
        }
    }

    void IPreviewed.Preview() =>
        Play([new((int)ItemID.Coin, 1000), new((int)ItemID.Diamond, 10), new(4022, 1, IsSpare: true)], null, ChestSkin.Coins);

    private static int HiddenOf(ItemID currency, IEnumerable<ChestPrize> prizes) =>
        prizes.Where(prize => prize.itemId == (int)currency).Sum(prize => prize.count);

    private void Play(IReadOnlyList<ChestPrize> prizes, CallBack_Void? closed, ChestSkin skin)
    {
        Box.Clear();
        Skins[(int)skin].Copy(Box.Stage);
        callback = closed;
        waiting.Clear();
        prizes.ToList().ForEach(waiting.Enqueue);
        (shown, spares) = (null, prizes.Count(prize => prize.IsSpare));
        ShowCounts();
        Light.Active = Flash.Owner.Active = RewardItemPrefab.Owner.Active = RewardNum.Active = Tap.Active = false;
        this.RestartRoutine(Open());
    }

    /// <summary>What the counters show: the cards that are still to come don't count yet.</summary>
    private int CountOf(ItemID currency) => ItemManager.instance.GetItem(currency).Count - HiddenOf(currency, waiting);

    private void ShowCounts()
    {
        Coins.Label!.SetNumber(CountOf(ItemID.Coin));
        Diamonds.Label!.SetNumber(CountOf(ItemID.Diamond));
    }

    /// <summary>The card goes, its picture flies to the counter, and that counts up as the first piece arrives.</summary>
    private void SendHome(ChestPrize prize)
    {
        var currency = (ItemID)prize.itemId;
        var counter = currency switch { ItemID.Coin => Coins, ItemID.Diamond => Diamonds, _ => null };
        var icon = RewardItemPrefab.rewardIcon.Layout.CanvasBounds;
        var goal = counter?.Owner.Child("Icon") ?? Bag;
        var flight = new PrizeFlight(PrizeStage.PictureOf(prize.itemId), icon.Centre, goal.Layout())
        {
            Seconds = FlightSeconds,
            SizeAtStart = icon.Width,
            SizeAtGoal = SizeAtCounter,
        };
        Loot.Send(flight, pieces: Math.Clamp(prize.count, 1, MostPieces));
        ShowCounts();
        if (counter is not null)
        {
            counter.Hold(CountOf(currency) - prize.count, CountOf(currency));
            counter.Release(FlightSeconds);
        }
        this.CallAfter(FlightSeconds, Arrive);
    }

    private static void Arrive() => MusicManager.PlayOneShotUI("goalReward");

    /// <param name="way">0 is near, 1 is far.</param>
    private void LookFrom(float way)
    {
        var view = Vector2.Lerp(Near, Far, way);
        (Box.Focus, Box.ViewHeight) = (Vector3.UnitY * view.X, view.Y);
    }

    private IEnumerator<Wait> Open()
    {
        LookFrom(0);
        Chest.Play(Closed);
        yield return Wait.RealSeconds(DropSeconds / 2);
        MusicManager.instance.PlayBoxDropSound();
        yield return Wait.RealSeconds(DropSeconds / 2);
        Chest.Play(Straining);
        MusicManager.PlayOneShotUI("hint");
        yield return Wait.RealSeconds(StrainSeconds);
        this.StartRoutine(BurstOpen());
    }

    private IEnumerator<Wait> BurstOpen()
    {
        Chest.Play(Bursting);
        Tweens.Value(0, 1, BurstSeconds + SpringSeconds, LookFrom).Eased(Ease.InOutQuad).InRealTime();
        yield return Wait.RealSeconds(BurstSeconds);
        Light.Active = Flash.Owner.Active = true;
        Flash.Alpha = FlashAlpha;
        Tweens.Fade(Flash, 0, SpringSeconds).InRealTime();
        Burst.Play();
        MusicManager.instance.PlayTreasureBoxEffect();
        this.StartRoutine(Next());
    }

    /// <summary>Sends the shown card to its counter, once it was seen, and brings out the next one, which goes by itself after a while.</summary>
    private IEnumerator<Wait> Next()
    {
        while (shown is not null && Clock.RealTime < shownAt + Readiness.SecondsToLook)
        {
            yield return Wait.Step;
        }
        var card = RewardItemPrefab.Owner;
        Tweens.Kill(card);
        if (shown is { } prize)
        {
            shown = null;
            Tap.Active = false;
            SendHome(prize);
            card.Active = false;
            yield return Wait.RealSeconds(BetweenCards);
        }
        if (!waiting.TryDequeue(out var next))
        {
            yield return Wait.RealSeconds(FlightSeconds + SpringSeconds);
            OnClose();
            yield break;
        }

        (shown, shownAt) = (next, Clock.RealTime);
        Chest.Play(waiting.Count > 0 ? Giving : GivingLast);
        (RewardNum.Active, Left.Text) = (waiting.Count > 0, $"{waiting.Count}");
        card.Active = Tap.Active = true;
        RewardItemPrefab.InitReward(next);
        (card.LocalPosition, card.LocalScale) = (Mouth.LocalPosition, new Vector3(0.1f));
        Tweens.Scale(card, 1, SpringSeconds).Eased(Ease.OutBack).InRealTime();
        Tweens.MoveLocal(card, Stand.LocalPosition, SpringSeconds).Eased(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(SpringSeconds + Reading);
        this.StartRoutine(Next());
    }
}
