/*
 * Eases a camera between preset views, each a distance, height, sideways shift and look height.
 * SetCameraAttri or the enemy close-up picks curAttribute, and LateStep blends the current values
 * towards it and then the camera towards the place they give. SetCameraAttriDirect skips the
 * easing of those values. The close-up and the speed particles run as timed routines, which can be
 * restarted or stopped early. While the game is paused or the hero is dead, LateStep leaves the
 * camera as it is.
 */
namespace Tumbleway.Game;

/// <summary>A scene camera with preset views of what it follows, one of them a close-up of an enemy.</summary>
public sealed class CameraFollowSc : Component
{
    /// <summary>
    /// These four are indexes into attributes, so the array has to be filled in this order.
    /// </summary>
    private const int Usual = 0;
    private const int CloseUp = 1;
    private const int SlowView = 2;
    private const int Overriding = 3;
    private const float CloseUpSeconds = 6;
    private const float EnemyLeavesSeconds = 1;
    private const float PositionDamping = 3;
    private const float LookDamping = 10;
    private const float LaneDamping = 5;
    private const float BobSeconds = 0.5f;
    private const float BobPace = 50;
    private const float BobHeight = 0.2f;

    private static readonly Curve Bob =
        new([new CurveKey(0, 0), new CurveKey(0.25f, 0.5f), new CurveKey(0.75f, -0.5f), new CurveKey(1, 0)],
            WrapMode.PingPong, WrapMode.PingPong);

    public CamareAttribute[] attributes = [];
    public SceneObject? target;

    /// <summary>What is moved and turned.</summary>
    public SceneObject positionTransform = null!;

    /// <summary>Goes along with the hero's lane, up to <see cref="maxShift"/>.</summary>
    public SceneObject? Cam;
    public float maxShift = 1.5f;

    public float heightDamping = 2;
    public float rotationDamping = 3;
    public float distanceDamping = 10;

    public SceneObject? SkyBox;
    public SceneObject? Enemy;
    public StateMachinePlayer? enemyAnim;
    public SceneObject? AccParticle;

    private float currentHeight;
    private float currentDistance;
    private float currentShift;
    private float currentLookatHeight;
    private Vector3 lookPosition;
    private float bobbing;

    public static CameraFollowSc? self { get; private set; }

    /// <summary>Shakes the camera up and down for a moment.</summary>
    public bool EnabledPingPong { get; set; }

    public bool isSmoothLook { get; private set; }
    public bool openEnemy { get; private set; }
    public CamareAttribute curAttribute { get; private set; } = new();

    private static bool IsResting => Master.GameState is GameState.Pause or GameState.Die;

    private Vector3 LookPoint(SceneObject seen) => seen.Position + seen.Up * currentLookatHeight;

    public void SetCameraAttri(int id)
    {
        // A close-up keeps its view against any other choice but Overriding.
        if (!openEnemy || id == Overriding)
        {
            curAttribute = attributes[id];
            // Sets how quickly height and look height follow: the overriding view is the slowest
            // at 1, and the usual one takes 4.
            heightDamping = id switch { SlowView => 2, Overriding => 1, _ => 4 };
        }
    }

    public void SetCameraAttriDirect(int id)
    {
        curAttribute = attributes[id];
        (currentHeight, currentDistance) = (curAttribute.height, curAttribute.distance);
        (currentShift, currentLookatHeight) = (curAttribute.shiftAngle, curAttribute.lookAtHeight);
        if (target is not null)
        {
            // Place reads the current distance and shift, so these must be set before it is
            // called.
            positionTransform.Position = Place(target) with { Y = currentHeight };
        }
    }

    public void SetSmoothLook(int sceneId)
    {
        isSmoothLook = sceneId == SlowView;
        // Smooth looking starts from the target's present look point, so that the view does not
        // sweep in from an older one.
        lookPosition = isSmoothLook && target is not null ? LookPoint(target) : lookPosition;
    }

    public void StartSpeedEffect(float duration) => this.RestartRoutine(ShowSpeed(duration));

    public void StopSpeedEffect()
    {
        this.StopRoutine(nameof(ShowSpeed));
        // A stopped routine does not reach its last line, so the particles must be switched off
        // here.
        AccParticle?.Active = false;
    }

