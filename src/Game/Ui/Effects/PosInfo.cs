namespace Tumbleway.Game;

/// <summary>Where a screen puts a model: position, Euler angles and size.</summary>
[Inline]
public sealed class PosInfo
{
    public Vector3 pos;
    public Vector3 rotate;
    public float size = 1;

    public void ApplyTo(SceneObject model) => model.SetLocalPose(pos, Rotations.FromEuler(rotate), new Vector3(size));
}
