namespace Tumbleway.RoadPlans;

/// <summary>How many toys a plan has, how tough they are, and how quick: from country to country they ask for more.</summary>
public sealed class LevelToys(ObstacleGroupData plan)
{
    /// <summary>Two plain slashes, which deal a little more than a hundred each.</summary>
    private const int ToughPoints = 200;

    /// <summary>Metres from the hero within which a toy can be slashed: where nothing else is said, and at least.</summary>
    private const float UsualReach = 18;
    private const float LeastReach = 9;

    private readonly EnemyControlData[] toys = plan.enemys ?? [];

    /// <param name="toyId">Without one, all are counted.</param>
    public int Count(int? toyId) => toys.Count(toy => toyId is null || toy.enemyId == toyId);

    /// <summary>
    /// Some take several slashes, and one learns which. What has more points of its own keeps them, and chiefs are tough enough everywhere.
    /// </summary>
    /// <param name="oneOf">In one group of so many all are tough; in none for 0.</param>
    /// <param name="toyIds">These are tough in every group.</param>
    public void Toughen(int oneOf, int[] toyIds)
    {
        var groups = toys.Where(toy => !toy.needStopDefendWhenDie).GroupBy(toy => toy.trackLength).OrderBy(group => group.Key);
        foreach (var toy in groups.Where((_, index) => oneOf > 0 && index % oneOf == oneOf / 2).SelectMany(group => group))
        {
            toy.HP = ToughPoints;
        }
        foreach (var toy in toys.Where(toy => toy.HP < ToughPoints && toyIds.Contains(toy.enemyId)))
        {
            toy.HP = ToughPoints;
        }
    }

    /// <summary>Toys must come nearer before they can be hit, and think for a shorter time before they strike.</summary>
    /// <param name="patience">A share of what the kit says.</param>
    /// <param name="speed">How quickly a chaser comes up at last, by the same measure.</param>
    public void Hurry(float patience, float speed)
    {
        foreach (var toy in toys)
        {
            var reach = toy.useOwnBeAttackDistance ? toy.beAttackDistance : UsualReach;
            (toy.useOwnBeAttackDistance, toy.beAttackDistance) = (true, MathF.Max(LeastReach, MathF.Round(reach * patience, 1)));
            toy.runAfterEnemy?.stillDuration *= patience;
            toy.runAfterEnemy?.meetSpeed *= speed;
            toy.runAfterEnemy?.backDistance = [.. toy.runAfterEnemy.backDistance.Select(metres => MathF.Round(metres * patience, 1))];
            toy.defendEnemy?.attackFrequency *= patience;
        }
    }
}