    public void ShowEnemy() => this.RestartRoutine(EnemyClose());

    public void HideEnemy()
    {
        this.StopRoutine(nameof(EnemyClose));
        // The routine would have cleared this flag itself; left set, it would go on blocking
        // SetCameraAttri.
        openEnemy = false;
        Enemy?.Active = false;
    }

    protected override void Created() => self = this;

    protected override void Started()
    {
        if (attributes.Length > 0)
        {
            SetCameraAttriDirect(Usual);
        }
    }

    /// <summary>
    /// Clears the shared reference only if no other camera has taken it over.
    /// </summary>
    protected override void Destroyed() => self = self == this ? null : self;

    protected override void LateStep()
    {
        if (IsResting)
        {
            return;
        }
        if (target is not null)
        {
            Follow(target);
        }
        Shake();
        var lane = PlayerControl.Instance?.character.trackId ?? 0;
        // With the default maxShift, lane 1 leads to -1.5 and lane -1 to 1.5. Without a hero it
        // returns to the middle.
        Cam?.LocalPosition = Vectors.Blend(Cam.LocalPosition, new(-maxShift * lane, 0, 0), LaneDamping * Clock.Delta);
        // Comes last, so that the sky takes part in this step's shake and never seems to move
        // against the camera.
        SkyBox?.Position = Owner.Position;
    }

    private void Follow(SceneObject seen)
    {
        var time = Clock.Delta;
        currentHeight = Maths.Blend(currentHeight, seen.Position.Y + curAttribute.height, heightDamping * time);
        currentShift = Maths.Blend(currentShift, curAttribute.shiftAngle, rotationDamping * time);
        currentDistance = Maths.Blend(currentDistance, curAttribute.distance, distanceDamping * time);
        currentLookatHeight = Maths.Blend(currentLookatHeight, curAttribute.lookAtHeight, heightDamping * time);

        var place = Vectors.Blend(positionTransform.Position, Place(seen), PositionDamping * time);
        // The blended height is thrown away for currentHeight, which has been eased already at its
        // own pace. The position must be set before LookAt, which turns the camera from where it
        // stands.
        positionTransform.Position = place with { Y = currentHeight };
        lookPosition = isSmoothLook ? Vectors.Blend(lookPosition, LookPoint(seen), LookDamping * time) : LookPoint(seen);
        positionTransform.LookAt(lookPosition);
    }

    private Vector3 Place(SceneObject seen) => seen.Position - seen.Forward * currentDistance + seen.Right * currentShift;

    private void Shake()
    {
        if (EnabledPingPong)
        {
            // The curve's keys reach 0.5 either way, which makes a bob of about 0.1. Half a second
            // at this pace runs through 25 lengths of the curve.
            Owner.Position += Vector3.UnitY * Bob.Evaluate(Clock.Time * BobPace) * BobHeight;
            bobbing += Clock.Delta;
            // Winding the count back to 0 gives the next shake its full time. Setting the flag
            // again during a shake does not lengthen it.
            if (bobbing > BobSeconds)
            {
                (bobbing, EnabledPingPong) = (0, false);
            }
        }
    }

    private IEnumerator<Wait> ShowSpeed(float duration)
    {
        AccParticle?.Active = true;
        yield return Wait.Seconds(duration);
        AccParticle?.Active = false;
    }

    private IEnumerator<Wait> EnemyClose()
    {
        (openEnemy, curAttribute) = (true, attributes[CloseUp]);
        Enemy?.Active = true;
        // Plays 2 if the hero has no health left, otherwise 1, also when there is no hero.
        enemyAnim?.SetNumber("PlayID", PlayerControl.Instance?.character.healthy.HealthyValue < 1 ? 2 : 1);
        yield return Wait.Seconds(CloseUpSeconds);
        (openEnemy, curAttribute) = (false, attributes[Usual]);
        // The enemy stays visible for a second more while the camera draws back, so it goes 7
        // seconds after the start.
        yield return Wait.Seconds(EnemyLeavesSeconds);
        Enemy?.Active = false;
    }
}
