namespace Tumbleway.Game;

/// <summary>The two ends of a ride on a moving obstacle. In between, the obstacle's motion places the hero.</summary>
public static class FollowRide
{
    /// <summary>Takes the hero aboard, once it has touched the carrier and is level with it.</summary>
    public static bool TryBegin(ObstacleComponent carrier)
    {
        var deck = carrier.ObstacleTrans.Position;
        if (!carrier.isPointActive || PlayerControl.Instance is not { } hero || hero.Owner.LeadOf(deck) > 0)
        {
            return false;
        }

        hero.Owner.Position = deck;
        hero.character.isAutoMove = true;
        hero.character.IsJump = false;
        (hero.character.isJumpDouble, hero.character.isRoll) = (false, false);
        carrier.Animation.OnRideBegan();
        HeroHold.SetStanding(hero, true);
        return true;
    }

    public static void End()
    {
        if (PlayerControl.Instance is not { character.isAutoMove: true } hero)
        {
            return;
        }

        hero.character.isAutoMove = false;
        hero.characterState.CheckGroundPath(hero, false);
        if (!HeroDistances.IsRunAfterLevel)
        {
            HeroHold.SetStanding(hero, false);
        }
    }
}
