namespace Tumbleway.Game;

/// <summary>Greets a player whose last run broke off with the program, and shows what it had won. That is paid already.</summary>
public sealed class UIKeptRun : Panel<UIKeptRun>, IPreviewed
{
    public const string c_name = "UIKeptRun";

    /// <summary>Coins and diamonds.</summary>
    public List<RewardItemUI> Prizes = [];

    public HeroPortrait Hero = null!;

    public static void Show(IReadOnlyList<Item> prizes)
    {
        prizes.Await();
        GameHelper.ShowPanelPoor<UIKeptRun>(c_name).Init(prizes);
    }

    public void OnClose() => Prizes.SendHome(c_name);

    void IPreviewed.Preview() => Init([ItemManager.instance.CloneItem(ItemID.Coin, 1260), ItemManager.instance.CloneItem(ItemID.Diamond, 3)]);

    private void Init(IReadOnlyList<Item> prizes)
    {
        Prizes.Show(prizes);
        Hero.Show(RoleManager.instance.ICurrentID);
        MusicManager.PlayOneShotUI("getRewardClip");
    }
}
