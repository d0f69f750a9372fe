namespace Tumbleway.Game;

/// <summary>A number of tokens that something costs.</summary>
public readonly record struct TokenPrice(int ItemId, int Amount)
{
    public Item Token => ItemManager.instance.GetItem(ItemId);

    public bool IsCovered => Token.Count >= Amount;

    /// <summary>Takes the tokens and grants what they pay for, both or neither.</summary>
    /// <returns>False if there are too few.</returns>
    public bool Pay(Action grant)
    {
        if (!IsCovered)
        {
            return false;
        }

        using var together = Settings.Together();
        ItemManager.instance.AddItem(ItemId, -Amount);
        grant();
        return true;
    }
}
