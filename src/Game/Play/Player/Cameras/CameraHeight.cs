namespace Tumbleway.Game;

/// <summary>Keeps the chase camera level through jumps and bumps, and eases it over real changes of height.</summary>
[Inline]
public sealed class CameraHeight
{
    private const float RoadProbeLength = 20;
    private const float FootProbeLength = 2.5f;
    private const float Standing = 0.1f;
    private const float OtherLevel = 0.5f;
    private const float SteepestStep = 1.5f;
    private const float DragDamp = 10;
    private const float FreeDamp = 6;
    private const float ReleaseSpeed = 6;

    /// <summary>The change of height from which the camera eases instead of following.</summary>
    public float slopMinHeight = 1.5f;

    /// <summary>Speed and acceleration of that ease on a ramp, in shares of the way.</summary>
    public float slopStartDamping = 0.1f;
    public float slopAddDamping = 0.5f;

    /// <summary>The share of the way by the seconds since a landing.</summary>
    public Curve fallGroundAnimationCurve = Curve.Linear(0, 0, 1, 1);

    /// <summary>
    /// How far above its place over the hero the camera may ever lag: any more and a hero who drops leaves the picture.
    /// </summary>
    public float MostLag = 1.1f;

    private static readonly List<Hit> hitAll = [];

    private float preTrackY;
    private bool isTrackRecord;
    private bool isSlopLerp;
    private bool isSlopeLerpInAir;
    private bool isSlopeLerpGrounded;
    private bool isFallGrounded;
    private float curTime;
    private float startSlopeY;
    private float heightOffset;
    private float pulledDown;

    /// <summary>How far below the target the followed point was held.</summary>
    private float heldDown;

    /// <summary>The camera is on its way to another height, and keeps its tilt meanwhile.</summary>
    internal bool IsOffLevel => isSlopLerp || pulledDown > 0;

    /// <summary>The height at which the target was when the hero last had ground under its feet.</summary>
    internal float preTargetPosY { get; set; }

    /// <summary>The height of the road itself under the hero, whatever stands on it.</summary>
    public static bool GetGroundTrackY(PlayerControl hero, out float y)
    {
        y = 0;
        if (GroundManager.instance?.curGround is not { } piece)
        {
            return false;
        }
        foreach (var hit in Probe.RayAll(hero.Owner.Position + Vector3.UnitY, -Vector3.UnitY, hitAll, RoadProbeLength, Layer.Ground))
        {
            if (hit.Owner.Tag == Tags.Track || (hit.Owner.Tag == Tags.BuildPath && piece.trackNodes.Length > 1))
            {
                y = hit.Point.Y;
                return true;
            }
        }
        return false;
    }

    internal void Restart(float targetHeight)
    {
        EndEase();
        (preTargetPosY, isTrackRecord, heldDown) = (targetHeight, false, 0);
    }

    internal void EndEase() => (isSlopLerp, isSlopeLerpInAir, isSlopeLerpGrounded, pulledDown) = (false, false, false, 0);

    internal void ChangePath(float height) => isTrackRecord &= MathF.Abs(height - preTrackY) < OtherLevel;

    /// <summary>The next landing is eased into, as after a fall.</summary>
    internal void ExpectLanding() => isSlopeLerpInAir = true;

    /// <summary>The point to follow, at the height of the ground under the hero instead of the hero's own.</summary>
    internal Vector3 Steady(CameraFollow camera, PlayerControl hero, Vector3 point)
    {
        var steady = OverGround(camera, hero, point);
        heldDown = point.Y - steady.Y;
        return steady;
    }

    /// <summary>
    /// Follows a hero who flies or bounces, and catches up with one who took off in a jump. An ease that waits for a landing would
    /// wait too long, and goes on at once.
    /// </summary>
    internal Vector3 Free(CameraFollow camera, Vector3 point)
    {
        if (isSlopLerp && !isSlopeLerpGrounded)
        {
            SlopeLerpGrounded(camera, isFall: true);
        }
        (preTargetPosY, isTrackRecord) = (point.Y, false);
        heldDown = Maths.Blend(heldDown, 0, FreeDamp * Clock.Delta);
        return point - Vector3.UnitY * heldDown;
    }

    /// <summary>The camera's position with the height that an ease under way gives it.</summary>
    internal Vector3 Eased(CameraFollow camera, Vector3 wanted)
    {
        if (!isSlopLerp)
        {
            return wanted;
        }
        var present = HeightOf(camera);
        if (!isSlopeLerpGrounded)
        {
            // In the air the camera holds its height until the target would get too far from it, and is then dragged along.
            var excess = MathF.Abs(startSlopeY - camera.target.Position.Y) - MathF.Abs(heightOffset);
            startSlopeY = excess > 0 ? Maths.MoveTowards(startSlopeY, camera.target.Position.Y, excess) : present;
            return wanted with { Y = Maths.Blend(present, startSlopeY, DragDamp * Clock.Delta) };
        }

        curTime += Clock.Delta;
        var share = isFallGrounded
            ? fallGroundAnimationCurve.Evaluate(curTime)
            : (slopStartDamping + slopAddDamping * curTime / 2) * curTime;
        if (share >= 1)
        {
            EndEase();
        }
        return wanted with { Y = Maths.Blend(startSlopeY, wanted.Y, share) };
    }

