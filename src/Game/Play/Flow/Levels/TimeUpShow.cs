namespace Tumbleway.Game;

/// <summary>The clock has run out in the middle of the road: the hero trots out, shrugs, and smiles all the same.</summary>
internal static class TimeUpShow
{
    private const float ClearedAhead = 50;
    private const float LongestFall = 3;
    private const float TrotSpeed = 8;

    public static IEnumerator<Wait> Play(LevelModelManager level)
    {
        level.Completed();
        level.ShowWordOfEnd();
        var view = GroundManager.instance?.winCamera?.Get<WinCamera>();
        if (PlayerControl.Instance is not { HeroAnimation: { } animation } hero || view is null)
        {
            level.End(isWon: false);
            yield break;
        }

        GroundManager.instance?.flyRewardRoad?.ComeDown();
        hero.DestroyObstacles(hero.Owner, ClearedAhead, oneTrack: false, showEffect: true);
        yield return Wait.Until(() => hero.charCtrl.IsGrounded, LongestFall);

        var length = animation.GetAnimatorClipLength(GameOver.DefeatClip);
        var trot = view.failedKeyFrame.GetKeyFrameTime(length);
        hero.speed = hero.currentSpeed = TrotSpeed;
        hero.Animate(AnimatorEventType.Mission_Failed);
        view.Show(hero.Owner, isSuccess: false);
        for (var time = 0f; time < trot; time += Clock.Delta)
        {
            yield return Wait.Step;
            view.Owner.Position = hero.Owner.Position;
        }
        hero.speed = hero.currentSpeed = 0;
        yield return Wait.Seconds(length - trot + GameOver.Breath);
        level.End(isWon: false);
    }
}
