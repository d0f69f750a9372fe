namespace Tumbleway.Game;

/// <summary>The registry of backpacks.</summary>
public sealed class BackpackManager() : Wardrobe<BackpackConfig>("BackpackAttrs", ModelFamily.Backpack, "cur_backpack_itemID")
{
    public static BackpackManager instance => field ??= new BackpackManager();
}
