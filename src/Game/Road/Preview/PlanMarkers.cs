namespace Tumbleway.Game;

/// <summary>Marks what an obstacle plan holds besides the things themselves: their ways, the triggers, and where enemies come from.</summary>
public static class PlanMarkers
{
    private static readonly Colour Way = new(1, 0.95f, 0.1f);
    private static readonly Colour Trigger = new(0.2f, 0.6f, 1);
    private static readonly Colour Enemy = new(0.1f, 1, 0.2f);

    public static void DrawMarkers(this ObstacleGroup plan, MarkerPen pen)
    {
        foreach (var obstacle in plan.Owner.GetAllInChildren<ObstacleComponent>())
        {
            DrawWay(obstacle.Motion, pen.At(obstacle.Owner), obstacle.Owner);
        }
        foreach (var enemy in plan.Owner.GetAllInChildren<EnemyControl>())
        {
            pen.At(enemy.Owner).Box(Vector3.UnitY / 2, Vector3.One, Enemy);
        }
        foreach (var box in plan.Owner.GetAllInChildren<BoxShape>().Where(box => box.Owner.GetInParents<ObstacleComponent>() is null))
        {
            pen.At(box.Owner).Box(box.Centre, box.Size, Trigger);
        }
    }

    private static void DrawWay(PathMotion? motion, MarkerPen pen, SceneObject thing)
    {
        switch (motion)
        {
            case MoveObstacleAttribute move:
                pen.Line(move.PointA, move.PointB, Way);
                break;
            case SplineObstacleAttribute { mTransforms: [_, _, ..] guides }:
                foreach (var (from, to) in guides.Zip(guides.Skip(1)))
                {
                    pen.Line(thing.PointToLocal(from.Position), thing.PointToLocal(to.Position), Way);
                }
                break;
        }
    }
}
