namespace Tumbleway.Game;

/// <summary>Leads an object along the road from near the hero, keeps it on the ground, and lays coins where it has been.</summary>
public sealed class RoadRun
{
    private const float ProbeHeight = 10;
    private const float ProbeLength = 100;
    private const float CoinHeight = 0.5f;
    private const float CoinSeconds = 10;
    private const int MiddleLane = 1;

    private readonly EnemyTrackInfo trackInfo = new();

    /// <summary>The ground under the left, middle and right lane, where there is any.</summary>
    private readonly Vector3?[] hitpoints = new Vector3?[3];

    private SceneObject runner = null!;
    private int row;

    public float moveDistance { get; private set; }
    public bool IsOnRoad => trackInfo.curGround is not null;

    /// <param name="startDistance">Ahead of the hero; negative is behind.</param>
    public void Begin(SceneObject thing, float startDistance, int lane)
    {
        (runner, moveDistance, row, trackInfo.curGround) = (thing, 0, 0, null);
        if (PlayerControl.Instance is not { playerTrackInfo: { curGround: not null } place } hero)
        {
            return;
        }
        trackInfo.Clone(place);
        if (startDistance > 0)
        {
            MovementBehaviour.MoveForward(trackInfo, startDistance);
        }
        else
        {
            MovementBehaviour.MoveBack(trackInfo, -startDistance);
        }
        thing.SetPose(trackInfo.GetCurrentPosition(), MovementBehaviour.GetQuaternionLerp(trackInfo));
        thing.Position += (hero.Owner.Position - thing.Position).Along(thing.Up);
        thing.Position += thing.Right * lane * (trackInfo.curGround?.roadWidth ?? 0);
    }

    /// <param name="isSingle">Looks at the ground under the object only, not at all three lanes.</param>
    public void Advance(float distance, bool isSingle = false)
    {
        if (!IsOnRoad)
        {
            return;
        }
        moveDistance += distance;
        runner.Position += MovementBehaviour.MoveForward(trackInfo, distance);
        runner.Rotation = MovementBehaviour.GetQuaternionLerp(trackInfo);
        if (trackInfo.curGround is { } piece)
        {
            CheckSlope(isSingle ? 0 : piece.roadWidth);
        }
    }

    /// <summary>Lays a coin on each lane that has ground, if the next row is due.</summary>
    /// <param name="isSingle">Only on the lane under the object itself.</param>
    public void LayCoins(float firstRowAt, float rowSpacing, Action<PickupSpawn> prepare, bool isSingle = false)
    {
        if (moveDistance < firstRowAt + rowSpacing * row)
        {
            return;
        }
        row++;
        for (var lane = isSingle ? MiddleLane : 0; lane < (isSingle ? MiddleLane + 1 : hitpoints.Length); lane++)
        {
            if (hitpoints[lane] is { } point && PickupSpawn.LayCoin(point + runner.Up * CoinHeight, runner.Rotation) is { } coin)
            {
                coin.RemoveAfter(CoinSeconds);
                prepare(coin);
            }
        }
    }

    private void CheckSlope(float laneWidth)
    {
        var highest = float.NegativeInfinity;
        for (var lane = -1; lane <= 1; lane++)
        {
            var origin = runner.Position + runner.Up * ProbeHeight + runner.Right * lane * laneWidth;
            var isHit = Probe.Ray(origin, -runner.Up, out var hit, ProbeLength, Layer.Ground);
            hitpoints[lane + 1] = isHit ? hit.Point : null;
            highest = isHit ? MathF.Max(highest, ProbeHeight - hit.Distance) : highest;
        }
        if (float.IsFinite(highest))
        {
            runner.Position += runner.Up * highest;
        }
    }
}
