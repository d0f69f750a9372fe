namespace Tumbleway.Game;

/// <summary>A prize of the card game: a row of "GuessConfigList", whose ids are the places of the rows.</summary>
public sealed class GuessConfig
{
    [RowId]
    public int id;

    /// <summary>What a guess costs.</summary>
    [Names<Item>] public int use_itemid;
    public int use_itemnum;

    [Names<Item>] public int rewarditem_id;

    /// <summary>The stall that the game belongs to.</summary>
    public int competition_version;

    public string imagepath = "";

    /// <summary>For each number of stars the chance in percent, with 49 for exactly half; as many as the row has stars.</summary>
    public string chances = "";

    public string fromserver = "N";

    /// <summary>"Y": the stars are kept.</summary>
    public string ifsavestars = "Y";

    /// <summary>What it costs to go on after a wrong guess.</summary>
    [Names<Item>] public int continue_itemid;
    public int coutinue_itemnum;

    /// <summary>"Y": the prize is won once.</summary>
    public string ifsingle = "N";

    public List<int> Chances => NumberList.Parse<int>(chances);

    public int StarCount => Chances.Count;

    public bool KeepsStars => ifsavestars == "Y";

    public bool CanBePaid => ItemManager.instance.GetItem(use_itemid).Count >= use_itemnum;

    /// <summary>The prize can't be won again.</summary>
    public bool IsWon => ifsingle == "Y" && ItemManager.instance.GetItem(rewarditem_id).Count > 0;
}

/// <summary>A colour of the lamps round the cards, found by its place.</summary>
public sealed class PaoMaDengColorsConfig : LampColour;

/// <summary>A line of news of the card stall.</summary>
public sealed class GuessBroadCastConfig : StallNews;

/// <summary>What a host of the card game provides.</summary>
public interface UIGuessInf
{
    void OpenShop(int itemId);

    string GetUserIdFromLocal();

    bool GetGuessResultFromServer(int guessConfigId);

    void ConnectServerToGetGuessResult(string userid, int guessConfigId);

    void DoGetBigReward();

    void SendEmailToPlayer();
}

public enum GuessState
{
    ChooseStart,
    Choosing,
    Choosed,
    Refreshing,
}

public enum GuessResult
{
    Win,
    Lose,
    BigWin,
}
