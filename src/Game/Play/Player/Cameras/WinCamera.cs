namespace Tumbleway.Game;

/// <summary>Two animated camera rigs, one of which takes over from the chase camera when a level ends.</summary>
public sealed class WinCamera : Component
{
    public SceneObject success = null!;
    public SceneObject failed = null!;
    public ClipPlayer successAni = null!;
    public ClipPlayer failedAni = null!;

    /// <summary>The moment of the hero's own clip at which they come to a stand.</summary>
    public AnimationKeyFrame successKeyFrame = new();

    public AnimationKeyFrame failedKeyFrame = new();

    /// <summary>Takes the place and the direction of a runner, and plays.</summary>
    public void Show(SceneObject runner, bool isSuccess)
    {
        Owner.Active = true;
        Owner.SetPose(runner.Position, runner.Rotation);
        PlayAnimation(isSuccess);
    }

    public void PlayAnimation(bool isSuccess)
    {
        (success.Active, failed.Active) = (isSuccess, !isSuccess);
        CameraFollow.Instance?.cam.Owner.Active = false;
        (isSuccess ? successAni : failedAni).Restart();
    }

    /// <summary>Gives the picture back to the chase camera.</summary>
    public void Leave()
    {
        Owner.Active = false;
        CameraFollow.Instance?.cam.Owner.Active = true;
    }
}

/// <summary>Lets a cue of a finish camera's clip stop the hero.</summary>
public sealed class CameraOnLevelFinish : Component
{
    public void StopPlayer() => PlayerControl.Instance?.currentSpeed = 0;
}
