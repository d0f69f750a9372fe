namespace Tumbleway.Game;

/// <summary>Stops the hero while a skill shows a camera of its own or somebody talks, and lets it run on afterwards.</summary>
public static class HeroHold
{
    private const string StandingFlag = "isStand";
    private const float SecondsToFindRoad = 3;

    public static void Begin(PlayerControl hero)
    {
        hero.character.isInvicinble = true;
        hero.StopRun();
    }

    public static void End(PlayerControl hero, bool runsOn = true)
    {
        EnemyManager.Instance?.ClearEnemy();
        hero.skillControl.ReleaseInvincibility();
        if (runsOn && hero is { isStopRun: true, isDefendEnemyStop: false })
        {
            RunOn(hero);
        }
    }

    public static void RunOn(PlayerControl hero)
    {
        hero.ResetRun();
        if (!HeroDistances.IsRunAfterLevel)
        {
            SetStanding(hero, false);
        }
    }

    /// <summary>Whoever has read or chosen something while the run waited finds a road that comes slowly, and does no harm at first.</summary>
    public static void FindRoad()
    {
        TimeScaleManager.GatherPace();
        PlayerControl.Instance?.skillControl.Protect(SecondsToFindRoad);
    }

    public static void SetStanding(PlayerControl hero, bool isStanding)
    {
        hero.HeroAnimation?.SetBool(StandingFlag, isStanding);
        hero.Animate(isStanding ? AnimatorEventType.Stand : AnimatorEventType.Run);
    }

    /// <summary>Back to what the hero did before a pose: sitting in a mech, flying, standing or running.</summary>
    public static void ResumePose(PlayerControl hero)
    {
        if (hero.character.isChangeToMecha)
        {
            hero.Mecha.Sit();
            return;
        }
        if (hero.character.isFlyReward)
        {
            hero.HeroAnimation?.PlayFly();
            return;
        }
        var stands = hero.HeroAnimation?.animator?.GetFlag(StandingFlag) == true;
        hero.Animate(stands ? AnimatorEventType.Stand : AnimatorEventType.Run);
    }
}
