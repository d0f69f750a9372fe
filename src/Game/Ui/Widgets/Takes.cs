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
    private float cameInSight;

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

    /// <summary>It is one of several answers of which none is better, or the better one costs something: the keys begin between them.</summary>
    public bool IsAnswer;

    [NotAuthored] public string Purpose { get; private set; } = "";

    /// <summary>It takes what is there to be used, such as a ticket. That is given as little by tapping on as coins are.</summary>
    public bool UsesUp => price is var (item, amount) && item is not (ItemID.Coin or ItemID.Diamond) && amount > 0;

    /// <summary>Before this time nobody can know that a press leads away from here. Only a <see cref="Toll.Run"/> keeps watch.</summary>
    public float SeenFrom => cameInSight + Tapping.SecondsToSee;

    /// <summary>Nothing on a price that is too high shines, its coin or gem neither.</summary>
    Flourish IFlourish.Flourish => Flourish.None with { Grey = paintsFace && Toll == Toll.TooMuch };

    public void Tell(Toll taken, string purpose) => (Toll, Purpose, paintsFace) = (taken, purpose, false);

    public void Tell(ItemID item, int amount, string purpose, bool paints) =>
        (toll, price, Purpose, paintsFace) = (Toll.Free, (item, amount), purpose, paints);

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnCount);
        cameInSight = Clock.RealTime;
        Paint();
    }

    protected override void Step()
    {
        if (toll == Toll.Run && (!PointerRouter.IsInSight(Owner.Require<Button>()) || UIManager.instance.Prizes.IsShown))
        {
            cameInSight = Clock.RealTime;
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
