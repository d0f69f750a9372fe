namespace Tumbleway.Game;

/// <summary>A stall of the night fair at which a full row of stars wins a prize, and coins bring another prize to try for.</summary>
public abstract class StarStall : AutoFitLanguage
{
    private const float FadeStep = 0.03f;

    public StarRow fivestarObj = null!;
    public StallHost Host = null!;
    public Confetti Joy = null!;

    /// <summary>The prize that the coins would bring.</summary>
    public Image Other = null!;

    /// <summary>Units that the picture of a prize is high at most.</summary>
    public int rewarditemshowimgsize = 200;

    /// <summary>The coins for another prize.</summary>
    public int RefreshCostNum = 50;

    // A landing star shakes the panel.
    public bool useShakeScreen = true;
    public Vector2 ShakeScreenConfig = new(5, 5);
    public float ShakeScreenConfig_time = 0.25f;

    protected abstract bool CanRefresh { get; }

    /// <summary>The line with the price of another prize.</summary>
    protected abstract SceneObject RefreshOffer { get; }

    protected abstract SceneObject Shaken { get; }

    /// <summary>What there is in place of the prize; null for nothing.</summary>
    protected abstract int? OtherPrize { get; }

    /// <summary>Another prize, whose stars are as they were left. It is shown large first, with what the coins are for.</summary>
    public void OnRefreshClick()
    {
        if (!CanRefresh)
        {
            return;
        }
        if (Purse.Held(ItemID.Coin) < RefreshCostNum)
        {
            RefreshOffer.Get<HeadShake>()?.Play();
            return;
        }
        var prize = ItemManager.instance.GetItem(OtherPrize!.Value);
        PriceQuestion.AskIn("FairAnotherPrize", prize.name, prize.PictureIn(0), (ItemID.Coin, RefreshCostNum), isWanted =>
        {
            using var together = Settings.Together();
            if (isWanted && ItemManager.instance.UseItem(ItemID.Coin, RefreshCostNum))
            {
                Exchange();
            }
        });
    }

    public void ShakeScreen()
    {
        if (useShakeScreen)
        {
            Tweens.ShakePosition(Shaken, ShakeScreenConfig_time, ShakeScreenConfig.AsVector3(), vibrato: 12, randomness: 90);
        }
    }

    protected abstract void Exchange();

    protected void OfferOther()
    {
        RefreshOffer.Active = OtherPrize is not null;
        if (OtherPrize is { } prize)
        {
            ImageUtil.SetSprite(Other, ItemManager.instance.GetItem(prize).PictureIn(0));
        }
    }

    /// <summary>Lets the old prize fade before the next one is shown.</summary>
    protected static IEnumerator<Wait> FadeThen(Image prize, Action show)
    {
        while (prize.Alpha > FadeStep)
        {
            prize.Alpha -= FadeStep;
            yield return Wait.Step;
        }
        show();
    }
}
