namespace Tumbleway.Game;

public enum DropType
{
    Coin = 0,
    Prop = 1,
    Diamond_Pay = 2,
    PetGift = 3,
}

/// <summary>
/// Decides by chance whether a gift box comes when the player is back on the map, and what kind it is. It is switched off; a screen that
/// wants the box puts it on a random place.
/// </summary>
public sealed class DropBoxController : Component, IPreviewed
{
    private const int Percent = 100;
    private const int CoinsAtVisit = 2;
    private const int PropAtVisit = 3;

    /// <summary>The box on the screen, hidden until somebody places it.</summary>
    public SceneObject box = null!;

    // Where it may lie, from the middle of the screen.
    public Vector2 Min = new(-200, -100);
    public Vector2 Max = new(200, 300);

    // In percent.
    public int coinRate = 35;
    public int propRate = 5;
    public int payRate = 30;
    public int giftRate = 30;

    /// <summary>How often no box comes.</summary>
    public int showRate = 50;

    /// <summary>The last kind that was drawn.</summary>
    public DropType curDropType { get; private set; }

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
        Hide();
        return visit is CoinsAtVisit or PropAtVisit || !Chance.HappensInPercent(showRate) ? curDropType = CalcDropType(visit, isWin) : null;
    }

    public Vector2 getRandomPos() => new(Chance.Range(Min.X, Max.X), Chance.Range(Min.Y, Max.Y));

    public void OpenBox()
    {
        Hide();
        DropBoxUI.Show(curDropType);
    }

    public void Hide() => box.Active = false;

    void IPreviewed.Preview()
    {
        curDropType = CalcDropType(visit: -1, isWin: true);
        box.Layout().At = getRandomPos();
        box.Active = true;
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
