namespace Tumbleway.Game;

/// <summary>The registry of hats.</summary>
public sealed class HatManager() : Wardrobe<HatConfig>("HatAttrs", HatConfig.c_tag, "cur_hat_itemID")
{
    public static HatManager instance => field ??= new HatManager();

    public bool isBuySomeThing() => IData.Any(hat => hat.isGet());
}
