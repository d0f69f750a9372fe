namespace Tumbleway.Game;

/// <summary>The measures by which things on the road decide to appear, to start and to leave.</summary>
public static class HeroDistances
{
    extension(SceneObject hero)
    {
        /// <summary>How far the point lies ahead along the hero's forward direction; negative behind.</summary>
        public float LeadOf(Vector3 point) => Vector3.Dot(hero.Forward, point - hero.Position);

        public bool IsNear(Vector3 point, float distance) => Vector3.DistanceSquared(hero.Position, point) < distance * distance;

        /// <summary>The start test of moving things. Unless measured in a straight line, all that is behind passes too.</summary>
        public bool HasApproached(Vector3 point, float distance, bool inStraightLine) =>
            inStraightLine ? hero.IsNear(point, distance) : hero.LeadOf(point) < distance;
    }

    public static bool IsRunAfterLevel => LevelModelManager.Instance is { IsRunAfterLevel: true };

    /// <summary>The hero, unless the object's road lies far above or below it.</summary>
    public static SceneObject? HeroOnLevelOf(SceneObject thing) =>
        PlayerControl.Instance is { } player && player.IsTransformInEffectiveRange(thing.Root) ? player.Owner : null;

    /// <summary>Whether the hero, at its present speed, is less than so many seconds away.</summary>
    public static bool IsReachedWithin(this SceneObject thing, float seconds) =>
        PlayerControl.Instance is { } player && player.Owner.IsNear(thing.Position, player.currentSpeed * seconds);

    /// <summary>The hero's own body, and not that of a pet or ride, which carry the same tag.</summary>
    public static bool IsHeroBody(this Shape shape) => shape.Owner is { Tag: Tags.Player, Name: "Player" };
}
