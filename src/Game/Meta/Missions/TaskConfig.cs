namespace Tumbleway.Game;

/// <summary>A delivery to a city.</summary>
public sealed class TaskConfig
{
    public int taskId;
    public string city = "";

    /// <summary>1 when it is done.</summary>
    public int state;

    /// <summary>The reward, with its count.</summary>
    public Item s_Item = new();
}
