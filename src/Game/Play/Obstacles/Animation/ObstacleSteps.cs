namespace Tumbleway.Game;

/// <summary>
/// A list of steps that show, hide, move, turn and animate an obstacle's parts, some at once and some as the hero comes.
/// </summary>
[Inline]
public sealed class ObstacleSteps
{
    public ObstacleMoreData[] moreDataList = [];

    private readonly PartMovers movers = new();

    /// <summary>Seconds before the hero arrives at which the list starts; 0 starts it at once.</summary>
    private float moreDataActiveTime;

    private int moreDataInd;
    private float moreGapTime;

    public void Deserialize(ObstacleComponentFieldInfo info)
    {
        for (var i = 0; i < Math.Min(moreDataList.Length, info.moreDataList.Length); i++)
        {
            moreDataList[i].SetData(info.moreDataList[i]);
        }
    }

    public void Serialize(ObstacleComponentFieldInfo info) => info.moreDataList = Array.ConvertAll(moreDataList, step =>
    {
        var copy = new ObstacleMoreData();
        copy.SetData(step);
        return copy;
    });

    public void EnableMoreDataList(ObstacleComponent obstacle)
    {
        movers.Clear();
        moreDataActiveTime = 0;
        foreach (var step in moreDataList)
        {
            if (step.state == ObstacleMoreState.初始化)
            {
                UpdateMoreDataItemType(step, obstacle);
            }
        }
    }

    /// <returns>Whether the list runs now; a step that hides the obstacle itself sends it back to waiting.</returns>
    public bool TryStart(ObstacleComponent obstacle)
    {
        if (moreDataActiveTime <= 0 || obstacle.Owner.IsReachedWithin(moreDataActiveTime))
        {
            (obstacle.Enabled, moreDataInd, moreGapTime) = (true, 0, 0);
            UpdateMoreDataItem(obstacle);
        }
        return obstacle.Enabled;
    }

    public void Update(ObstacleComponent obstacle)
    {
        movers.Update(Clock.Delta);
        moreGapTime -= Clock.Delta;
        UpdateMoreDataItem(obstacle);
    }

    private void UpdateMoreDataItem(ObstacleComponent obstacle)
    {
        for (; moreDataInd < moreDataList.Length && moreGapTime <= 0; moreDataInd++)
        {
            if (moreDataList[moreDataInd] is { state: ObstacleMoreState.激活 } step)
            {
                UpdateMoreDataItemType(step, obstacle);
                moreGapTime = step.gapTime;
            }
        }
    }

    private void UpdateMoreDataItemType(ObstacleMoreData step, ObstacleComponent obstacle)
    {
        if (step.target is not { } part)
        {
            return;
        }

        switch (step.type)
        {
            case ObstacleMoreItemType.显示 when part == obstacle.Owner:
                moreDataActiveTime = step.time;
                break;
            case ObstacleMoreItemType.隐藏 when part == obstacle.Owner:
                obstacle.Enabled = false;
                break;
            case ObstacleMoreItemType.显示 or ObstacleMoreItemType.隐藏:
                part.Active = step.type == ObstacleMoreItemType.显示;
                break;
            case ObstacleMoreItemType.移动:
                movers.Move(part, step.Vec, step.time);
                break;
            case ObstacleMoreItemType.旋转:
                movers.Turn(part, step.Vec, step.time);
                break;
            case ObstacleMoreItemType.动画 when step.str is { Length: > 0 } clip:
                part.Get<ClipPlayer>()?.Play(clip);
                break;
        }
    }
}
