namespace Tumbleway.Game;

/// <summary>The surprise of the day: pieces of a jigsaw, coins or diamonds, for a video.</summary>
public sealed class ADBoxUI : Panel<ADBoxUI>, IPreviewed
{
    public const string c_name = "UIADBox";

    private const int DepthAboveTop = 200;
    private const int AnyReward = 0;
    private const int MostPieces = 4;

    // Seconds.
    private const float BetweenPieces = 0.3f;
    private const float Admired = 1;
    private const float Coming = 0.4f;

    // Where the jigsaw and its name stand, counted from the panel's top, and how large it is: above the offer, and alone as it fills.
    private static readonly (float Board, float Size, float Name) Offered = (-284, 0.72f, -532);
    private static readonly (float Board, float Size, float Name) Filling = (-410, 0.96f, -756);

    private static readonly ChestPrize Coins = new((int)ItemID.Coin, 500);
    private static readonly ChestPrize Diamonds = new((int)ItemID.Diamond, 10);

    public LayoutRect Light = null!;
    public Image Icon = null!;

    /// <summary>The picture into which the pieces belong, and the pieces that are won.</summary>
    public SceneObject Jigsaw = null!;
    public LayoutRect Board = null!;
    public Image Whole = null!;
    public List<PuzzleMsg> Places = [];
    public List<JigsawPiece> Won = [];
    public Confetti Sparks = null!;

    /// <summary>Who is on the picture, or what the prize is called.</summary>
    public Label rewardNameText = null!;
    public Label rewardNums = null!;
    public Label Words = null!;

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
        this.StopAllRoutines();
        rewards = drawn;
        var first = ItemManager.instance.GetItem(drawn[0].itemId);
        var puzzle = PuzzleManger.instance.OfPiece(first.itemId);
        Jigsaw.Active = puzzle is not null;
        Icon.Owner.Active = rewardNums.Owner.Active = puzzle is null;
        (rewardNameText.Text, rewardNums.Text) =
            (puzzle is null ? "" : GameHelper.Format("PuzzleOf", puzzle.Iitem.LocalName()), $"+{drawn[0].count}");
        Words.Text = GameHelper.Format(
            FilmSign.WordsAt(AnyReward, puzzle is null ? "SurpriseAsks" : drawn.Count == 1 ? "SurprisePiece" : "SurprisePieces"), drawn.Count);
        if (puzzle is null)
        {
            GameHelper.SetSpriteCustom(Icon, first.spriteName);
        }
        else
        {
            Whole.Sprite = puzzle.Picture;
            Approach(0);
            ShowPlaces(puzzle);
            Won[0].Owner.Parent!.Active = true;
            foreach (var (index, piece) in Won.Index())
            {
                piece.Owner.Active = index < drawn.Count && PuzzleManger.instance.ShowPiece(drawn[index].itemId, piece);
            }
        }
        Words.Owner.Active = Watch.Owner.Parent!.Active = true;
        Watch.OfferVideo(UniversalVideoManager.isAdsOpen(AnyReward), "ShopWatch");
    }

    /// <param name="way">From 0, where it is offered, to 1, where it fills.</param>
    private void Approach(float way)
    {
        // A card that has opened is less high, and has the jigsaw at a side.
        var aside = Jigsaw.LocalPosition.X;
        var filling = aside == 0 ? Filling : Offered;
        Board.At = new(-aside * way, float.Lerp(Offered.Board, filling.Board, way));
        Board.Owner.LocalScale = new(float.Lerp(Offered.Size, filling.Size, way));
        rewardNameText.Layout.At = new(-aside * way, float.Lerp(Offered.Name, filling.Name, way));
        Light.At = Light.At with { X = -aside * way };
    }

    private void ShowPlaces(PuzzleConfig puzzle)
    {
        foreach (var (place, view) in Places.Index())
        {
            view.Home.ItemId = puzzle.groupItems[place];
            ShowPlace(puzzle, place);
        }
    }

    private void ShowPlace(PuzzleConfig puzzle, int place) => Places[place].Init(
        puzzle.Picture, place, ItemManager.instance.GetItem(puzzle.groupItems[place]).Count, puzzle.ItemMaxs[place], isNew: false);

    private void GetReward()
    {
        using (Settings.Together())
        {
            foreach (var prize in rewards)
            {
                Prizes.Give(prize.itemId, prize.count);
            }
        }
        MusicManager.instance.PlayGetReward();
        if (PuzzleManger.instance.OfPiece(rewards[0].itemId) is { } puzzle)
        {
            this.StartRoutine(PutIn(puzzle, [.. rewards.Select(static prize => prize.itemId)]));
            rewards = [];
        }
        else
        {
            GameHelper.ShowGain(rewards[0].itemId, rewards[0].count, from: Icon.Owner);
            OnClose();
        }
    }

    /// <summary>One piece after the other drops into its gap.</summary>
    private IEnumerator<Wait> PutIn(PuzzleConfig puzzle, List<int> pieces)
    {
        Words.Owner.Active = Watch.Owner.Parent!.Active = false;
        Tweens.Value(0, 1, Coming, Approach).Eased(Ease.InOutQuad).InRealTime();
        foreach (var (index, piece) in pieces.Index())
        {
            this.StartRoutine(Lay(UIManager.instance.Prizes.Send(piece, 1, Won[index].Layout), puzzle, piece), $"{nameof(Lay)} {index}");
            yield return Wait.RealSeconds(BetweenPieces);
        }
        Won[0].Owner.Parent!.Active = false;
        yield return Wait.RealSeconds(UIManager.instance.Prizes.SecondsLeft + Admired);
        OnClose();
    }

    private IEnumerator<Wait> Lay(float seconds, PuzzleConfig puzzle, int piece)
    {
        yield return Wait.RealSeconds(seconds);
        var place = Places.Find(place => place.Home.ItemId == piece)!;
        ShowPlace(puzzle, Places.IndexOf(place));
        Sparks.Owner.Position = place.Owner.Position;
        Sparks.Play();
        MusicManager.PlayOneShotUI("goalReward");
    }
}
