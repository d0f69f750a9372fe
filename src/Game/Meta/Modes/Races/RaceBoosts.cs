namespace Tumbleway.Game;

/// <summary>The two helps for the start of a race. Who has paid for one keeps it until that race is run.</summary>
public static class RaceBoosts
{
    public const int Price = 5;

    private const string EnergyKey = "RaceBoosts.Energy";
    private const string BoardKey = "RaceBoosts.Board";

    public static bool HasEnergy { get => PlayerUtils.GetBool(EnergyKey); private set => PlayerUtils.Save(EnergyKey, value); }
    public static bool HasBoard { get => PlayerUtils.GetBool(BoardKey); private set => PlayerUtils.Save(BoardKey, value); }

    public static void Forget() => HasEnergy = HasBoard = false;

    /// <summary>For a player who left the line up after paying, even by closing the game.</summary>
    public static void TakeAgain()
    {
        if (HasEnergy)
        {
            TakeEnergy();
        }
        if (HasBoard)
        {
            TakeBoard();
        }
    }

    /// <summary>The race begins with a full bar.</summary>
    public static void TakeEnergy()
    {
        HasEnergy = true;
        DataController.instance.curCollectEnergyNum = GameRunUI.instance?.Energy.MaxCollectEnergy ?? 0;
    }

    /// <summary>The skateboard is ready at the start.</summary>
    public static void TakeBoard()
    {
        HasBoard = true;
        LTUIInterface.instance.mInf?.PKRunSlide();
    }
}
