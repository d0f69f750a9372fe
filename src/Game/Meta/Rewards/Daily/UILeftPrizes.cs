namespace Tumbleway.Game;

/// <summary>Shows in the hub what an earlier day has brought: each deed ticked off, and the prizes for all of them. They are paid already.</summary>
public sealed class UILeftPrizes : Panel<UILeftPrizes>, IPreviewed
{
    public const string c_name = "UILeftPrizes";

    /// <summary>Of the example.</summary>
    private const int LumaPiece = 1047;

    // More than so many beside each other are smaller, and fewer larger, up to a share.
    private const float DeedsAtFullSize = 4.6f;
    private const float PrizesAtFullSize = 3;
    private const float Largest = 1.2f;

    // A busy evening has two lines.
    private const int MostInALine = 6;
    private const float LargestInTwoLines = 0.8f;

    /// <summary>One for each deed; further ones are copied from the first.</summary>
    public List<RewardItemUI> Deeds = [];

    /// <summary>One for each kind of prize, as well.</summary>
    public List<RewardItemUI> Prizes = [];

    public HeroPortrait Hero = null!;
    public Confetti Joy = null!;

    public static void Show(List<string> deeds, List<Item> prizes)
    {
        prizes.Await();
        GameHelper.ShowPanelPoor<UILeftPrizes>(c_name).Init(deeds, prizes);
        Readiness.Show();
    }

    public void OnClose() => Prizes.SendHome(c_name);

    void IPreviewed.Preview() => Init(
        ["coin", "jump", "flag", "letters", "crown"],
        [
            ItemManager.instance.CloneItem(ItemID.Coin, 700),
            ItemManager.instance.CloneItem(ItemID.Diamond, 8),
            ItemManager.instance.CloneItem(LumaPiece, 2),
        ]);

    private void Init(List<string> deeds, List<Item> prizes)
    {
        Deeds.ShowFirst(deeds.Count);
        foreach (var (cell, picture) in Deeds.Zip(deeds))
        {
            cell.init(picture, "", isShowOther: true);
        }
        Prizes.Show(prizes);
        var perLine = deeds.Count > MostInALine ? (deeds.Count + 1) / 2 : deeds.Count;
        Deeds[0].Owner.Parent!.Require<LineUp>().PerLine = perLine;
        Fit(Deeds, perLine, DeedsAtFullSize, perLine < deeds.Count ? LargestInTwoLines : Largest);
        Fit(Prizes, prizes.Count, PrizesAtFullSize, Largest);
        Hero.Show(RoleManager.instance.ICurrentID);
        Joy.Play();
        MusicManager.PlayOneShotUI("newBest");
    }

    private static void Fit(List<RewardItemUI> cells, int count, float atFullSize, float largest) =>
        cells[0].Owner.Parent!.Parent!.LocalScale = new(MathF.Min(largest, atFullSize / count));
}
