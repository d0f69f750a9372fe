namespace Tumbleway.Game;

/// <summary>What a runner collects; each value is the slot that counts it.</summary>
public enum PickUpType
{
    Coin = G_DataType.Coin_Collection,
    Diamond = G_DataType.Diamond_Collectdion,
    Score = G_DataType.Score_Game,
    Fragment = G_DataType.Collect_Fragment,
    Card = G_DataType.Card,
    Box = G_DataType.Box,
    LotteryTicket = G_DataType.LotteryTicket,
}
