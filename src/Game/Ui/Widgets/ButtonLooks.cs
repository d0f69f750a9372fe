namespace Tumbleway.Game;

/// <summary>Dresses a button of the kit for what it does at the moment.</summary>
public static class ButtonLooks
{
    extension(Button button)
    {
        /// <param name="icon">The sprite beside the words; null for none.</param>
        public void Dress(string ramp, [Names<LangVersionItem>] string text, string? icon = null)
        {
            var label = button.Owner.GetInChildren<Label>(includeInactive: true)!;
            (label.Text, label.Icon) = (text, icon is null ? null : Sprite.Find(icon));
            button.SetRamp(ramp);
        }

        /// <summary>A button that plays a video, or says that those of the day are used up.</summary>
        public void OfferVideo(bool isOpen, [Names<LangVersionItem>] string text)
        {
            button.Interactable = isOpen;
            button.Dress("purple", isOpen ? text : "TodayAdsLimit", isOpen ? "video" : "clock");
        }

        /// <summary>Coins on yellow, diamonds on blue; any other price by its description.</summary>
        public void ShowPrice(PayConfigItem? price)
        {
            switch (price?.Currency)
            {
                case (ItemID.Coin, var coins):
                    button.Dress("yellow", $"{coins}", "coin");
                    break;
                case (_, var diamonds):
                    button.Dress("blue", $"{diamonds}", "gem");
                    break;
                default:
                    button.Dress("teal", price?.desc ?? "");
                    break;
            }
        }
    }
}
