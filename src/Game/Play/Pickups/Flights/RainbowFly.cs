namespace Tumbleway.Game;

/// <summary>A flight that hovers above its road, until the hero falls back to the one they left.</summary>
public sealed class RainbowFly : FlyThroughBase
{
    private const int FlightPose = 5;

    /// <summary>Over its road the kite levels off. At once, it would be seen from its edge while the hero is still high up.</summary>
    private const float LevellingSeconds = 0.7f;

    public Vector3 flyStartRot = new(-60, 0, 0);

    /// <summary>Of the hero's feet over the flight's road. The body stays on the road, where the coins are.</summary>
    public float flyheight;

    /// <summary>How far up and down it goes from there, and how often in a second.</summary>
    public float sway = 0.18f;
    public float swayPace = 0.5f;

    /// <summary>Metres a second upwards by the seconds since the take-off.</summary>
    public Curve startUpSpeedCurve = Curve.Constant(0);

    /// <summary>What pulls the hero down meanwhile.</summary>
    public float gravity = 1000;

    private float curStartUpTime;

    public bool isStartFlyUp { get; private set; }

    public void ResetPlayerRot() => Turn(Vector3.Zero);

    protected override void Rise()
    {
        MusicManager.instance?.PlayRainbowEnter();
        MusicManager.PlayOneShotUI("kiteRise");
        ChangeCameraParameter();
        CreateFlyingObject();
        Turn(flyStartRot);
        Pose(FlightPose);
        flyingAnimator?.SetTrigger("IsRunTrigger");
        (isStartFlyUp, curStartUpTime) = (true, 0);
        CameraFollow.Instance?.DisableCamera();
    }

    protected override void UpdateExceptRunning()
    {
        if (isStartFlyUp && Master.GameState == GameState.FlyScene)
        {
            curStartUpTime += Clock.Delta;
            playerCtrl.Owner.Position += Vector3.UnitY * startUpSpeedCurve.Evaluate(curStartUpTime) * Clock.Delta;
        }
    }

    protected override void Arrive()
    {
        isStartFlyUp = false;
        Turn(flyStartRot);
        CameraFollow.Instance?.EnableCamera();
    }

    protected override void Fly()
    {
        if (playerCtrl.flyThroughBackState != 0)
        {
            return; // on the way down, or there
        }
        Hover(Maths.SmoothStep(0, 1, curFlyTime));
        Turn(flyStartRot * Maths.SmoothStep(1, 0, curFlyTime / LevellingSeconds));
        if (curFlyTime < flyTime && (curFlyTime += Clock.Delta) >= flyTime)
        {
            GroundManager.instance?.ExitFlyScene(this, Land);
        }
    }

    protected override void Abandoned()
    {
        ResetPlayerRot();
        Hover(0);
        Pose(0);
        GroundManager.instance?.DestroyFlyScene(this);
    }

    private void Land()
    {
        DestroyFlyingObject();
        Hover(0);
        Pose(0);
        playerCtrl.character.isRainbowFly = playerCtrl.character.canPlayAni = false;
        onFlyComplete?.Invoke();
    }

    private void Hover(float share) =>
        CarryModel(Vector3.UnitY * share * (flyheight + sway * MathF.Sin(MathF.Tau * swayPace * curFlyTime)), Quaternion.Identity);

    private static void Turn(Vector3 degrees) =>
        PlayerControl.Instance?.characterModelCtrl.OrNull()?.Owner.LocalEuler = degrees;
}
