namespace Tumbleway.Game;

/// <summary>What the hero would run into without leaving its lane.</summary>
public static class OwnLane
{
    /// <summary>The road bends, so one looks along it piece by piece.</summary>
    private const float Stretch = 6;

    private const float HalfWidth = 0.5f;
    private const float HeroHeight = 2;

    private static readonly List<Hit> Hits = [];

    /// <summary>Whatever a skill could hit there, on the road as well as at the hero's height, nearest first.</summary>
    public static List<Shape> TargetsAhead(PlayerControl hero, float distance)
    {
        List<Shape> targets = [];
        if (hero.playerTrackInfo is not { curGround: not null } start)
        {
            return targets;
        }
        var place = new EnemyTrackInfo();
        place.Clone(start);
        var height = MathF.Max(0, hero.Owner.Position.Y - place.GetCurrentPosition().Y) + HeroHeight;
        for (var way = 0f; way < distance && place.curGround is not null; way += Stretch)
        {
            var turn = MovementBehaviour.GetQuaternionLerp(place);
            var middle = place.GetCurrentPosition() + turn * new Vector3(hero.roadWidth * hero.character.trackId, height / 2, 0);
            var body = new Vector3(HalfWidth, height / 2, HalfWidth);
            Probe.BoxCast(middle, body, turn, turn * Vector3.UnitZ, Hits, Stretch, SkillHits.Targets);
            targets.AddRange(Hits.Select(static hit => hit.Shape).Except(targets));
            MovementBehaviour.MoveForward(place, Stretch);
        }
        targets.RemoveAll(static shape => shape.Owner.GetInParents<ObstacleComponent>() is { } obstacle && Train.HasRamp(obstacle));
        return targets;
    }
}
