namespace Tumbleway.Game;

/// <summary>
/// What single eggs cost and hold: the one row of "openEggConfig". Prices are "one,ten", the ids of two prices. Items are
/// "id_count_rate,…", where a negative id stands for the fragments that the player collects.
/// </summary>
public sealed class OpenEggConfig
{
    [RowId]
    public int id;
    [Names<PayConfigItem>] public string roleEggPrice = "";
    public string roleEggItems = "";
    [Names<PayConfigItem>] public string petEggPrice = "";
    public string petEggItems = "";
    [Names<PayConfigItem>] public string evolveEggPrice = "";
    public string evolveEggItems = "";
    [Names<PayConfigItem>] public string weaponEggPrice = "";
    public string weaponEggItems = "";
}
