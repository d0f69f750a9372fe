namespace Tumbleway.Game;

/// <summary>One dialogue: a row of the table "speakModelLevels".</summary>
public sealed class SpeakModelLevel
{
    [RowId]
    public int ID;

    /// <summary>The ids of its lines, parted by commas.</summary>
    [Names<SpeakItem>] public string speaks = "";

    public bool onlyOne = true;
    public bool Background;

    /// <summary>A tap or the back key goes on to the next line.</summary>
    public bool Break = true;

    public List<int> speaksList => [.. speaks.Split(',').Where(piece => int.TryParse(piece, out _)).Select(int.Parse)];
}
