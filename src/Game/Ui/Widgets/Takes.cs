namespace Tumbleway.Game;

/// <summary>
/// Knows what a press on its button takes. Whoever dresses the button tells it; the keys, second presses and screens ask. A button without
/// it is free.
/// </summary>
public sealed class Takes : Component, IFlourish
{
    /// <summary>Nobody has seen what was there for less, such as under a cover that came a step later.</summary>
    private const float SecondsToNotice = 0.1f;

    /// <summary>Who hammers on must see at last that it is this button that waits.</summary>
    private const float MostSecondsOfHammering = 5;

    private Toll toll;
    private (ItemID Item, int Amount)? price;
    private bool paintsFace;
    private float cameInSight;
    private float hammeredOnSince;
    private bool wasInSight;

    /// <summary>Something has covered it since it was first seen.</summary>
    private bool isBack;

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
        set
        {
            if (value == Toll.Run && toll != value)
            {
                cameInSight = Clock.RealTime;
            }
            (toll, price) = (value, null);
        }
    }

    /// <summary>It is one of several answers of which none is better, or the better one costs something: the keys begin between them.</summary>
    public bool IsAnswer;

    /// <summary>It gets or improves what stands between two arrows, and from there Enter leads to it.</summary>
    public bool IsForPage;

    /// <summary>A press takes nothing yet: it shows what can be had for the price.</summary>
    public bool OnlyShows;

    /// <summary>The screen asks before it takes much, as <see cref="PriceQuestion"/> has it.</summary>
    public bool AsksFirst;

    [NotAuthored] public string Purpose { get; private set; } = "";

    /// <summary>It ends what goes on. A second press that was meant for the button before it must not do so.</summary>
    public bool EndsPlay;

    /// <summary>Null for what takes no currency, or isn't told how much.</summary>
    public (ItemID Item, int Amount)? Price => price;

    /// <summary>It takes what is there to be used, such as a ticket. That is given as little by tapping on as coins are.</summary>
    public bool UsesUp => price is var (item, amount) && item is not (ItemID.Coin or ItemID.Diamond) && amount > 0;

    /// <summary>
    /// Before this time nobody can know that a press leads away from here: to the road, or past what is to be had, if that lay behind something
    /// else. A new offer can be refused at once.
    /// </summary>
    public float SeenFrom => toll switch
    {
        _ when EndsPlay => cameInSight + Tapping.SecondsToArrive,
        Toll.Run => MathF.Max(cameInSight + (isBack ? Tapping.SecondsToSee : Tapping.SecondsToArrive), UIManager.instance.Tips.NewsSeenFrom),
        Toll.No when isBack => cameInSight + Tapping.SecondsToSee,
        _ => 0,
    };

    /// <summary>Nothing on a price that is too high shines, its coin or gem neither.</summary>
    Flourish IFlourish.Flourish => Flourish.None with { Grey = paintsFace && Toll == Toll.TooMuch };

    public void Tell(Toll taken, string purpose) => (Toll, Purpose, paintsFace) = (taken, purpose, false);

    public void Tell(ItemID item, int amount, string purpose, bool paints) =>
        (toll, price, Purpose, paintsFace) = (Toll.Free, (item, amount), purpose, paints);

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnCount);
        (cameInSight, hammeredOnSince, wasInSight, isBack) = (Clock.RealTime, Clock.RealTime, false, false);
        Paint();
    }

    protected override void Step()
    {
        if (toll is not (Toll.Run or Toll.No))
        {
            return;
        }
        if (PointerRouter.IsInSight(Owner.Require<Button>()) && !UIManager.instance.Prizes.IsShown)
        {
            wasInSight |= Clock.RealTime - cameInSight > SecondsToNotice;
            if (Tapping.IsHammering && SeenFrom > Clock.RealTime && Clock.RealTime - hammeredOnSince < MostSecondsOfHammering)
            {
                cameInSight = Clock.RealTime;
            }
        }
        else
        {
            (cameInSight, hammeredOnSince, isBack) = (Clock.RealTime, Clock.RealTime, wasInSight);
        }
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCount);

    private void OnCount(int itemId)
    {
        if (itemId == (int?)price?.Item)
        {
            Paint();
        }
    }

    private void Paint()
    {
        if (paintsFace && price is var (item, amount))
        {
            Owner.Require<Button>().SetRamp(ButtonLooks.PriceRamp(item, amount));
        }
    }
}
