namespace Tumbleway.Game;

/// <summary>After some spins the wheel may sell two stars to one whose row lacks more than that.</summary>
internal sealed class StarOffer(UIBigWheelMainPanel panel)
{
    public const int Stars = 2;

    private int spins;
    private bool isComing;
    private bool wasTaken;

    /// <summary>The player comes anew, and may be asked once more.</summary>
    public void Renew() => wasTaken = false;

    /// <summary>Counts from the start, as for another prize.</summary>
    public void Restart()
    {
        (isComing, spins) = (false, 0);
        panel.ChanceComeEffectObj.Active = panel.BuyStarPanelObj.Active = false;
    }

    public void CountSpin() => spins++;

    public void Take()
    {
        wasTaken = true;
        panel.BuyStarPanelObj.Active = false;
    }

    public void Refuse()
    {
        UnaskedOffers.NoteNo(nameof(StarOffer));
        panel.BuyStarPanelObj.Active = false;
    }

    public void Consider(int stars, int needed)
    {
        isComing = !wasTaken && UnaskedOffers.MayCome(nameof(StarOffer), hasDoor: false) && stars < needed - Stars && spins >= panel.SetShowChanceNeedPlayTimes
            && Chance.HappensInPercent(panel.buyStarChance);
        panel.ChanceComeEffectObj.Active = isComing;
    }

    public void Make()
    {
        if (isComing)
        {
            isComing = false;
            panel.ShowBuyStarPanelObj();
        }
    }
}
