namespace Tumbleway.Game;

/// <summary>Something to eat in a row of coins, which bursts into coins.</summary>
public abstract class FoodBox(int code) : Component
{
    /// <summary>As many as are seen.</summary>
    private const int Coins = 9;

    public static void TellOverlay(string what, SceneObject food)
    {
        GameRunUI.instance?.PlayBingGanAni(what);
        GameRunUI.instance?.ShowGold50(food);
    }

    protected override void ContactBegan(Shape other)
    {
        Owner.Active = false;
        MusicManager.instance?.PlayCoin();
        GameDataManager.addVal(G_DataType.Coin_Collection, LTUIInterface.instance.mInf?.isDoubleCoin() == true ? 2 * Coins : Coins);
        TellOverlay(code.ToString(), Owner);
    }
}

/// <summary>A box of biscuits.</summary>
public sealed class BingGanHe() : FoodBox(1);

/// <summary>A hamburger.</summary>
public sealed class HanBao() : FoodBox(2);

/// <summary>An ice cream.</summary>
public sealed class XueGao() : FoodBox(3);
