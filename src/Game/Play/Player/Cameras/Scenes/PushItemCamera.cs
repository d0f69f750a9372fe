namespace Tumbleway.Game;

/// <summary>
/// A cut-in at an icon across the road: the hero stops, shows what they carry and runs on. The clips' cues call the rest.
/// </summary>
public sealed class PushItemCamera : Component
{
    private const float BeforeTheShow = 0.5f;

    public ClipPlayer ani = null!;
    public string[] clips = [];
    public Camera pushCamera = null!;

    private string clip = "";
    private int storyId;
    private EnemyControl[] pushEnemyList = [];

    public GamePushItem.PushType pushType { get; private set; }

    /// <param name="id">Which of the clips is played.</param>
    public void OnStart(SceneObject place, GamePushItem.PushType type, int id, int story, EnemyControl[] enemies)
    {
        pushCamera.Owner.Active = false;
        ani.Stop();
        Owner.Active = true;
        Owner.SetPose(place.Position, place.Rotation);
        (pushType, clip, storyId, pushEnemyList) = (type, clips[id], story, enemies);
        if (PlayerControl.Instance is { } hero)
        {
            HeroHold.SetStanding(hero, true);
            hero.StopRun();
            hero.isPushCameraPlaying = true;
        }
        if (GameHelper.isFromLoading)
        {
            UIGameRunWhite.Show(ShowPushCamera);
        }
        else
        {
            ShowPushCamera();
        }
    }

    public void ShowPushEnemy() => Array.ForEach(pushEnemyList, enemy => enemy.CreateEnemy(null));

    public void ShowStory()
    {
        if (GameHelper.isFromLoading)
        {
            UISpeak.Show(storyId);
        }
    }

    /// <summary>The hero runs on, unless there is something to stand for.</summary>
    public void ReleaseSkill()
    {
        CameraFollow.Instance?.cam.Owner.Active = true;
        Owner.Active = false;
        PlayerControl.Instance?.isPushCameraPlaying = false;
        if (PlayerControl.Instance is { isDefendEnemyStop: false } hero)
        {
            HeroHold.RunOn(hero);
        }
    }

    private void ShowPushCamera()
    {
        CameraFollow.Instance?.cam.Owner.Active = false;
        pushCamera.Owner.Active = true;
        this.RestartRoutine(PlaySelectAni());
    }

    private IEnumerator<Wait> PlaySelectAni()
    {
        ani.Play(clip);
        ani[clip]?.Speed = 0;
        yield return Wait.Seconds(BeforeTheShow);
        if (PlayerControl.Instance is { HeroAnimation: { } animation } hero)
        {
            animation.playSelectRoleAni(hero.equipId);
            yield return Wait.Step;
            yield return Wait.Seconds(animation.animator?.State.Length ?? 0);
            hero.Animate(AnimatorEventType.Stand);
        }
        ani[clip]?.Speed = 1;
    }
}
