/*
 * Sorts each step of a running runner into ground or air, and updates flags on the shared
 * Character and the upward speed on the running state. Flight takes the ground path even in
 * mid-air, but without the landing calls. The air path adds up the seconds off the ground; the
 * ground path picks its landing calls by them, then zeroes them.
 */
namespace Tumbleway.Game;

/// <summary>
/// After each move of a running runner: whether it stands or is in the air, and the landings and falls between the two.
/// </summary>
internal sealed class Footing(Running state)
{
    private const string FallingTag = "Fall";
    private const int ShortestJumpSteps = 5;
    private const float LongAirTime = 1;
    private const float FallProbeBehind = 1.5f;

    private int jumpCount;
    private float leaveGroundT;
    private float curFallTime;

    /// <summary>
    /// Stays true through the first second off the ground, so a short hop still counts as grounded.
    /// </summary>
    public bool isGrounded => leaveGroundT < LongAirTime;

    private CharacterControl Runner => state.playerCtrl;
    private Character Character => state.character;

    public void NoteTakeOff() => jumpCount = 0;

    public void Forget() => leaveGroundT = curFallTime = 0;

    public void Step(float dt)
    {
        jumpCount += Character.IsJump ? 1 : 0;
        if (state.characterController.IsGrounded || Character.isFly || Character.isFlyReward)
        {
            StayOnGround();
        }
        else
        {
            StayInAir(dt);
        }
    }

    private void StayOnGround()
    {
        // The capsule may still touch ground just after take-off: contact in steps 1 to 5 leaves
        // the jump running, from step 6 it ends it.
        var isTakingOff = Character.IsJump && jumpCount <= ShortestJumpSteps;
        if (!isTakingOff)
        {
            if (Character is { isFly: false, isFlyReward: false })
            {
                Land();
            }
            leaveGroundT = 0;
        }
        state.EndFall();
        // Clears IsJump, so it must come after Land, which reads that flag.
        if (Character.IsJump && !isTakingOff && state.EndJumpAndTakeQueued())
        {
            state.Jump();
        }
        if (Character.isBounce && state.Bounce.HasLeftPad)
        {
            state.Bounce.EndBounce();
            Runner.OnGround();
        }
        Character.isShot = false;
        state.speedY = Character.IsJump ? state.speedY : 0;
    }

    private void Land()
    {
        if (Character.IsJump || leaveGroundT > Runner.fallDelay)
        {
            Runner.OnTouchDown();
        }
        if (!isGrounded)
        {
            Runner.OnGround();
        }
    }

    private void StayInAir(float dt)
    {
        leaveGroundT += dt;
        Character.jumpTime += dt;
        // These move without speedY; a bounce, for one, applies its own gravity in BounceArc.
        if (Character.isBounce || Character.isClimp || Character.isAutoMove)
        {
            return;
        }
        state.speedY -= dt * Runner.GetCurrentGravity();
        if (Runner.isRowing || Character.isFall || Character.isTransform)
        {
            return;
        }
        if (Character.IsJump)
        {
            Character.isFall = Runner.HeroAnimation?.HasTag(FallingTag) == true;
        }
        else if (canFall(dt))
        {
            Character.isFall = true;
            Runner.OnFall();
        }
    }

    private bool canFall(float dt)
    {
        // Both probes must hit, and one miss starts the count; a gap shorter than fallDelay causes
        // no fall.
        var hasGround =
            HasGroundBelow(state.Owner.Position - state.Owner.Forward * FallProbeBehind) && HasGroundBelow(state.Owner.Position);
        curFallTime = hasGround ? 0 : curFallTime + dt;
        return !hasGround && curFallTime >= Runner.fallDelay;
    }

    /// <summary>
    /// The ray starts one unit above the feet, so it reaches fallDis - 1 below them.
    /// </summary>
    private bool HasGroundBelow(Vector3 feet) =>
        Probe.Ray(feet + state.Owner.Up, -state.Owner.Up, out _, Runner.fallDis, Layer.Ground);
}
