namespace Tumbleway.Game;

/// <summary>Where the camera is while the hero is at the boss.</summary>
[Inline]
public sealed class PlayerAttackBossCameraVO
{
    public float distance = 12;
    public float height = 5;
    public float shiftAngle = 20;
}

/// <summary>
/// The run holds its breath while the hero flies to a road boss, stays there for a moment, and flies back. Nothing starts it.
/// </summary>
public sealed class PlayerAttackBossControl : Component
{
    public static PlayerAttackBossControl? instance;

    public SceneObject playerAttackTarget = null!;
    public float playerAttackMoveTime = 0.5f;
    public float playerAttackTime = 2;
    public Ease attackMoveEase;
    public PlayerAttackBossCameraVO attackCameraVO = new();

    private readonly PlayerAttackBossCameraVO camerOldVO = new();
    private Vector3 playerOldVec;
    private bool isAttack;

    private static SceneObject Hero => PlayerControl.Instance!.Owner;

    public bool IsAttack() => isAttack;

    public void PlayerAttackBoss()
    {
        if (isAttack || !Master.IsGameRun || CameraFollow.Instance is not { } view)
        {
            return;
        }
        (isAttack, playerOldVec) = (true, Hero.Position);
        (camerOldVO.distance, camerOldVO.height, camerOldVO.shiftAngle) = (view.distance, view.height, view.shiftAngle);
        Master.SaveAndPause();
        SetCameraFollowVO(attackCameraVO);
        this.StartRoutine(Attack());
    }

    public void TestHurt() => PlayerAttackBoss();

    protected override void Created() => instance = this;

    protected override void Destroyed()
    {
        instance = instance == this ? null : instance;
        if (isAttack)
        {
            SetCameraFollowVO(camerOldVO);
        }
    }

    private static void SetCameraFollowVO(PlayerAttackBossCameraVO setup)
    {
        if (CameraFollow.Instance is { } view)
        {
            (view.distance, view.height, view.shiftAngle) = (setup.distance, setup.height, setup.shiftAngle);
        }
    }

    private IEnumerator<Wait> Attack()
    {
        var goal = playerAttackTarget.Position;
        for (var t = 0f; t < 1;)
        {
            t = Fly(playerOldVec, goal, t);
            yield return Wait.Step;
        }
        yield return Wait.Seconds(playerAttackTime);
        SetCameraFollowVO(camerOldVO);
        for (var t = 0f; t < 1;)
        {
            t = Fly(goal, playerOldVec, t);
            yield return Wait.Step;
        }
        isAttack = false;
        Master.Restore();
    }

    /// <returns>The share of the way that it has made.</returns>
    private float Fly(Vector3 from, Vector3 to, float t)
    {
        t = MathF.Min(1, t + Clock.Delta / playerAttackMoveTime);
        Hero.Position = Vector3.Lerp(from, to, attackMoveEase.At(t));
        return t;
    }
}
