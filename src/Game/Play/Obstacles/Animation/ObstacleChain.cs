namespace Tumbleway.Game;

/// <summary>
/// Lets the parts of an obstacle appear, play a clip and move one after another, shortly before the hero arrives.
/// </summary>
[Inline]
public sealed class ObstacleChain
{
    public ObstacleMultiAnimData multiAnimDef = new();
    public ObstacleMultiAnimData[] multiAnimList = [];
    public ObstacleMultiAnimTriggerData multiAnimTriggerData = new();

    private readonly PartMovers movers = new();
    private float multiAnimTimeCurr;
    private int multiAnimInd;

    public void Deserialize(ObstacleComponentFieldInfo info)
    {
        SetData(info.multiAnimTriggerData, info.multiAnimDef, info.multiAnimList);
        foreach (var link in multiAnimList)
        {
            link.animTarget?.LocalPosition = link.animTargetPos;
        }
    }

    public void Serialize(ObstacleComponentFieldInfo info)
    {
        info.multiAnimDef.SetData(multiAnimDef);
        info.multiAnimTriggerData.SetData(multiAnimTriggerData);
        info.multiAnimList = Array.ConvertAll(multiAnimList, link =>
        {
            var copy = new ObstacleMultiAnimData();
            copy.SetData(link);
            copy.animTargetPos = link.animTarget?.LocalPosition ?? link.animTargetPos;
            return copy;
        });
    }

    /// <summary>Takes over another chain's timing; each link keeps its own part.</summary>
    public void SetData(ObstacleChain other) => SetData(other.multiAnimTriggerData, other.multiAnimDef, other.multiAnimList);

    public void EnableMultiAnim(ObstacleComponent obstacle)
    {
        if (ObstacleComponentTestTool.CheckItem(obstacle))
        {
            SetData(ObstacleComponentTestTool.GetTarget()!.Chain);
        }

        movers.Clear();
        foreach (var link in multiAnimList)
        {
            link.animTarget?.Active = link.defShow;
            PlayerOf(link)?.Pose(link.animName, 0);
        }
    }

    public bool TryStart(ObstacleComponent obstacle)
    {
        if (!obstacle.Owner.IsReachedWithin(multiAnimTriggerData.activeTime))
        {
            return false;
        }
        (multiAnimTimeCurr, multiAnimInd) = (0, 0);
        PlayMultiAnim();
        return true;
    }

    public void Update()
    {
        multiAnimTimeCurr -= Clock.Delta;
        PlayMultiAnim();
        movers.Update(Clock.Delta);
    }

    private static ClipPlayer? PlayerOf(ObstacleMultiAnimData link) => link.anim ?? link.animTarget?.GetInChildren<ClipPlayer>();

    private void SetData(ObstacleMultiAnimTriggerData trigger, ObstacleMultiAnimData usual, ObstacleMultiAnimData[] links)
    {
        multiAnimTriggerData.SetData(trigger);
        multiAnimDef.SetData(usual);
        for (var i = 0; i < Math.Min(multiAnimList.Length, links.Length); i++)
        {
            multiAnimList[i].SetData(links[i]);
        }
    }

    private void PlayMultiAnim()
    {
        for (; multiAnimInd < multiAnimList.Length && multiAnimTimeCurr <= 0; multiAnimInd++)
        {
            var link = multiAnimList[multiAnimInd];
            link.animTarget?.Active = link.activeShow;
            if (link is { activeShow: true, animTarget: { } part })
            {
                PlayClip(link, part);
                StartMovers(link, part);
            }
        }
    }

    private void PlayClip(ObstacleMultiAnimData link, SceneObject part)
    {
        if (string.IsNullOrEmpty(link.animName))
        {
            return;
        }

        multiAnimTimeCurr += link.nextTime;
        if (PlayerOf(link) is { } player)
        {
            player[link.animName]?.Speed = link.speed;
            player.Restart(link.animName);
        }
        else
        {
            BriscoLog.Log("找不到动画", multiAnimInd, part.Name); // no clip player found
        }
    }

    private void StartMovers(ObstacleMultiAnimData link, SceneObject part)
    {
        if (link is { isMove: true, moveTime: > 0 })
        {
            movers.Move(part, part.LocalPosition + link.moveVec, link.moveTime);
        }
        if (link is { isRot: true, rotTime: > 0 })
        {
            movers.Turn(part, part.LocalEuler + link.rotVec, link.rotTime);
        }
    }
}
