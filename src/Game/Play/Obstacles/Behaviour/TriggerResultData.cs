namespace Tumbleway.Game;

/// <summary>The measures and parts that an obstacle's contact result works with.</summary>
[Inline]
public sealed class TriggerResultData
{
    /// <summary>What it turns into, or the burst that it leaves when it is collected.</summary>
    public Template? newPrefab;

    // Knocking away; a bounce takes the last two.
    public ObstacleAnimClipData triggerAnimClip = new();
    public float upSpeed = 15;
    public float flySpeed = 15;
    public float gravity = 15;

    // Bouncing. The parent of the start is the visible pad.
    public SceneObject? bounceTarget;
    public SceneObject? bounceStart;
    public SceneObject? openMechanism1;
    public SceneObject? openMechanism2;
    public SceneObject? openMechanism3;
    public SceneObject? openMechanism4;
    public int mechanismCount; // one bit for each part that is shown instead of the pad
    public bool isCanShift;

    public float accTime = 0.7f;
    public SceneObject[] pickupTrigger = [];

    public void Deserialize(TriggerResult result, ObstacleComponentFieldInfo info)
    {
        switch (result)
        {
            case TriggerResult.加速 or TriggerResult.减速:
                accTime = info.accTime;
                break;
            case TriggerResult.弹跳:
                ReadBounce(info);
                break;
            case TriggerResult.生成收集物组 when info.pickupTrigger is [_, ..]: // no file holds them: the template's own stay
                pickupTrigger = info.pickupTrigger;
                break;
        }
    }

    public void Serialize(TriggerResult result, ObstacleComponentFieldInfo info)
    {
        switch (result)
        {
            case TriggerResult.加速 or TriggerResult.减速:
                info.accTime = accTime;
                break;
            case TriggerResult.弹跳:
                WriteBounce(info);
                break;
            case TriggerResult.生成收集物组:
                info.pickupTrigger = pickupTrigger;
                break;
        }
    }

    private void ReadBounce(ObstacleComponentFieldInfo info)
    {
        (mechanismCount, isCanShift, flySpeed, gravity) = (info.mechanismCount, info.isCanShift, info.flySpeed, info.gravity);
        bounceTarget?.LocalPosition = info.bounceTarget;
        bounceStart?.LocalPosition = info.bounceStart;
        bounceStart?.Parent?.Active = mechanismCount == 0;
        Place(openMechanism1, 0, info.openMechanism1);
        Place(openMechanism2, 1, info.openMechanism2);
        Place(openMechanism3, 2, info.openMechanism3);
        Place(openMechanism4, 3, info.openMechanism4);

        void Place(SceneObject? part, int bit, Vector3 position)
        {
            part?.LocalPosition = position;
            part?.Active = (mechanismCount & 1 << bit) != 0;
        }
    }

    private void WriteBounce(ObstacleComponentFieldInfo info)
    {
        (info.isCanShift, info.flySpeed, info.gravity) = (isCanShift, flySpeed, gravity);
        (info.bounceTarget, info.bounceStart) = (bounceTarget?.LocalPosition ?? default, bounceStart?.LocalPosition ?? default);
        info.openMechanism1 = Note(openMechanism1, 0);
        info.openMechanism2 = Note(openMechanism2, 1);
        info.openMechanism3 = Note(openMechanism3, 2);
        info.openMechanism4 = Note(openMechanism4, 3);

        Vector3 Note(SceneObject? part, int bit)
        {
            info.mechanismCount |= part is { Active: true } ? 1 << bit : 0;
            return part?.LocalPosition ?? default;
        }
    }
}
