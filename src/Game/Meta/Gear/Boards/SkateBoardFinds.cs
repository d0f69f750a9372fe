namespace Tumbleway.Game;

public sealed partial class SkateBoardManager
{
    private readonly Dictionary<int, int> gots = [];
    private readonly BoardDrops pieces;
    private readonly BoardDrops materials;
    private bool isStart;
    private bool isReborn;

    public event Action<int, int>? GameGetPieceAndMatEvent;

    public bool ShowUI { get; private set; }

    public bool IsSkateboardPiece(int itemId) => datas.Values.Any(board => board.Pieces.Contains(itemId));

    public bool CheckHaveLackPiece() => Locked.Any(board => board.Pieces.Exists(IsMissing));

    public bool CheckHaveLackPiece(int board) => MissingOf(board).Count > 0;

    public bool CkeckSkateBoardCollectFull() =>
        datas.Values.Any(board => CkeckSkateBoardCollectFull(board) && ItemManager.instance.GetItem(board.Id).Count > 0);

    public bool CkeckSkateBoardCollectFull(ISkateBoardUIData board) => board.Pieces.Count > 0 && !board.Pieces.Exists(IsMissing);

    public bool IsNewPiece(int id) => saveHandler.IsNewPiece(id);

    public bool HaveNewPiece() => Locked.Any(board => board.Pieces.Exists(IsNewPiece));

    public bool HaveNewPiece(int board) => GetData(board) is { IsUnlock: false } data && data.Pieces.Exists(IsNewPiece);

    public void CleanNewPiece(int id) => saveHandler.RemoveNewPiece(id);

    public bool RandomPieceAndMaterial(out int id) => Draw(AllMissing(), Profile.WatchADGotPieceRate, out id);

    public bool RandomPieceAndMaterial(int board, out int id) => Draw(MissingOf(board), Profile.WatchADGotPieceRate, out id);

    public bool RandomPieceAndMaterialWithoutProbability(out int id) => Draw(AllMissing(), materialRate: 0, out id);

    public bool RandomPieceAndMaterialWithoutProbability(int board, out int id) => Draw(MissingOf(board), materialRate: 0, out id);

    public bool CheckTouchVIPWatchADMax() => saveHandler.WatchADVIPMaxWithSkate.Today >= Profile.VIPWatchADWithSkateBoardMax;

    /// <summary>The first piece of a VIP's day is sure, the others are drawn; for everybody else pieces and parts take turns.</summary>
    public void WatchADGetPiece(int position, int board, Action<int>? success, Action<string>? fail)
    {
        if (Profile.userisVip && CheckTouchVIPWatchADMax())
        {
            fail?.Invoke("SkateBoardPieceMax");
            return;
        }

        UniversalVideoManager.PlayVideo(position, 0, 0, watched =>
        {
            if (watched)
            {
                var id = GrantForVideo(board);
                success?.Invoke(id);
            }
        });
    }

    public void GameStart(bool showUI)
    {
        ShowUI = showUI;
        pieces.Start(
            (Profile.GameRefreshPieceIntervalMin, Profile.GameRefreshPieceIntervalMax), Profile.GameGotPieceMax, Profile.GameGotPieceRate);
        materials.Start(
            (Profile.GameRefreshMatIntervalMin, Profile.GameRefreshMatIntervalMax), Profile.GameGotMatMax, Profile.GameGotMatRate);
        (isStart, isReborn) = (true, false);
        gots.Clear();
        CallBack?.Invoke();
    }

    public void GameUpdate(float seconds)
    {
        if (isStart)
        {
            pieces.Update(seconds);
            materials.Update(seconds);
        }
    }

    public void GameReset()
    {
        if (isStart)
        {
            pieces.Release();
            materials.Release();
        }
    }

    public void GameReborn()
    {
        if (isStart && CheckHaveLackPiece())
        {
            isReborn = true;
            pieces.Hasten();
        }
    }

    public void GameEnd()
    {
        isStart = false;
        gots.Clear();
    }

    public bool GameTryCreatePiece(out int itemId, out bool isReborn)
    {
        (itemId, isReborn) = (0, false);
        if (pieces.IsWaiting)
        {
            (isReborn, this.isReborn) = (this.isReborn, false);
            pieces.Take(counts: !isReborn);
            if (AllMissing() is [_, ..] missing)
            {
                itemId = Chance.Pick(missing);
                return true;
            }
        }
        if (!materials.IsWaiting)
        {
            return false;
        }
        materials.Take(counts: true);
        itemId = LvUpMaterial;
        return true;
    }

    public void GameAddPiece(int itemId, int count)
    {
        using (Settings.Together())
        {
            AddPiece(itemId, count);
            saveHandler.GameWithPiece.Today += count;
        }
        Tell(itemId, count);
    }

    public void GameAddMat(int itemId, int count)
    {
        using (Settings.Together())
        {
            ItemManager.instance.AddItem(itemId, count);
            saveHandler.GameWithMat.Today += count;
        }
        Tell(itemId, count);
    }

    public void RebornAddPiece(int itemId)
    {
        AddPiece(itemId, 1);
        CountFind(itemId);
    }

    public IReadOnlyDictionary<int, int> GetGameGots() => gots;

    public void DoubleGameGot()
    {
        if (gots.TryGetValue(LvUpMaterial, out var count))
        {
            using var together = Settings.Together();
            ItemManager.instance.AddItem(LvUpMaterial, count);
            saveHandler.GameWithMat.Today += count;
        }
    }

    private static bool IsMissing(int piece) => ItemManager.instance.GetItem(piece).Count < 1;

    /// <param name="materialRate">The chance that it is parts although a piece is missing.</param>
    private static bool Draw(List<int> missing, float materialRate, out int id)
    {
        var isPiece = missing.Count > 0 && !Chance.Happens(materialRate);
        id = isPiece ? Chance.Pick(missing) : LvUpMaterial;
        return isPiece;
    }

    private List<int> AllMissing() => [.. Locked.SelectMany(board => board.Pieces).Where(IsMissing)];

    private List<int> MissingOf(int board) => GetData(board) is { IsUnlock: false } data ? data.Pieces.FindAll(IsMissing) : [];

    private int GrantForVideo(int board)
    {
        using var together = Settings.Together();
        bool isPiece;
        var id = LvUpMaterial;
        if (Profile.userisVip)
        {
            isPiece = Draw(MissingOf(board), saveHandler.WatchADVIPMaxWithSkate.Today > 0 ? Profile.WatchADGotPieceRate : 0, out id);
            saveHandler.WatchADVIPMaxWithSkate.Today++;
        }
        else
        {
            isPiece = saveHandler.WatchAD.Today % 2 == 0 && Draw(MissingOf(board), materialRate: 0, out id);
            saveHandler.WatchAD.Today++;
        }

        if (isPiece)
        {
            AddPiece(id, 1);
        }
        else
        {
            ItemManager.instance.AddItem(LvUpMaterial, 1);
        }
        return id;
    }

    private void AddPiece(int itemId, int count)
    {
        using var together = Settings.Together();
        ItemManager.instance.AddItem(itemId, count);
        saveHandler.AddNewPiece(itemId);
    }

    private void Tell(int itemId, int count)
    {
        CountFind(itemId);
        GameGetPieceAndMatEvent?.Invoke(itemId, count);
    }

    private void CountFind(int itemId) => gots[itemId] = gots.GetValueOrDefault(itemId) + 1;
}
