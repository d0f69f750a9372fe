namespace Tumbleway.Game;

/// <summary>A little way that a waiting enemy goes again and again, with a rest before each time.</summary>
internal sealed class Excursion
{
    private EnemyControl marker = null!;
    private float rested;
    private bool pathMoving;

    public void Begin(EnemyControl marker)
    {
        this.marker = marker;
        Restart();
    }

    public void Restart() => (rested, pathMoving) = (0, false);

    /// <param name="companion">The point that a move between two points takes with it.</param>
    /// <returns>The enemy's offset from its place in this step.</returns>
    public Vector3 Step(SceneObject enemy, SceneObject? companion)
    {
        if (!pathMoving)
        {
            if ((rested += Clock.Delta) > marker.holdtime)
            {
                (pathMoving, rested) = (marker.Motion is not null, 0);
                Go(enemy, companion);
            }
            return Vector3.Zero;
        }
        var offset = Vector3.Zero;
        var isOver = marker.Motion switch
        {
            MoveObstacleAttribute move => move.UpdateLocalPos(out offset),
            SplineObstacleAttribute curve => curve.UpdateLocalPos(out offset),
            _ => true,
        };
        pathMoving = !isOver;
        return isOver ? Vector3.Zero : offset;
    }

    private void Go(SceneObject enemy, SceneObject? companion)
    {
        switch (marker.Motion)
        {
            case MoveObstacleAttribute move:
                move.Init(enemy, companion);
                break;
            case SplineObstacleAttribute curve:
                curve.Init(enemy, companion);
                break;
        }
    }
}
