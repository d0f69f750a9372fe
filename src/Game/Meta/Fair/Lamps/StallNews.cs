namespace Tumbleway.Game;

/// <summary>A line of news that a stall may tell.</summary>
public abstract class StallNews
{
    [RowId]
    public int id;
    [Names<LangVersionItem>] public string desc = "";
    public string itemname = "";
    public int itemnum;
    public int chance;
}
