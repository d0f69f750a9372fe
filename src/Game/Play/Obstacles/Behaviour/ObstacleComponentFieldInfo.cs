namespace Tumbleway.Game;

/// <summary>A plan's own record of one obstacle: the stored settings, and what only exists during a run.</summary>
public sealed class ObstacleComponentFieldInfo : ObstacleComponentFieldInfoData
{
    /// <summary>The pickup groups that the obstacle turns into.</summary>
    [NotStored] public SceneObject[] pickupTrigger = [];

    public ResurrectionType resurrentType => (ResurrectionType)resurrectionType;

    /// <summary>The record that would place the obstacle as it stands.</summary>
    public static ObstacleComponentFieldInfo CreateObstacleComponentInfo(ObstacleComponent obstacle)
    {
        var info = new ObstacleComponentFieldInfo();
        info.SetStaticObstacleInfo(obstacle);
        info.SetObstacleAttribute(obstacle);
        info.SetNPCControlData(obstacle);
        if (obstacle.type != ObstacleType.折线移动)
        {
            obstacle.triggerData.Serialize(obstacle.triggerResult, info);
        }
        obstacle.Animation.Serialize(info);
        obstacle.Chain.Serialize(info);
        obstacle.Steps.Serialize(info);
        return info;
    }

    /// <summary>The template keeps its own kinds of motion, dodge and result, its particles and its sound.</summary>
    public void ApplyTo(ObstacleComponent obstacle, bool isRunning)
    {
        var owner = obstacle.Owner;
        owner.SetLocalPose(localPosition, localRotation, localScale);
        switch (obstacle.type)
        {
            case ObstacleType.两点移动:
                obstacle.moveObstacleAttribute.Deserialize(this, owner);
                break;
            case ObstacleType.曲线移动:
                obstacle.splineObstacleAttribute.Deserialize(this, owner);
                break;
            case ObstacleType.折线移动:
                obstacle.brokenLineAttribute.Deserialize(this, owner, isRunning);
                return;
        }

        obstacle.triggerData.Deserialize(obstacle.triggerResult, this);
        obstacle.Animation.Deserialize(this);
        obstacle.Chain.Deserialize(this);
        obstacle.Steps.Deserialize(this);
        obstacle.Effects.activeParticleDis = activeParticleDis;
        obstacle.obstacleCurved.SetData(obstacleCurved);
        obstacle.obstacleDebuff.SetData(obstacleDebuff);
        obstacle.resurrectionPoint?.LocalPosition = resurrectPos;
        (obstacle.up, obstacle.down, obstacle.left, obstacle.right, obstacle.aiType) = (up, down, left, right, (AIType)aiType);
        (obstacle.random, obstacle.randomRate) = (random, randomRate);
        (obstacle.useOwnShowDistance, obstacle.showDistance) = (useOwnShowDistance, showDistance);
        (obstacle.isRender, obstacle.showFace, obstacle.isActiveTargetEffect) = (isRender, showFace, isActiveTargetEffect);
        (obstacle.resurrentType, obstacle.skillProtected) = (resurrentType, skillProtected);
        ApplyCamera(obstacle);
    }

    private void ApplyCamera(ObstacleComponent obstacle)
    {
        obstacle.cameraParamType = (CameraParamType)cameraParamType;
        if (obstacle.cameraParamType == CameraParamType.无 || cameraParameterRecorderData is null)
        {
            return;
        }

        // A camera record also names and places its object, but the pools know an obstacle by its name.
        var (owner, name) = (obstacle.Owner, obstacle.Owner.Name);
        ObstacleGroupTransition.TransCameraParamRecord(owner.GetOrAdd<CameraParameterRecorder>(), cameraParameterRecorderData);
        owner.Name = name;
        owner.SetLocalPose(localPosition, localRotation, localScale);
    }

    private void SetStaticObstacleInfo(ObstacleComponent obstacle)
    {
        var owner = obstacle.Owner;
        (obstacleID, containerId) = (obstacle.obstacleID, owner.Parent?.Get<ObstacleContainer>()?.containerId ?? 0);
        (localPosition, localRotation, localScale) = (owner.LocalPosition, owner.LocalRotation, owner.LocalScale);
        (random, randomRate) = (obstacle.random, obstacle.randomRate);
        (useOwnShowDistance, showDistance) = (obstacle.useOwnShowDistance, obstacle.showDistance);
        (isRender, showFace, isActiveTargetEffect) = (obstacle.isRender, obstacle.showFace, obstacle.isActiveTargetEffect);
        (resurrectionType, resurrectPos) = ((int)obstacle.resurrentType, obstacle.resurrectionPoint?.LocalPosition ?? default);
        (particleType, activeParticleDis) = ((int)obstacle.Effects.particleType, obstacle.Effects.activeParticleDis);
        (cameraParamType, skillProtected) = ((int)obstacle.cameraParamType, obstacle.skillProtected);
        obstacleCurved.SetData(obstacle.obstacleCurved);
        obstacleDebuff.SetData(obstacle.obstacleDebuff);
        if (owner.Get<CameraParameterRecorder>() is { } recorder)
        {
            recorder.Serialize(cameraParameterRecorderData = new());
        }
    }

    private void SetNPCControlData(ObstacleComponent obstacle) =>
        (up, down, left, right, aiType) = (obstacle.up, obstacle.down, obstacle.left, obstacle.right, (int)obstacle.aiType);

    private void SetObstacleAttribute(ObstacleComponent obstacle)
    {
        if (obstacle.type == ObstacleType.折线移动)
        {
            obstacle.brokenLineAttribute.Serialize(this);
        }
        switch (obstacle.Motion)
        {
            case MoveObstacleAttribute move:
                (spaceType, moveStart, moveEnd, PointB) = ((int)move.spaceType, move.pointA, move.pointB, move.PointB);
                (moveSpeed, rotationSmooth) = (move.Speed, move.RoationSmooth);
                SetActivation(move);
                break;
            case SplineObstacleAttribute spline:
                (AutoClose, moveSpeed) = (spline.AutoClose, spline.speed);
                (splineNodePos, splineNodeRot) = RecordPlacing.PosesOf(spline.mTransforms);
                if (spline.mTransforms is [])
                {
                    BriscoLog.Log("移动障碍没有设置引导点，obstacleID = " + obstacleID); // it has no guide points
                }
                SetActivation(spline);
                break;
        }
    }

    private void SetActivation(PathMotion motion)
    {
        (activeType, isLoop) = ((int)motion.activeType, motion.isLoop);
        switch (motion.activeType)
        {
            case ActiveType.距离激活:
                (activeDistance, openDistanceMode) = (motion.ActiveDistance, motion.openDistanceMode);
                break;
            case ActiveType.触发器激活 when motion.triggerTarget?.Get<BoxShape>() is { } box:
                triggerTargetInfo = box.Owner.WritePose(new TriggerTargetData { center = box.Centre, size = box.Size });
                break;
            case ActiveType.关键帧激活:
                keyframeAttribute = motion.keyframeAttribute;
                break;
        }
    }
}
