namespace Tumbleway.Game;

/// <summary>Dresses a button of the kit for what it does at the moment, and tells it what a press takes.</summary>
public static class ButtonLooks
{
    private const string Block = "button";
    private const string Ribbon = "ribbon";
    private const string PaleCoins = "sand";
    private const string PaleDiamonds = "mist";
    private const string FilmRamp = "purple";

    /// <summary>What every no wears. The block Refuse has the same look.</summary>
    private const string Cross = "cross";

    /// <summary>What a thing at its highest level has in place of a price.</summary>
    public const string TopLevel = "UISkateboard_MaxLevel";

    extension(Button button)
    {
        /// <summary>What a press takes.</summary>
        public Toll Toll => button.Owner.Get<Takes>()?.Toll ?? Toll.Free;

        /// <summary>What is had for it.</summary>
        public string Purpose => button.Owner.Get<Takes>()?.Purpose ?? "";

        /// <inheritdoc cref="Takes.IsAnswer"/>
        public bool IsAnswer
        {
            get => button.Owner.Get<Takes>()?.IsAnswer == true;
            set => button.Owner.GetOrAdd<Takes>().IsAnswer = value;
        }

        /// <inheritdoc cref="Takes.IsForPage"/>
        public bool IsForPage => button.Owner.Get<Takes>()?.IsForPage == true;

        /// <inheritdoc cref="Takes.UsesUp"/>
        public bool UsesUp => button.Owner.Get<Takes>()?.UsesUp == true;

        /// <inheritdoc cref="Takes.OnlyShows"/>
        public bool OnlyShows => button.Owner.Get<Takes>()?.OnlyShows == true;

        /// <summary>What stands on it first, and is dressed.</summary>
        public Label Words => button.Owner.GetInChildren<Label>(includeInactive: true)!;

        /// <summary>Notes what a press takes from now on.</summary>
        public void Tell(Toll toll, string purpose = "") => button.Owner.GetOrAdd<Takes>().Tell(toll, purpose);

        /// <param name="paints">The face is bright while the player can pay, and pale when not.</param>
        public void Tell(ItemID item, int amount, string purpose = "", bool paints = false) =>
            button.Owner.GetOrAdd<Takes>().Tell(item, amount, purpose, paints);

        /// <summary>Notes what a press takes from now on, and shows it.</summary>
        /// <param name="ramp">Null for the colour that all such buttons have.</param>
        public void ShowToll(Toll toll, string? ramp = null)
        {
            button.SetRamp(ramp ?? RampOf(toll));
            button.Tell(toll);
        }

        /// <summary>The same with new words.</summary>
        /// <param name="icon">The sprite beside the words; null for none, or a no's cross.</param>
        public void Dress(Toll toll, [Names<LangVersionItem>] string text, string? icon = null, string? ramp = null)
        {
            icon ??= toll == Toll.No ? Cross : null;
            (button.Words.Text, button.Words.Icon) = (text, icon is null ? null : Sprite.Find(icon));
            button.ShowToll(toll, ramp);
        }

        /// <inheritdoc cref="Tick"/>
        public Tick Tick => button.Owner.GetOrAdd<Tick>();

        /// <summary>The way on from a card that sometimes has an offer.</summary>
        /// <param name="refuses">There is one, which it refuses.</param>
        public void DressWayOn(bool refuses) => button.Dress(refuses ? Toll.No : Toll.On, refuses ? "RunNoThanks" : "KeyOK");

        /// <summary>A button that plays a video, gives without one for as long as that holds, or says that those of the day are used up.</summary>
        /// <param name="position">Where the free watches of a day are counted.</param>
        public void OfferVideo(bool isOpen, [Names<LangVersionItem>] string text, CommonVideoType position = default)
        {
            button.Interactable = isOpen;
            if (isOpen)
            {
                button.Dress(FilmSign.TollAt(position), FilmSign.WordsAt(position, text), FilmSign.PictureAt(position));
            }
            else
            {
                button.Dress(Toll.TooMuch, "TodayAdsLimit", "clock", FilmRamp);
            }
        }

        /// <summary>A golden ribbon in place of a button, for who has reached all there is.</summary>
        public void BecomeBadge(bool isBadge)
        {
            if (button.Face is { } face && isBadge != (face.Sprite == Sprite.Find(Ribbon)))
            {
                face.Sprite = Sprite.Find(isBadge ? Ribbon : Block);
            }
        }

        /// <summary>Coins on yellow, diamonds on blue, pieces as far as they are found; any other price by its description.</summary>
        public void ShowPrice(PayConfigItem? price)
        {
            switch (price)
            {
                case { Currency: var (currency, amount) }:
                    button.ShowPrice(currency, amount);
                    break;
                case { buyInFragmentId: > 0, priceInFragment: > 1 and var pieces } when ItemManager.instance.GetItem(price.buyInFragmentId) is var piece:
                    button.Dress(Toll.Free, GameHelper.Reached(piece.Count, pieces), piece.spriteName, "purple");
                    button.Tell((ItemID)piece.itemId, pieces);
                    break;
                default:
                    button.Dress(Toll.Free, price?.desc ?? "", ramp: "teal");
                    break;
            }
        }

        /// <summary>It stays right when the player gains or spends.</summary>
        public void ShowPrice(ItemID currency, int amount)
        {
            button.Dress(Toll.Price, $"{amount}", SignOf(currency), PriceRamp(currency, amount));
            button.Tell(currency, amount, paints: true);
        }
    }

    /// <summary>A price on a sign of its own, beside or on a button, which learns of it.</summary>
    public static void SetPrice(this Label label, ItemID currency, int amount)
    {
        label.SetNumber(amount);
        label.Icon = Sprite.Find(SignOf(currency));
        label.Owner.GetInParents<Button>()?.Tell(currency, amount);
    }

    /// <summary>A price that the player can't pay yet is pale.</summary>
    public static string PriceRamp(ItemID currency, int amount) => (currency, ItemManager.instance.GetItem(currency).Count >= amount) switch
    {
        (ItemID.Coin, true) => "yellow",
        (ItemID.Coin, false) => PaleCoins,
        (_, true) => "blue",
        _ => PaleDiamonds,
    };

    private static string RampOf(Toll toll) => toll switch
    {
        Toll.On or Toll.Run or Toll.Gift => "green",
        Toll.No => "rose",
        Toll.Wish => "teal",
        Toll.TooMuch => PaleDiamonds,
        Toll.Film => FilmRamp,
        _ => "blue",
    };

    internal static string SignOf(ItemID currency) => currency == ItemID.Coin ? "coin" : "gem";
}
