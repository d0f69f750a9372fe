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
    protected abstract (SceneObject Line, Label Price) RefreshOffer { get; }

    /// <summary>The picture of the prize that is played for.</summary>
    protected abstract Image Picture { get; }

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
            RefreshOffer.Line.Get<HeadShake>()?.Play();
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

    /// <summary>Shows the chosen prize as the player left it, and waits for a press.</summary>
    protected abstract void init();

    /// <summary>Nothing can be pressed, and the other prize is the chosen one.</summary>
    protected abstract void ChooseOther();

    protected void Exchange()
    {
        ChooseOther();
        this.StartRoutine(FadeAndShowOther());
    }

    /// <summary>The prize that is played for stands there in full, and beside it what the coins would bring.</summary>
    protected void ShowPrizes()
    {
        Picture.Alpha = 1;
        RefreshOffer.Line.Active = OtherPrize is not null;
        RefreshOffer.Price.SetNumber(RefreshCostNum);
        if (OtherPrize is { } prize)
        {
            ImageUtil.SetSprite(Other, ItemManager.instance.GetItem(prize).PictureIn(0));
        }
    }

    private IEnumerator<Wait> FadeAndShowOther()
    {
        while (Picture.Alpha > FadeStep)
        {
            Picture.Alpha -= FadeStep;
            yield return Wait.Step;
        }
        init();
    }
}
