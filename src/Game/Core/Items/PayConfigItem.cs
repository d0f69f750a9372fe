namespace Tumbleway.Game;

/// <summary>A price: a row of the table "pay_config".</summary>
public sealed class PayConfigItem
{
    [RowId]
    public int id;
    public string desc = "desc";
    public int priceInCoin;
    public int priceInDiamond;
    public float priceInMoney;

    /// <summary>The item that <see cref="priceInFragment"/> counts.</summary>
    public int buyInFragmentId;
    public int priceInFragment;
    public int priceInLess;
}
