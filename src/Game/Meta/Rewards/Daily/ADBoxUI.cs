namespace Tumbleway.Game;

/// <summary>The surprise of the day: pieces of a jigsaw, coins or diamonds, for a video.</summary>
public sealed class ADBoxUI : Panel<ADBoxUI>, IPreviewed
{
    public const string c_name = "UIADBox";

    private const int DepthAboveTop = 200;
    private const int AnyReward = 0;
    private const int MostPieces = 4;

    private static readonly ChestPrize Coins = new((int)ItemID.Coin, 500);
    private static readonly ChestPrize Diamonds = new((int)ItemID.Diamond, 10);

    public Image Icon = null!;
    public JigsawPiece Piece = null!;
    public Label rewardNameText = null!;
    public Label rewardNums = null!;

    public Button Watch = null!;

    private IReadOnlyList<ChestPrize> rewards = [];
    private CallBack_Void? _callback;

    private static DataController Profile => DataController.instance;

    /// <summary>
    /// The kinds that the day has still to offer, and how each is used up. Mechs have no jigsaw that a player could open.
    /// </summary>
    private static List<(Func<IReadOnlyList<ChestPrize>> Draw, Action UseUp)> Kinds =>
    [
        .. new (bool IsOpen, Func<IReadOnlyList<ChestPrize>> Draw, Action UseUp)[]
        {
            (Profile.isGetRoleADBox, () => PiecesOf(PuzzleType.role), () => Profile.isGetRoleADBox = false),
            (Profile.isGetPetADBox, () => PiecesOf(PuzzleType.pet), () => Profile.isGetPetADBox = false),
            (Profile.isGetGoldADBox, () => [Coins], () => Profile.isGetGoldADBox = false),
            (Profile.isGetDiamondADBox, () => [Diamonds], () => Profile.isGetDiamondADBox = false),
        }.Where(kind => kind.IsOpen).Select(kind => (kind.Draw, kind.UseUp)),
    ];

    /// <returns>Whether there is anything left to offer today.</returns>
    public static bool Show(CallBack_Void? callback = null)
    {
        if (Kinds is not [_, ..] kinds)
        {
            return false;
        }

        var (draw, useUp) = Chance.Pick(kinds);
        useUp();
        var panel = GameHelper.ShowPanelPoor<ADBoxUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        panel._callback = callback;
        panel.Init(draw());
        return true;
    }

    public void OnClickGetReward() => UniversalVideoManager.PlayVideo(AnyReward, 0, 0, wasWatched =>
    {
        if (wasWatched && rewards.Count > 0)
        {
            GetReward();
            OnClose();
        }
    });

    public void OnClose()
    {
        rewards = [];
        GameHelper.HidePanelPoor(c_name);
        (var closed, _callback) = (_callback, null);
        closed?.Invoke();
    }

    void IPreviewed.Preview() => Init(PiecesOf(PuzzleType.role));

    /// <summary>Missing pieces of an unfinished jigsaw; diamonds when there is none.</summary>
    private static IReadOnlyList<ChestPrize> PiecesOf(PuzzleType kind)
    {
        if (PuzzleManger.instance.UnacquiredPuzzleItemList(kind) is not [_, ..] open)
        {
            return [Diamonds];
        }
        var pieces = Chance.Pick(open).UnacquiredPuzzlePieceList()
            .TakeLast(MostPieces).Select(piece => new ChestPrize(piece.itemId, 1)).ToList();
        return pieces.Count > 0 ? pieces : [Diamonds];
    }

    private void Init(IReadOnlyList<ChestPrize> drawn)
    {
        rewards = drawn;
        var first = ItemManager.instance.GetItem(drawn[0].itemId);
        Icon.Owner.Active = !PuzzleManger.instance.ShowPiece(first.itemId, Piece);
        GameHelper.SetSpriteCustom(Icon, first.spriteName);
        rewardNameText.Text = first.name;
        rewardNums.Text = $"+{drawn.Sum(prize => prize.count)}";
        Watch.OfferVideo(UniversalVideoManager.isAdsOpen(AnyReward), "ShopWatch");
    }

    private void GetReward()
    {
        using (Settings.Together())
        {
            foreach (var prize in rewards)
            {
                Prizes.Give(prize.itemId, prize.count);
            }
        }

        // Each piece of a jigsaw is counted by itself.
        foreach (var prize in rewards)
        {
            GameHelper.ShowGain(prize.itemId, prize.count, from: Icon.Owner);
        }
        MusicManager.instance.PlayGetReward();
        rewards = [];
    }
}
