namespace Tumbleway.Game;

/// <summary>
/// Knows what a press on its button takes. Whoever dresses the button tells it; the keys, second presses and screens ask. A button without
/// it is free.
/// </summary>
public sealed class Takes : Component, IFlourish
{
    private Toll toll;
    private (ItemID Item, int Amount)? price;
    private bool paintsFace;

    /// <summary>It changes with what the player holds.</summary>
    [Authored]
    public Toll Toll
    {
        get => price switch
        {
            var (item, amount) when ItemManager.instance.GetItem(item).Count < amount => Toll.TooMuch,
            (ItemID.Coin or ItemID.Diamond, > 0) => Toll.Price,
            _ => toll,
        };
        set => (toll, price) = (value, null);
    }

    /// <summary>
    /// It is one of several answers of which none is better, or the better one costs something: the keys begin between them. A price that is the
    /// only answer is what one has come for, and they begin there.
    /// </summary>
    public bool IsAnswer;

    /// <summary>It gets or improves what stands between two arrows, and from there Enter leads to it.</summary>
    public bool IsForPage;

    /// <summary>A press takes nothing yet: it shows what can be had for the price.</summary>
    public bool OnlyShows;

    /// <summary>The screen asks before it takes many diamonds: see <see cref="IsDear"/>.</summary>
    public bool AsksFirst;

    [NotAuthored] public string Purpose { get; private set; } = "";

    /// <summary>What else a press ends, such as the game that goes on.</summary>
    public Stake Ends;

    /// <summary>Null for what takes no currency, or isn't told how much.</summary>
    public (ItemID Item, int Amount)? Price => price;

    /// <summary>It takes what is there to be used, such as a ticket or a power-up. That is given as little by tapping on as coins are.</summary>
    [Authored]
    public bool UsesUp
    {
        get => field || (price is var (item, amount) && item is not (ItemID.Coin or ItemID.Diamond) && amount > 0);
        set;
    }

    /// <summary>What a press takes at once, and would take by mistake.</summary>
    public Stake Stake => Toll switch
    {
        _ when Ends != Stake.None => Ends,
        Toll.Run when KeyboardControl.IsLedOut => Stake.Game, // who takes gift after gift means no run
        Toll.Run or Toll.No => Stake.Sight,
        Toll.Exit when KeyboardControl.IsInUse => Stake.Sight, // the frame may have come there by itself
        _ when OnlyShows || (AsksFirst && Toll == Toll.Price && IsDear(price)) => Stake.None,
        Toll.Price when IsAnswer && !Master.IsAway => Stake.Offer, // nobody has come to a run for it
        Toll.Price or Toll.TooMuch or Toll.Film => Stake.Price,
        _ when !UsesUp => Stake.None,
        _ => price is null ? Stake.Game : Stake.Price, // in a run nobody has the time to let hands rest for long
    };

    /// <summary>Nothing on a price that is too high shines, its coin or gem neither.</summary>
    Flourish IFlourish.Flourish => Flourish.None with { Grey = paintsFace && Toll == Toll.TooMuch };

    /// <summary>Coins come back with the next run. It doesn't depend on what the player has, so that the same thing is always asked for.</summary>
    public static bool IsDear((ItemID Item, int Amount)? price) => price is (ItemID.Diamond, >= 20);

    /// <summary>
    /// For <see cref="Readiness"/>. Who presses beside a card must have seen that it came. A price that one can't pay any more isn't more of what
    /// was bought, and neither is a film.
    /// </summary>
    public static (Stake Stake, string? Purpose) TakenBy(IClickHandler target) => target switch
    {
        Button button when button.Owner.Get<Takes>() is { } takes => (takes.Stake, takes.Toll is Toll.TooMuch or Toll.Film ? null : takes.Purpose),
        CloseBeside { IsWayOut: true } => (Stake.Sight, ""),
        _ => default,
    };

    public void Tell(Toll taken, string purpose) => (Toll, Purpose, paintsFace) = (taken, purpose, false);

    public void Tell(ItemID item, int amount, string purpose, bool paints) =>
        (toll, price, Purpose, paintsFace) = (Toll.Free, (item, amount), purpose, paints);

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnCount);
        Paint();
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCount);

    private void OnCount(int itemId) => Paint();

    private void Paint()
    {
        if (paintsFace && price is var (item, amount))
        {
            Owner.Require<Button>().SetRamp(ButtonLooks.PriceRamp(item, amount));
        }
    }
}
