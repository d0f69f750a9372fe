namespace Tumbleway.Game;

/// <summary>A trigger on the road from which the chase camera takes another angle, distance and height.</summary>
public sealed class ChangeCameraAttri : Component
{
    public float shiftAngle = 30;
    public float disMulti;
    public float heightMulti;
    public float lookHeight;

    /// <summary>The cameras of a level that is won belong to its finish.</summary>
    internal static bool IsLevelWon =>
        GameControl.instance is { isLevelMode: true } && LevelModelManager.Instance is { isComplete: true };

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Player && !IsLevelWon)
        {
            GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.Reused(shiftAngle, heightMulti, disMulti, lookHeight));
            PlayerControl.Instance?.skillControl.Giant.PullCameraBack();
        }
    }
}
