namespace Tumbleway.Game;

/// <summary>
/// A few seconds in which a boss shows itself, and what it loves. Meanwhile the run holds its breath; afterwards all is where it was.
/// </summary>
public sealed class BossMovie : Component
{
    public static BossMovie? instance;

    private const string HeroState = "OpenningShow_FightBoss";

    public float duration = 4;

    /// <summary>Has the roads of a stage of its own below it, if there is one.</summary>
    public SceneObject? roadRoot;

    public Camera cam = null!;
    public ClipPlayer cameraAnim = null!;
    public string Camera_bossFightClip = "view";
    public string bossClip = "movie";
    public SceneObject bossParent = null!;

    /// <summary>Where the hero stands meanwhile.</summary>
    public SceneObject? playerParent;

    private BossControl? boss;
    private Action? bossEvt;
    private (Vector3 Position, Quaternion Rotation) heroPose;

    public void OnStart(BossControl boss, Action bossEvt)
    {
        (this.boss, this.bossEvt) = (boss, bossEvt);
        OpenningBase.BuildStageRoads(roadRoot);
        if (PlayerControl.Instance is { } hero)
        {
            heroPose = (hero.Owner.Position, hero.Owner.Rotation);
            Owner.SetPose(heroPose.Position, heroPose.Rotation);
            if (playerParent is { } place)
            {
                hero.Owner.SetPose(place.Position, place.Rotation);
            }
            hero.Animate(AnimatorEventType.Stand);
            hero.shipsContrl.hideShadow();
            if (hero.HeroAnimation?.animator?.HasState(HeroState) == true)
            {
                hero.HeroAnimation.Play(HeroState);
            }
        }
        Master.SaveAndPause();
        PlayerControl.Instance?.Road.TellShaders(); // the run waits: the boss doesn't dissolve to leave the hero in view
        EnemyManager.Instance?.SendAway();
        boss.Owner.SetParent(bossParent, keepWorldPose: false);
        boss.Owner.SetLocalPose(Vector3.Zero, Quaternion.Identity, Vector3.One);
        boss.anim.Owner.Active = true;
        boss.anim.Restart(bossClip);
        MusicManager.PlayVoice("bossEnters", boss.voice);
        ShowRun(false);
        cameraAnim.Restart(Camera_bossFightClip);
        this.StartRoutine(PlayBossFightCG());
    }

    protected override void Created() => instance = this;

    protected override void Destroyed()
    {
        instance = instance == this ? null : instance;
        if (boss is not null)
        {
            // The run has ended in the middle of it.
            CameraFollow.Instance?.cam.IsOn = true;
        }
    }

    private IEnumerator<Wait> PlayBossFightCG()
    {
        yield return Wait.Seconds(duration);
        if (GameHelper.isFromLoading)
        {
            yield return Answer.To(UIGameRunWhite.Show);
        }
        BossMovieEnd();
    }

    private void BossMovieEnd()
    {
        ShowRun(true);
        PlayerControl.Instance?.Owner.SetPose(heroPose.Position, heroPose.Rotation);
        PlayerControl.Instance?.shipsContrl.showShadow();
        Master.Restore();
        if (boss is { Exists: true })
        {
            boss.Owner.SetParent(null, keepWorldPose: true);
            bossEvt?.Invoke();
        }
        boss = null;
        Owner.Destroy();
    }

    private void ShowRun(bool isShown)
    {
        cam.IsOn = !isShown;
        CameraFollow.Instance?.cam.IsOn = isShown;
        GameRunUI.instance.OrNull()?.setVisibleForGame(isShown);
    }
}
