namespace Tumbleway.Game;

/// <summary>The clock has run out in the middle of the road: the hero trots out, shrugs, and smiles all the same.</summary>
internal static class TimeUpShow
{
    private const float ClearedAhead = 50;
    private const float StandingSpeed = 0.5f;
    private const float LongestTrot = 5;
    private const float ShrugSeconds = 2.6f;

    public static IEnumerator<Wait> Play(LevelModelManager level)
    {
        level.Completed();
        if (PlayerControl.Instance is not { } hero)
        {
            level.End(isWon: false);
            yield break;
        }

        hero.DestroyObstacles(hero.Owner, ClearedAhead, oneTrack: false, showEffect: true);
        hero.StopRun();
        yield return Wait.Until(() => hero.GetCurrentSpeed() < StandingSpeed && hero.charCtrl.IsGrounded, LongestTrot);
        hero.speed = 0;
        GroundManager.instance?.winCamera.OrNull()?.Get<WinCamera>()?.Show(hero.Owner, isSuccess: false);
        hero.Animate(AnimatorEventType.Mission_Failed, Chance.Range(1, 3));
        yield return Wait.Seconds(ShrugSeconds);
        level.End(isWon: false);
    }
}
