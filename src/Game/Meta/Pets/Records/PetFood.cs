namespace Tumbleway.Game;

/// <summary>Something that a pet could grow by. No pet is ever hungry.</summary>
public sealed class PetFood
{
    public const int FirstItem = 71;

    public int m_Exp = 100;

    /// <summary>The price of a few and of many: "COUNT_PRICE".</summary>
    public string m_priceLess = "10_12";
    public string m_priceMore = "50_13";

    [RowId] public int m_ItemId = FirstItem;

    public int m_FoodId => m_ItemId - FirstItem;
}
