namespace Tumbleway.Game;

/// <summary>What stands on the horizon however far one runs. Each child is named after the sky under which it shows.</summary>
public sealed class Skyline : Component
{
    /// <summary>After the camera has moved.</summary>
    protected override int StepOrder => int.MaxValue;

    protected override void LateStep()
    {
        var eye = PlayerControl.Instance?.curFlyingObject is ShuttleFly { showCamera: { IsLive: true } show }
            ? show.Owner
            : CameraFollow.Instance?.Owner;
        Owner.Position = eye?.Position ?? Owner.Position;
        foreach (var child in Owner.Children)
        {
            child.Active = child.Name == Atmosphere.Sky.Name;
        }
    }
}
