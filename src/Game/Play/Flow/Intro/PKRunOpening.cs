namespace Tumbleway.Game;

/// <summary>The line-up of a race. It lasts until the player presses start, and its camera then travels with the runners.</summary>
public sealed class PKRunOpening : OpenningBase
{
    /// <summary>The share of what is left that the field of view comes nearer to the chase camera's, in each step.</summary>
    private const float ZoomPace = 0.12f;

    public static PKRunOpening? instance;

    public bool ismove;
    public SceneObject? CamPo;
    public SceneObject? Tower;
    public Vector3 PlayerOpeningPos;
    public Vector3[] NPCOpeningPos = [];

    private (Vector3 Position, Quaternion Rotation, float FieldOfView) cameraAtRest;
    private float followedZ;

    public void ResetCamera()
    {
        ismove = false;
        if (cam is not null)
        {
            (cam.Owner.LocalPosition, cam.Owner.LocalRotation, cam.FieldOfView) = cameraAtRest;
        }
        CamPo?.LocalPosition = Vector3.Zero;
        Tower?.LocalEuler = new Vector3(270, 250, 0);
        followedZ = CameraFollow.Instance?.InitCameraPos.Z ?? 0;
    }

    protected override void Created()
    {
        instance = this;
        if (cam is not null)
        {
            cameraAtRest = (cam.Owner.LocalPosition, cam.Owner.LocalRotation, cam.FieldOfView);
        }
    }

    protected override void Destroyed() => instance = instance == this ? null : instance;

    protected override IEnumerator<Wait> _InnerStartCG()
    {
        HeroAnimation?.Play("RaceOpening");
        HeroAnimation?.UpdateAnimator(0);
        ResetCamera();
        anim?.Restart(anim.DefaultClip);
        CameraFollow.Instance?.cam.IsOn = false;
        Hero.ResetPosition(PlayerOpeningPos);
        if (GameHelper.isFromLoading)
        {
            yield return Answer.To(PKRunStartPanel.Show, limit: float.PositiveInfinity);
            ismove = true;
            SelectSceneControl.instance?.OpenFog(true, SelectSceneControl.instance.PKDelayFogTime);
        }
        Finish();
        NPCManager.CurRunningNPCList.ForEach(rival => rival.characterModelCtrl?.aniControl?.Play("Run_Ani_Normal"));
    }

    protected override void LateStep()
    {
        if (ismove && CameraFollow.Instance is { } chase)
        {
            CamPo?.Position += Vector3.UnitZ * (chase.Owner.Position.Z - followedZ);
            followedZ = chase.Owner.Position.Z;
            cam?.FieldOfView += (chase.cam.FieldOfView - cam.FieldOfView) * ZoomPace;
        }
    }
}
