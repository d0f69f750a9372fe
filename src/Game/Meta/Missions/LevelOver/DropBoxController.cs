namespace Tumbleway.Game;

public enum DropType
{
    Coin = 0,
    Prop = 1,
    Diamond_Pay = 2,
    PetGift = 3,
}

/// <summary>Decides by chance whether a gift box comes when the player is back on the map, and what kind it is. It is switched off.</summary>
public sealed class DropBoxController
{
    private const int Percent = 100;
    private const int CoinsAtVisit = 2;
    private const int PropAtVisit = 3;

    // In percent.
    public int coinRate = 35;
    public int propRate = 5;
    public int payRate = 30;
    public int giftRate = 30;

    /// <summary>How often no box comes.</summary>
    public int showRate = 50;

    private static ModelLevelInterface Game => ModelLevelUIController.ModelLevelImpl;

    private static DropType PetOrDiamonds => PetManager.instance.IsAllPetGot() ? DropType.Diamond_Pay : DropType.PetGift;

    /// <param name="visit">How often the player has been on the map; below 0 after a level.</param>
    /// <returns>Null if no box comes.</returns>
    public DropType? TryDrop(int visit, bool isWin)
    {
        if (visit == 1 || !Game.DropBox())
        {
            return null;
        }
        ReadRates(Game.GetDropBoxRate());
        return visit is CoinsAtVisit or PropAtVisit || !Chance.HappensInPercent(showRate) ? CalcDropType(visit, isWin) : null;
    }

    public DropType CalcDropType(int visit, bool isWin)
    {
        var drawn = Chance.Range(0, Percent);
        return (visit, isWin) switch
        {
            (CoinsAtVisit, _) => DropType.Coin,
            (PropAtVisit, _) => DropType.Prop,
            ( < 0, true) => drawn <= coinRate ? DropType.Coin
                : drawn <= coinRate + propRate ? DropType.Prop
                : drawn <= coinRate + propRate + giftRate ? DropType.Diamond_Pay
                : PetOrDiamonds,
            _ => drawn >= Percent / 2 ? DropType.Diamond_Pay : PetOrDiamonds,
        };
    }

    /// <summary>"40_10" sets the first two rates. What is no number counts as 0.</summary>
    internal void ReadRates(string text)
    {
        if (text == "")
        {
            return;
        }
        int[] rates = [coinRate, propRate, payRate, giftRate, showRate];
        foreach (var (index, part) in text.Split('_').Take(rates.Length).Index())
        {
            _ = int.TryParse(part, out rates[index]);
        }
        (coinRate, propRate, payRate, giftRate, showRate) = (rates[0], rates[1], rates[2], rates[3], rates[4]);
    }
}
