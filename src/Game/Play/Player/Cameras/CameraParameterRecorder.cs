namespace Tumbleway.Game;

/// <summary>Whether a camera zone belongs to its own obstacle plan, or to every plan of the piece.</summary>
public enum CameraRecorderType
{
    OwnPlan,
    AllPlans,
}

/// <summary>
/// A camera zone: when the hero reaches it, it gives the chase camera its set-up, takes that back, or leads it along a
/// path. What a zone on the road has lent goes back with its piece of road, whatever way the hero took.
/// </summary>
public sealed class CameraParameterRecorder : CameraSettings
{
    public CameraRecorderType type;

    /// <summary>Goes back to the chase camera's own set-up; with <see cref="restoreDemping"/> at this zone's pace.</summary>
    public bool restorePreParam;
    public bool restoreDemping;

    public bool isSkillPush;

    /// <summary>Applied by an enemy stop at <see cref="appearTime"/>, not by contact.</summary>
    public bool isTimeTrigger;
    public float appearTime;

    public bool useSpline;
    public MoveType moveType;
    public bool AutoClose;
    public SceneObject[] mTransforms = [];

    /// <summary>Seconds from each node to the next.</summary>
    public float[] duration = [];

    /// <summary>Metres a second on the way to the first node; 0 cuts to it.</summary>
    public float startSpeed;
    public float endSpeed;

    /// <summary>A path's nodes go along with the hero, or stand in the world.</summary>
    public enum MoveType
    {
        WithHero,
        InWorld,
    }

    private bool IsOwned => Owner.Get<ObstacleComponent>() is not null || Owner.Get<BuildComponent>() is not null;

    public float Duration => duration.Sum();

    /// <summary>Takes over all settings of a road record; its place and its trigger are the plan's business.</summary>
    public void Deserialize(CameraParameterRecorderData data)
    {
        Setup = new CameraParam
        {
            distance = data.distance,
            height = data.height,
            shiftAngle = data.shiftAngle,
            lerpDamping = data.lerpDamping,
            isFollowTarget = data.isFollowTarget,
            isAutoRotate = data.isAutoRotate,
            targetPos = data.targetPos,
            targetRot = data.targetRot,
            fileOfView = data.fileOfView,
            farClipPlane = data.farClipPlane,
            fieldOfViewDamping = data.fieldOfViewDamping,
            distanceDamping = data.distanceDamping,
            heightDamping = data.heightDamping,
            shiftDamping = data.shiftDamping,
            targetPosDamping = data.targetPosDamping,
            targetRotDamping = data.targetRotDamping,
            farDamping = data.farDamping,
        };
        (type, restorePreParam, restoreDemping) = ((CameraRecorderType)data.type, data.restorePreParam, data.restoreDemping);
        (isSkillPush, isTimeTrigger, appearTime) = (data.isSkillPush, data.isTimeTrigger, data.appearTime);
        (useSpline, moveType, AutoClose) = (data.useSpline, (MoveType)data.moveType, data.AutoClose);
        (startSpeed, endSpeed) = (data.startSpeed, data.endSpeed);

        Array.ForEach(mTransforms, node => node.Destroy());
        mTransforms = Owner.AddPathPoints("point_", data.mTransformsPos ?? [], data.mTransformsRot);
        duration = data.duration ?? Array.ConvertAll(mTransforms, static _ => 1f);
    }

    public void Serialize(CameraParameterRecorderData data)
    {
        (data.name, data.localPosition, data.localRotation, data.localScale) =
            (Owner.Name, Owner.LocalPosition, Owner.LocalRotation, Owner.LocalScale);
        (data.distance, data.height, data.shiftAngle, data.lerpDamping) = (distance, height, shiftAngle, lerpDamping);
        (data.isFollowTarget, data.isAutoRotate, data.targetPos, data.targetRot) =
            (isFollowTarget, isAutoRotate, targetPos, targetRot);
        (data.fileOfView, data.farClipPlane, data.fieldOfViewDamping, data.farDamping) =
            (fileOfView, farClipPlane, fieldOfViewDamping, farDamping);
        (data.distanceDamping, data.heightDamping, data.shiftDamping) = (distanceDamping, heightDamping, shiftDamping);
        (data.targetPosDamping, data.targetRotDamping) = (targetPosDamping, targetRotDamping);
        (data.type, data.restorePreParam, data.restoreDemping) = ((int)type, restorePreParam, restoreDemping);
        (data.isSkillPush, data.isTimeTrigger, data.appearTime) = (isSkillPush, isTimeTrigger, appearTime);
        (data.useSpline, data.moveType, data.AutoClose) = (useSpline, (int)moveType, AutoClose);
        (data.duration, data.startSpeed, data.endSpeed) = (duration, startSpeed, endSpeed);
        (data.mTransformsPos, data.mTransformsRot) = RecordPlacing.PosesOf(mTransforms);
    }

    public float GetSplineNodeTime(int index) => duration.Take(index).Sum();

    public void TriggerResult()
    {
        if (!isTimeTrigger)
        {
            UpdateCameraParameter();
        }
    }

    public void UpdateCameraParameter()
    {
        if (CameraFollow.Instance is not { } camera || (!useSpline && ChangeCameraAttri.IsLevelWon))
        {
            return;
        }
        if (useSpline)
        {
            camera.cameraSplineEvt = new CameraPath(this, camera).UpdateSpline;
        }
        else if (restorePreParam)
        {
            RestoreCameraParam();
        }
        else
        {
            camera.Lender = this;
            camera.replaceCameraParam(Setup, true);
            SkillManager.Instance?.isSkillPush = isSkillPush;
        }
    }

    public void RestoreCameraParam()
    {
        CameraFollow.Instance?.RestoreCameraParam(Setup, restoreDemping);
        SkillManager.Instance?.isSkillPush = false;
    }

    /// <summary>A zone on an obstacle or on scenery waits for its owner's word.</summary>
    protected override void ContactBegan(Shape other)
    {
        if (other.Owner is { Tag: Tags.Player, Name: CharacterControl.PlayerName }
            && !IsOwned && PlayerControl.Instance is { IsMechaPerson: false, curFlyingObject: null, character.isFly: false })
        {
            TriggerResult();
        }
    }

    protected override void Deactivated()
    {
        if (!IsOwned && CameraFollow.Instance?.Lender == this)
        {
            RestoreCameraParam();
        }
    }
}