    /// <summary>Draws a position that lags behind a drop softly down towards the height that suits the hero.</summary>
    internal Vector3 KeptNear(PlayerControl hero, Vector3 position, float suitingHeight)
    {
        if (hero.IsRuning())
        {
            var lag = MathF.Max(0, position.Y - suitingHeight);
            pulledDown = lag - MostLag * MathF.Tanh(lag / MostLag);
        }
        else
        {
            // A curve may lean or turn over, where "down" means nothing.
            pulledDown = Maths.MoveTowards(pulledDown, 0, ReleaseSpeed * Clock.Delta);
        }
        return position - Vector3.UnitY * pulledDown;
    }

    /// <summary>Where the eases have put the camera, before it was drawn down.</summary>
    private float HeightOf(CameraFollow camera) => camera.Owner.Position.Y + pulledDown;

    private Vector3 OverGround(CameraFollow camera, PlayerControl hero, Vector3 point)
    {
        if (!hero.IsRuning())
        {
            return SteadyOnCurve(camera, hero, point);
        }

        var feet = hero.Owner.Position;
        if (GetGroundTrackY(hero, out var roadY))
        {
            // A leap in the road's height is another road, as when a rainbow vanishes under the hero, and no slope to follow.
            preTargetPosY += isTrackRecord && MathF.Abs(roadY - preTrackY) < SteepestStep ? roadY - preTrackY : 0;
            preTrackY = roadY;
        }
        isTrackRecord = isTrackRecord || Probe.Down(feet, out _, hero.SkinWidth + Standing, Layer.Ground);

        if (Probe.Down(feet + Vector3.UnitY, out var ground, FootProbeLength, Layer.Ground))
        {
            return SteadyNearGround(camera, hero, point, ground, roadY);
        }
        var drop = preTargetPosY - point.Y;
        var keepsLevel = hero.character.IsJump && isTrackRecord;
        if (!keepsLevel && !isSlopeLerpInAir && (hero.character.IsJump ? drop : MathF.Abs(drop)) >= slopMinHeight)
        {
            StartEase(camera);
            isSlopeLerpInAir = true;
        }
        return keepsLevel || !isSlopeLerpInAir ? point with { Y = preTargetPosY } : point;
    }

    private Vector3 SteadyNearGround(CameraFollow camera, PlayerControl hero, Vector3 point, Hit ground, float roadY)
    {
        var isOnObstacle = ground.Owner.Tag == Tags.Obstacle;
        if (isOnObstacle || !isSlopeLerpInAir)
        {
            point.Y = (hero.Owner.Rotation * camera.target.LocalPosition).Y + (isOnObstacle ? roadY : ground.Point.Y) + hero.SkinWidth;
            var isOnRamp = ground.Owner.Tag == Tags.Slope;
            if (isOnRamp || MathF.Abs(preTargetPosY - point.Y) >= slopMinHeight)
            {
                StartEase(camera);
            }
            if (isOnRamp)
            {
                SlopeLerpGrounded(camera, isFall: false);
            }
            preTargetPosY = point.Y;
        }

        if ((isSlopeLerpInAir || (isSlopLerp && !isSlopeLerpGrounded)) && hero.charCtrl.IsGrounded)
        {
            (preTargetPosY, isSlopeLerpInAir) = (point.Y, false);
            if (isSlopLerp)
            {
                SlopeLerpGrounded(camera, isFall: true);
            }
        }
        return point;
    }

    private Vector3 SteadyOnCurve(CameraFollow camera, PlayerControl hero, Vector3 point)
    {
        point -= hero.character.IsJump ? hero.Owner.Up * hero.splineRun.height : Vector3.Zero;
        (preTargetPosY, isTrackRecord) = (point.Y, false);
        if (isSlopLerp && !isSlopeLerpGrounded && hero.splineRun.height == 0)
        {
            SlopeLerpGrounded(camera, isFall: true);
        }
        return point;
    }

    private void StartEase(CameraFollow camera)
    {
        (isSlopLerp, isSlopeLerpGrounded, curTime, startSlopeY) = (true, false, 0, HeightOf(camera));
        heightOffset = startSlopeY - camera.target.Position.Y;
    }

    private void SlopeLerpGrounded(CameraFollow camera, bool isFall) =>
        (isSlopeLerpGrounded, isFallGrounded, startSlopeY) = (true, isFall, HeightOf(camera));
}
