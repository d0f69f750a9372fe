namespace Tumbleway.Game;

/// <summary>What the jigsaw screen needs to know of a jigsaw, be it one of heroes and pets or of the skateboards.</summary>
public abstract record Jigsaw(string Name, Sprite? Picture, IReadOnlyList<int> Pieces)
{
    public abstract bool IsGot { get; }

    public bool IsFull => Pieces.Index().All(piece => Held(piece.Index) >= Amount(piece.Index));

    public abstract int Amount(int place);

    public int Held(int place) => ItemManager.instance.GetItem(Pieces[place]).Count;

    /// <summary>A full set becomes the prize as soon as it is seen; otherwise the player puts it together.</summary>
    public abstract bool FinishesByItself { get; }

    public virtual bool IsNew(int place) => false;

    /// <summary>The player has seen that piece.</summary>
    public virtual void NoteSeen(int place) { }

    /// <summary>Turns a full set into the prize, once.</summary>
    public abstract bool Finish();

    /// <summary>Whoever is on the picture is heard when it is looked at.</summary>
    public virtual void Greet() { }

    /// <summary>Greets who has come.</summary>
    public abstract void Welcome();

    /// <summary>Plays a video for a piece.</summary>
    /// <param name="found">Hears the place of the piece, or -1 when something else came.</param>
    public abstract void WatchForPiece(Action<int> found);
}

/// <inheritdoc/>
public sealed record PrizeJigsaw(PuzzleConfig Puzzle) : Jigsaw(Puzzle.Iitem.NameIn(0), Puzzle.Picture, Puzzle.groupItems)
{
    public override bool IsGot => Puzzle.isGet();

    public override bool FinishesByItself => true;

    public override int Amount(int place) => Puzzle.ItemMaxs[place];

    public override bool Finish() => Puzzle.OnLoadAward();

    public override void Greet()
    {
        if (Puzzle.PuzzleType == PuzzleType.role)
        {
            MusicManager.instance.PlayLaughtPuzzle(Hero);
        }
        else if (Puzzle.PuzzleType == PuzzleType.pet)
        {
            MusicManager.instance.PlaySelectPet(Puzzle.giftID);
        }
    }

    /// <summary>The show for somebody new names them.</summary>
    public override void Welcome()
    {
        if (Puzzle.PuzzleType == PuzzleType.role)
        {
            MusicManager.instance.PlayerRoleSound(Hero);
        }
        else
        {
            Greet();
        }
    }

    private int Hero => Puzzle.giftID - RoleManager.FirstRoleId;

    /// <summary>The last piece that is still wanted.</summary>
    public override void WatchForPiece(Action<int> found)
    {
        var wanted = Enumerable.Range(0, Pieces.Count).LastOrDefault(place => !Puzzle.HasEnough(place));
        UniversalVideoManager.PlayVideo(CommonVideoType.SkateboardPieces, Pieces[wanted], 1, wasWatched =>
        {
            if (wasWatched)
            {
                found(wanted);
            }
        });
    }
}

/// <inheritdoc/>
public sealed record BoardJigsaw(SkateBoardUIData Board) : Jigsaw(Board.Name, Sprite.Find(Board.Icon), [.. Board.Pieces.Order()])
{
    public override bool IsGot => Board.IsUnlock;

    private static ISkateBoardManager Boards => DataController.instance.SkateBoardMgr!;

    public override bool FinishesByItself => false;

    public override int Amount(int place) => 1;

    public override bool IsNew(int place) => Boards.IsNewPiece(Pieces[place]);

    public override void NoteSeen(int place) => Boards.CleanNewPiece(Pieces[place]);

    /// <summary>The board itself takes the picture's place.</summary>
    public override void Welcome() => MusicManager.PlayOneShotUI("boardReady");

    public override bool Finish()
    {
        if (IsGot || !IsFull)
        {
            return false;
        }

        using var together = Settings.Together();
        Board.dealSuccess(DealReason.Unlock, 1);
        return true;
    }

    public override void WatchForPiece(Action<int> found) => Boards.WatchADGetPiece(
        (int)CommonVideoType.SkateboardPieces, Board.Id,
        item =>
        {
            GameHelper.ShowGain(item, 1);
            found(Pieces.Index().FirstOrDefault(piece => piece.Item == item, (Index: -1, Item: 0)).Index);
        },
        GameHelper.ShowAlertTipWithKey);
}
