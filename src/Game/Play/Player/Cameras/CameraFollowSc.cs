namespace Tumbleway.Game;

/// <summary>Marks a scene camera with preset views. No scene has one yet.</summary>
public sealed class CameraFollowSc : Component
{
    public static CameraFollowSc? self { get; private set; }

    protected override void Created() => self = this;
}
