/*
 * Places the runner from three values: the time along the course, the height above it and the
 * sideways shift in lanes. Reset must supply the course before the first Move; swipes then change
 * the lane or start a jump or roll, and Move carries them out.
 */
namespace Tumbleway.Game;

/// <summary>Carries a runner along a curve by time instead of by distance, and hands it back when the time is up.</summary>
public sealed class SplineRun11 : CharacterState
{
    private const float ShiftDamp = 6;
    private const float SinkDamp = 3;

    private GoldSplineController course = new();
    private float time;
    private float height;

    /// <summary>In lanes.</summary>
    private float shift;

    /// <summary>
    /// Starting the shift at the present lane keeps the runner from sliding over from the middle.
    /// </summary>
    public void Reset(GoldSplineController controller) => (course, time, height, shift) = (controller, 0, 0, character.trackId);

    public override void Move()
    {
        UpdateSpeedMultiper(1);
        // A multiplier of 2 gets through the course in half its Duration.
        time += Clock.Delta * speedMultiplier;
        if (time > course.Duration)
        {
            GameEventDispatcher.dispatcherEvent(this, new CharacterStateChangeEvent(CharacterStateType.Running, playerCtrl));
            return;
        }

        height = character.IsJump ? AdvanceJump(Clock.Delta) : Maths.Blend(height, 0, SinkDamp * Clock.Delta);
        // Falling below the curve is the landing: it ends the jump and puts the runner back on the
        // course.
        if (height < 0)
        {
            (height, character.IsJump) = (0, false);
        }
        shift = Maths.Blend(shift, character.trackId, ShiftDamp * Clock.Delta);
        // Must come before the position, which uses the new right and up directions.
        Owner.Rotation = Rotations.Blend(Owner.Rotation, course.GetQuaternionAtTime(time), rotSpeed * Clock.Delta);
        Owner.Position = course.getPointAtTime(time) + Owner.Right * shift * playerCtrl.roadWidth + Owner.Up * height;
    }

    public override void HandleSwipe(SwipeDir swipeDir)
    {
        switch (swipeDir)
        {
            case SwipeDir.Up when !character.IsJump:
                BeginJump(playerCtrl.verticalSpeed);
                playerCtrl.OnJump();
                break;
            case SwipeDir.Down:
                BeginRoll();
                break;
            case SwipeDir.Left or SwipeDir.Right:
                var side = swipeDir == SwipeDir.Left ? -1 : 1;
                // In lane 1, a swipe to the right cannot shift and counts as a turn back. Both
                // tests need the old lane, so ChangeTrack comes last.
                character.isCanShiftMove = character.trackId != side;
                AnnounceTurn(side, isTurnBack: character.trackId == side);
                character.ChangeTrack(side);
                break;
        }
    }
}
