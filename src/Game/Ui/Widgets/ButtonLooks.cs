namespace Tumbleway.Game;

/// <summary>Dresses a button of the kit for what it does at the moment.</summary>
public static class ButtonLooks
{
    private const string Block = "button";
    private const string Ribbon = "ribbon";
    private const string PaleCoins = "sand";
    private const string PaleDiamonds = "mist";

    /// <summary>For what asks for more pieces than there are.</summary>
    public const string TooFew = PaleDiamonds;

    /// <summary>What a thing at its highest level has in place of a price.</summary>
    public const string TopLevel = "UISkateboard_MaxLevel";

    extension(Button button)
    {
        /// <param name="icon">The sprite beside the words; null for none.</param>
        public void Dress(string ramp, [Names<LangVersionItem>] string text, string? icon = null)
        {
            var label = button.Owner.GetInChildren<Label>(includeInactive: true)!;
            (label.Text, label.Icon) = (text, icon is null ? null : Sprite.Find(icon));
            button.SetRamp(ramp);
        }

        /// <summary>A button that plays a video, gives without one for as long as that holds, or says that those of the day are used up.</summary>
        /// <param name="position">Where the free watches of a day are counted.</param>
        public void OfferVideo(bool isOpen, [Names<LangVersionItem>] string text, CommonVideoType position = default)
        {
            button.Interactable = isOpen;
            button.Dress("purple", isOpen ? FilmSign.WordsAt(position, text) : "TodayAdsLimit", isOpen ? FilmSign.PictureAt(position) : "clock");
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
                    button.Dress("purple", GameHelper.Reached(piece.Count, pieces), piece.spriteName);
                    break;
                default:
                    button.Dress("teal", price?.desc ?? "");
                    break;
            }
        }

        /// <summary>It stays right when the player gains or spends.</summary>
        public void ShowPrice(ItemID currency, int amount)
        {
            button.Dress(PriceRamp(currency, amount), $"{amount}", SignOf(currency));
            button.Owner.GetOrAdd<LivePrice>().Hang(button, currency, amount);
        }
    }

    /// <summary>A price on a sign of its own, beside or on a button.</summary>
    public static void SetPrice(this Label label, ItemID currency, int amount)
    {
        label.SetNumber(amount);
        label.Icon = Sprite.Find(SignOf(currency));
    }

    /// <summary>It shows a price that the player can't pay yet.</summary>
    public static bool IsTooDear(Button button) => button.Face?.Ramp is PaleCoins or PaleDiamonds;

    /// <summary>There is nothing more to be had.</summary>
    public static bool IsBadge(Button button) => button.Face?.Sprite == Sprite.Find(Ribbon);

    /// <summary>A price that the player can't pay yet is pale.</summary>
    public static string PriceRamp(ItemID currency, int amount) => (currency, ItemManager.instance.GetItem(currency).Count >= amount) switch
    {
        (ItemID.Coin, true) => "yellow",
        (ItemID.Coin, false) => PaleCoins,
        (_, true) => "blue",
        _ => PaleDiamonds,
    };

    internal static string SignOf(ItemID currency) => currency == ItemID.Coin ? "coin" : "gem";
}
