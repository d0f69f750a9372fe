namespace Tumbleway.Game;

/// <summary>A price: a row of the table "pay_config".</summary>
public sealed class PayConfigItem
{
    [RowId]
    public int id;
    public string desc = "desc";
    [Between(0, 30000)] public int priceInCoin;
    [Between(0, 1000)] public int priceInDiamond;
    public float priceInMoney;

    /// <summary>The item that <see cref="priceInFragment"/> counts.</summary>
    [Names<Item>] public int buyInFragmentId;
    [Between(0, 100)] public int priceInFragment;
    public int priceInLess;

    public bool HasMoney => priceInMoney > 0;

    public bool HasFragments => buyInFragmentId >= 1 && priceInFragment >= 1;

    /// <summary>What is charged where only one currency is: the coins, or else the diamonds. Null when it has neither.</summary>
    public (ItemID Item, int Amount)? Currency => this switch
    {
        { priceInCoin: >= 1 } => (ItemID.Coin, priceInCoin),
        { priceInDiamond: >= 1 } => (ItemID.Diamond, priceInDiamond),
        _ => null,
    };
}
