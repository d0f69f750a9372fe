namespace Tumbleway.Game;

/// <summary>A view of a scene camera on what it follows.</summary>
[Inline]
public sealed class CamareAttribute
{
    public string info = "";
    public float distance;
    public float height;
    public float lookAtHeight;

    /// <summary>Metres to the target's right.</summary>
    public float shiftAngle;
}
