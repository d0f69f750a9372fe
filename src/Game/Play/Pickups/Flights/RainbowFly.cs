namespace Tumbleway.Game;

/// <summary>A flight that hovers above its road, until the hero falls back to the one they left.</summary>
public sealed class RainbowFly : FlyThroughBase
{
    private const int FlightPose = 5;

    public Vector3 flyStartRot = new(-60, 0, 0);
    public float flyheight;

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
        ChangeCameraParameter();
        CreateFlyingObject();
        Turn(flyStartRot);
        playerCtrl.HeroAnimation?.SetInteger("Aircraft_ID", FlightPose);
        playerCtrl.HeroAnimation?.SetTrigger("AircraftIsTrigger");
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
        CameraFollow.Instance?.EnableCamera();
    }

    protected override void Fly()
    {
        if (curFlyTime < flyTime && (curFlyTime += Clock.Delta) >= flyTime)
        {
            GroundManager.instance?.ExitFlyScene(this, Land);
        }
    }

    protected override void Abandoned()
    {
        ResetPlayerRot();
        GroundManager.instance?.DestroyFlyScene(this);
    }

    private void Land()
    {
        DestroyFlyingObject();
        playerCtrl.character.isRainbowFly = playerCtrl.character.canPlayAni = false;
        onFlyComplete?.Invoke();
    }

    private static void Turn(Vector3 degrees) =>
        PlayerControl.Instance?.characterModelCtrl.OrNull()?.Owner.LocalEuler = degrees;
}
