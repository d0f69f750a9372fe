/*
 * Plays a single clip as an intro and then starts the run, or starts it at once when isPlayCG is
 * off. StartCG makes the choice. The Play routine switches off the camera and the shadow, waits
 * for the clip's length and ends in gameStart.
 */
namespace Tumbleway.Game;

/// <summary>An intro of a single clip that needs no stage of its own, for scenes that start it by an event.</summary>
public sealed class StartCGCtrl : Component
{
    public bool isPlayCG = true;
    public ClipPlayer? anim;
    public string CGAnim = "";

    public void StartCG()
    {
        // With the intro on but no hero, or in a BuffPropMatch level, neither branch runs and
        // nothing starts here.
        if (!isPlayCG)
        {
            gameStart();
        }
        else if (PlayerControl.Instance is { } hero && LevelModelManager.Instance is not { type: LevelType.BuffPropMatch })
        {
            this.RestartRoutine(Play(hero));
        }
    }

    public void gameStart()
    {
        GameControl.instance?.StartGameRun();
        CameraFollow.Instance?.cam.IsOn = true;
        PlayerControl.Instance?.characterModelCtrl?.OnAnimatorEvent(AnimatorEventType.Run, 0);
        SkillManager.Instance?.canUseSkill = true;
        GameControl.instance?.ShowGameUI();
    }

    private IEnumerator<Wait> Play(PlayerControl hero)
    {
        CameraFollow.Instance?.cam.IsOn = false;
        hero.shipsContrl.hideShadow();
        anim?.Restart(CGAnim);
        hero.characterModelCtrl?.aniControl?.Play("OpenningShow");
        // Without a player or a current clip the wait is zero seconds, and the run still starts.
        yield return Wait.Seconds(anim?.Current?.Length ?? 0);
        hero.shipsContrl.showShadow();
        gameStart();
    }
}
