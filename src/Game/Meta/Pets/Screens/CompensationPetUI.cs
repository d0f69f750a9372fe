namespace Tumbleway.Game;

/// <summary>Hands back what was once spent on pets, see <see cref="PetRefund"/>.</summary>
public sealed class CompensationPetUI : Panel<CompensationPetUI>, IPreviewed
{
    public const string c_name = "CompensationPetPanel";

    private const string PendingKey = "isCollectCompensate";
    private const int DepthAboveTop = 500;

    public Label descriptionLabel = null!;

    private int _diamondNum;
    private int _coinNum;

    /// <summary>Kept until the player has said yes, so that closing the game loses nothing.</summary>
    public static void Show(int diamondNum, int coinNum)
    {
        Settings.SetString(PendingKey, $"{diamondNum}_{coinNum}");
        ShowPending();
    }

    /// <summary>For the title, each time that it opens.</summary>
    public static void ShowPending()
    {
        if (NumberList.Parse<int>(Settings.GetString(PendingKey), separator: '_') is [var diamonds, var coins])
        {
            GameHelper.ShowPanelPoor<CompensationPetUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init(diamonds, coins);
        }
    }

    public void init(int diamondNum, int coinNum)
    {
        (_diamondNum, _coinNum) = (diamondNum, coinNum);
        var (diamonds, coins) = (GameHelper.GetStrByKey("KeyDia"), GameHelper.GetStrByKey("KeyCoin"));
        descriptionLabel.Text = diamondNum >= 1 && coinNum >= 1
            ? GameHelper.Format("CompensationPetDesc2", diamonds, diamondNum, coins, coinNum)
            : GameHelper.Format("CompensationPetDesc1", coinNum >= 1 ? coins : diamonds, Math.Max(coinNum, diamondNum));
    }

    /// <summary>The player's present pets stay as they are.</summary>
    public void OnClose()
    {
        using (Settings.Together())
        {
            if (Settings.GetString(PendingKey) != "")
            {
                Settings.Remove(PendingKey);
                ItemManager.instance.AddItem(ItemID.Coin, _coinNum);
                ItemManager.instance.AddItem(ItemID.Diamond, _diamondNum);
            }
        }
        GameHelper.HidePanelPoor(c_name);
    }

    void IPreviewed.Preview() => init(20, 150);
}
