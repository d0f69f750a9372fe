namespace Tumbleway.Game;

/// <summary>What flights ask of the hero: the take-off, the trail and a road without obstacles.</summary>
public static class HeroFlying
{
    extension(PlayerControl hero)
    {
        /// <summary>Clears the road ahead of <paramref name="trans"/>, in the hero's lane or across its width.</summary>
        public void DestroyObstacles(SceneObject trans, float distance, bool oneTrack, bool showEffect) =>
            hero.Flight.ClearRoad(trans, distance, oneTrack, showEffect);

        public void StartFly2(float flyTime) => hero.Flight.StartRainbow(flyTime);

        public void SetFlyParticle() => hero.FlyTrail?.Active = true;

        public void SetFlyEndParticle()
        {
            if (hero.FlyTrail is { Active: true } trail)
            {
                trail.Active = false;
                hero.DestroyObstacles(hero.Owner, hero.EndFlyClearDis, oneTrack: false, showEffect: true);
            }
        }
    }
}
