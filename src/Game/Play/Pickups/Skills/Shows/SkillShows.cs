namespace Tumbleway.Game;

/// <summary>
/// The one-hit strike and the mech skill. Both hold the run while the camera swings round to the hero's face and back, and then
/// send something down the road. However they end, camera, overlay and run state are put back.
/// </summary>
public sealed class SkillShows(SkillManager manager)
{
    private const float HalfTurn = 180;
    private const float BreathSeconds = 0.15f;

    /// <summary>Seconds that the strike waits for the hero to take its pose.</summary>
    private const float PoseLimit = 0.5f;

    private enum YiJiBiShaState
    {
        转到面前, // the camera swings to the face
        等待, // it waits there
        转回去, // it swings back
    }

    private (LayerMask Layers, float FieldOfView)? usualView;
    private YiJiBiShaState yjbsState;
    private float yjbsTimer;
    private Routine? show;

    /// <summary>What the latest strike has sent down the road. It goes back to a pool.</summary>
    private Skill? strike;

    public bool IsPlaying { get; private set; }
    public bool IsCircling { get; private set; }
    public bool IsMechSkill { get; private set; }

    /// <summary>It still clears the road, so another one would find nothing to do.</summary>
    public bool IsStrikeAhead => strike.OrNull() is { playSkill: true };

    /// <summary>How the camera was turned when the mech skill began.</summary>
    public Quaternion startMechCameraRot { get; private set; }

    private static Camera? Camera => CameraFollow.Instance?.cam;

    public bool StartStrike(PlayerControl hero)
    {
        show = manager.StartRoutine(PlayYiJiBiSha(hero));
        return true;
    }

    public bool StartMechSkill(PlayerControl hero)
    {
        startMechCameraRot = CameraFollow.Instance?.Owner.Rotation ?? Quaternion.Identity;
        show = manager.StartRoutine(PlayMechSkill1(hero));
        return true;
    }

    /// <summary>Sends a pushing object down the road, as far and as strong as the strike.</summary>
    public void Launch(Template? template)
    {
        var skill = Skill.Take(template);
        skill?.InitPushData(manager.yijibishaDistance, manager.yijibishaAttack);
        skill?.pushMove.ShowSkillObjs(0);
        skill?.OnStart();
        strike = skill;
    }

    /// <summary>Leaves the run state to the caller.</summary>
    public void Abort()
    {
        if (IsPlaying && manager.player is { } hero)
        {
            show?.Stop();
            ShowProps(hero, backdrop: false, prop: false);
            RestoreView();
            Finish(hero);
        }
    }

    /// <summary>The camera waits behind the hero until the show has taken over the view.</summary>
    public Vector3 MoveCamera()
    {
        yjbsTimer += usualView is null ? 0 : Clock.Delta;
        var angle = HalfTurn * yjbsState switch
        {
            YiJiBiShaState.转到面前 => -ShareOf(manager.yijibishaRotInTime),
            YiJiBiShaState.等待 => -1,
            _ => ShareOf(manager.yijibishaRotOutTime) - 1,
        };
        var hero = manager.player!.Owner;
        var behind = HeroDistances.IsRunAfterLevel ? hero.Forward : -hero.Forward;
        var centre = hero.Position + hero.Up * manager.yijibishaheight;
        return centre + Rotations.AroundAxis(hero.Up, angle) * behind * manager.yijibisharadius;
    }

    private float ShareOf(float seconds) => seconds > 0 ? Maths.Clamp01(yjbsTimer / seconds) : 1;

    private IEnumerator<Wait> PlayYiJiBiSha(PlayerControl hero)
    {
        HoldRun(hero);
        var animator = hero.HeroAnimation;
        animator?.playSelectRoleAni(hero.equipId);
        yield return Wait.Until(() => animator?.HasTag("WeaponSelect") ?? true, PoseLimit);
        yield return Wait.For(Circle(hero));
        yield return Wait.Seconds(BreathSeconds);
        Launch(manager.yijibishaSkill);
        Master.Restore();
        Finish(hero);
        HeroHold.ResumePose(hero);
    }

    private IEnumerator<Wait> PlayMechSkill1(PlayerControl hero)
    {
        (IsMechSkill, hero.EnableInput) = (true, false);
        HoldRun(hero);
        hero.shipsContrl.PlayMechSkill();
        yield return Wait.For(Circle(hero));
        Launch(manager.m_objectMechSkill);
        var wasStopped = hero.isStopRun;
        Master.Restore();
        hero.StopRun();
        yield return Wait.Seconds(manager.m_durationMechJump);
        hero.HeroAnimation?.PlayMechSkillFinal();
        yield return Wait.Seconds(manager.m_druationMechEnd);
        Finish(hero);
        HeroHold.ResumePose(hero);
        if (!wasStopped)
        {
            HeroHold.RunOn(hero);
        }
    }

    private IEnumerator<Wait> Circle(PlayerControl hero)
    {
        if (Camera is { } camera)
        {
            usualView = (camera.Layers, camera.FieldOfView);
            (camera.Layers, camera.FieldOfView) = (Layer.Player, manager.yijibishaFov);
        }
        GameRunUI.instance?.setVisibleForGame(false);
        ShowProps(hero, backdrop: true, prop: false);
        yield return Enter(YiJiBiShaState.转到面前, manager.yijibishaRotInTime);

        ShowProps(hero, backdrop: true, prop: true);
        if (!IsMechSkill)
        {
            MusicManager.instance?.PlayOneKeyKill();
        }
        yield return Enter(YiJiBiShaState.等待, manager.yijibishaWaitTime);

        ShowProps(hero, backdrop: false, prop: false);
        Camera?.Layers = usualView?.Layers ?? LayerMask.All;
        if (IsMechSkill)
        {
            hero.shipsContrl.RotationModel(manager.yijibishaRotOutTime);
        }
        yield return Enter(YiJiBiShaState.转回去, manager.yijibishaRotOutTime);
        RestoreView();
    }

    private Wait Enter(YiJiBiShaState state, float seconds)
    {
        (yjbsState, yjbsTimer) = (state, 0);
        return Wait.Seconds(seconds);
    }

    private void ShowProps(PlayerControl hero, bool backdrop, bool prop)
    {
        CameraFollow.Instance?.yijibishaBG?.Active = backdrop;
        (IsMechSkill ? hero.m_objectMechEffect : hero.YiJiBiShaEffectObj)?.Active = backdrop;
        (IsMechSkill ? hero.m_objectMech : hero.YiJiBiShaObj)?.Active = prop;
    }

    private void RestoreView()
    {
        if (usualView is { } view && Camera is { } camera)
        {
            (camera.Layers, camera.FieldOfView) = view;
            GameRunUI.instance?.setVisibleForGame(true);
        }
        (usualView, IsCircling) = (null, false);
    }

    private void HoldRun(PlayerControl hero)
    {
        IsPlaying = IsCircling = hero.character.isInvicinble = true;
        Enter(YiJiBiShaState.转到面前, 0);
        Master.SaveAndPause();
    }

    private void Finish(PlayerControl hero)
    {
        if (IsMechSkill)
        {
            hero.shipsContrl.ResetRoleMechModel();
            hero.EnableInput = true;
        }
        IsPlaying = IsMechSkill = false;
        hero.skillControl.ReleaseInvincibility();
    }
}
