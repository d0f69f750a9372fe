namespace Tumbleway.Game;

/// <summary>How the hero sits on a ride; only the parts whose flag is set are applied.</summary>
[Inline]
public sealed class ShipsPlayerSiteVO
{
    public bool isPos;
    public Vector3 pos;
    public bool isRot;
    public Vector3 rot;
    public bool isScale;
    public Vector3 scale;

    public void SetSite(SceneObject playerTrans) => playerTrans.SetLocalPose(
        isPos ? pos : playerTrans.LocalPosition,
        isRot ? Rotations.FromEuler(rot) : playerTrans.LocalRotation,
        isScale ? scale : playerTrans.LocalScale);
}
