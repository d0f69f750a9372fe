namespace Tumbleway.Game;

/// <summary>The registry of hats.</summary>
public sealed class HatManager() : Wardrobe<HatConfig>("HatAttrs", HatConfig.c_tag, "cur_hat_itemID")
{
    public static HatManager instance => field ??= new HatManager();

    /// <param name="index">From 1.</param>
    public HatConfig? getHatConfigByIndex(int index) => IData.OfType<HatConfig>().FirstOrDefault(hat => hat.index == index);

    public int getHatConfigCount() => IData.Count;

    public bool isBuySomeThing() => IData.Any(hat => hat.isGet());
}
