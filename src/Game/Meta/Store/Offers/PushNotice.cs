namespace Tumbleway.Game;

/// <summary>A sentence about a thing that is offered: a row of "pushNoticeCfg".</summary>
public sealed class PushNotice
{
    /// <summary>The answer when nothing fits.</summary>
    public static readonly PushNotice Empty = new() { message = "", itemId = -1, type = -1 };

    [RowId] public int id;
    [Names<LangVersionItem>] public string message = "";
    [Names<Item>] public int itemId = 31;

    /// <summary>The item's level that it speaks of; -1 for any.</summary>
    public int level = -1;

    /// <summary>A <see cref="PushTypes"/>.</summary>
    public int type = 1;
}
