namespace Tumbleway.Game;

/// <summary>Two animated camera rigs, one of which takes over from the chase camera when a level ends.</summary>
public sealed class WinCamera : Component
{
    public SceneObject success = null!;
    public SceneObject failed = null!;
    public ClipPlayer successAni = null!;
    public ClipPlayer failedAni = null!;

    public void PlayAnimation(bool isSuccess)
    {
        (success.Active, failed.Active) = (isSuccess, !isSuccess);
        CameraFollow.Instance?.cam.Owner.Active = false;
        (isSuccess ? successAni : failedAni).Restart();
    }
}

/// <summary>Lets a cue of a finish camera's clip stop the hero.</summary>
public sealed class CameraOnLevelFinish : Component
{
    public void StopPlayer() => PlayerControl.Instance?.currentSpeed = 0;
}
