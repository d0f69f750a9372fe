/*
 * Keeps the plan record handed to each marker and places the marker's object from it. SetData has
 * to run before GetData, which gives null until then. The methods with empty bodies change
 * nothing, so calling them leaves both record and object as they were.
 */
namespace Tumbleway.Game;

/// <summary>The place of an opponent in an obstacle plan. It keeps its record; no opponent comes onto the road yet.</summary>
public abstract class PlanMarker<TRecord> : Component where TRecord : DataRecord
{
    private TRecord? record;

    public void SetData(TRecord data)
    {
        record = data;
        // A record that is not a PlacedRecord is still kept, but the object stays where it is.
        if (data is PlacedRecord placed)
        {
            Owner.Place(placed);
        }
    }

    public TRecord? GetData() => record;
}

public sealed class EnemyControl : PlanMarker<EnemyControlData>
{
    public void Init() { }
}

public sealed class BossObstacle : PlanMarker<BossData>
{
    public void OnShowObstacles() { }
}

public sealed class PlebObstacle : PlanMarker<PlebData>
{
    /// <summary>
    /// Before SetData, each read makes a new PlebData, so values written to it are lost.
    /// </summary>
    public PlebData plebData => GetData() ?? new();

    public void InitSpline(GoldSplineInterpolator spline) { }

    public void InitSplineSelf(GoldSplineInterpolator spline, Vector3 start) { }

    public void OnShowObstacles() { }
}

public sealed class DefendEnemyObstacle : PlanMarker<DefendEnemyObstacleData>
{
    public void Init() { }
}

public sealed class DefendEnemyStop : PlanMarker<DefendEnemyStopData>;

public sealed class TurnBasedStop : PlanMarker<TurnBasedStopData>
{
    public static TurnBasedStop? instance;

    public void ResumeTime() { }
}

public sealed class EnemyTurnBasedControl : PlanMarker<EnemyTurnBasedControlData>;
