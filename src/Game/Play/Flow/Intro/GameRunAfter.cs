namespace Tumbleway.Game;

/// <summary>The hero waits behind a gate while the pursuer appears; the gate opens, and closes again.</summary>
public sealed class GameRunAfter : OpenningBase
{
    public ClipPlayer? bossAnim;
    public ClipPlayer? runAfterWaterAnim;
    public ClipPlayer? runAfterOpenAnim;
    public ClipPlayer? runAfterInSide_menAnim;
    public SceneObject? runAfterInSideKaiChang;
    public SceneObject? road;
    public SceneObject RunAfterInSide_roleStartPos = null!;

    /// <summary>Seconds until the pursuer appears, and until the hero sets off.</summary>
    public float delay;

    public float roleOpendelay;
    public float menCloseTime = 0.5f;

    protected override void Created()
    {
        bossAnim?.Owner.Active = false;
        BuildStageRoads(road);
        runAfterInSideKaiChang?.Active = false;
    }

    protected override IEnumerator<Wait> _InnerStartCG()
    {
        TakeOverFromChaseCamera();
        runAfterInSideKaiChang?.Active = true;
        SeeHero(false);
        anim?.Restart();
        Hero.ResetPosition(RunAfterInSide_roleStartPos.Position);
        Hero.Owner.LocalEuler = new Vector3(0, 180, 0);
        HeroAnimation?.PlayRoleOpenStand(Hero.equipId);
        var standing = $"OpenStand_{Hero.equipId}";
        yield return UntilHero(state => state.Name == standing);
        SeeHero(true);

        this.StartRoutine(After(delay, ShowPursuer));
        this.StartRoutine(After(roleOpendelay, () => HeroAnimation?.Play("RunAfterInSideOpenningShow")));
        yield return Wait.Seconds(MathF.Max(ClipLength - menCloseTime, MathF.Max(delay, roleOpendelay)));

        if (runAfterInSide_menAnim is { } gate && gate.Restart() && gate.Current is { } closing)
        {
            (closing.Time, closing.Speed) = (closing.Length, -1);
        }
        yield return Wait.Seconds(menCloseTime);
        yield return Wait.For(FinishBehindFlash(PutOnRoad));
    }

    /// <summary>From here on the camera looks at the hero, who has to hold still first if there is a story to tell.</summary>
    private static void PutOnRoad()
    {
        Hero.ResetPosition(Vector3.Zero);
        Hero.Owner.LocalRotation = Quaternion.Identity;
        HeroAnimation?.Play("Stand", 0);
        HeroAnimation?.UpdateAnimator(0);
    }

    private static IEnumerator<Wait> After(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    private void ShowPursuer()
    {
        bossAnim?.Owner.Active = true;
        bossAnim?.Restart();
        runAfterWaterAnim?.Restart();
        runAfterOpenAnim?.Restart();
    }
}
