namespace Tumbleway.Game;

public enum BoxStatus
{
    Empty = -1,
    Locked = 0,

    /// <summary>Its wait has begun.</summary>
    Unlocking = 1,
}

/// <summary>One of the three places for chests from the road.</summary>
public sealed class BoxInGameitem(int boxid, string rewardcount, int waitTime)
{
    private readonly SavedWait wait = new($"OpenGameBoxTime{boxid}", waitTime);

    public int boxid { get; } = boxid;
    public string rewardcount { get; } = rewardcount;

    public BoxStatus boxStatus
    {
        // A place with a damaged value is empty, and is filled anew if the player holds a chest for it.
        get => (BoxStatus)Settings.GetInt(StatusKey, (int)BoxStatus.Empty) is var saved && Enum.IsDefined(saved) ? saved : BoxStatus.Empty;
        set => Settings.SetInt(StatusKey, (int)value);
    }

    public int SecondsLeft => boxStatus == BoxStatus.Unlocking ? wait.SecondsLeft : waitTime;
    public bool IsReady => boxStatus == BoxStatus.Unlocking && wait.IsOver;

    private string StatusKey => $"boxStatus_0{boxid}";

    public void BeginUnlocking()
    {
        using var together = Settings.Together();
        boxStatus = BoxStatus.Unlocking;
        wait.Begin();
    }

    /// <summary>Its wait counts as over.</summary>
    public void BeReady()
    {
        using var together = Settings.Together();
        boxStatus = BoxStatus.Unlocking;
        wait.Forget();
    }

    public void Clear()
    {
        boxStatus = BoxStatus.Empty;
        wait.Forget();
    }
}
