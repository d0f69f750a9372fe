namespace Tumbleway.Game;

/// <summary>
/// Where the hero stops for a duel. A short halt some way before warns of it; at the stop itself the opponent wakes, and the hero has a
/// limited time to beat it.
/// </summary>
public sealed class TurnBasedStop : PlanMarker<TurnBasedStopData>
{
    private enum Stage { Ahead, Warned, Armed, Duel, Won, Over }

    private const float TurnSeconds = 0.35f;
    private const float GladAfter = 0.45f;
    private const float BowledShake = 0.25f;
    private const float ShakeSeconds = 0.3f;

    /// <summary>The stop whose duel is on.</summary>
    public static TurnBasedStop? instance;

    private EnemyTurnBased? enemy;
    private Stage stage;
    private float timer;

    private static PlayerControl Hero => PlayerControl.Instance!;
    private static GameRunTurnBased? Overlay => GameRunTurnBased.instance.OrNull();

    private TurnBasedStopData record => GetData() ?? (field ??= new());

    /// <summary>After a revival the hero has the whole time again.</summary>
    public void ResumeTime()
    {
        timer = record.overTime;
        Overlay?.ResumeTime(timer);
    }

    /// <summary>One of the hero's skills has begun; it hurts at its key moment.</summary>
    public void Strike(int skillId)
    {
        if (stage == Stage.Duel && enemy is { IsAlive: true })
        {
            MusicManager.PlayVaried("duelSkill", skillId);
            this.StartRoutine(StrikeLater(DuelSkill.All[skillId], skillId));
        }
    }

    /// <summary>The large button was pressed: the hero leaps at the chest, or shakes hands with a rival who has had enough.</summary>
    public void Finish()
    {
        if (stage == Stage.Duel && enemy is { GivesUp: true })
        {
            this.StartRoutine(FinishLater(enemy));
        }
    }

    protected override void Activated() => (stage, enemy) = (Stage.Ahead, null);

    protected override void Deactivated()
    {
        instance = instance == this ? null : instance;
        if (stage is Stage.Duel or Stage.Won)
        {
            Overlay?.HideStart();
            PlayerControl.Instance?.isDefendEnemyStop = false;
            enemy?.Figure.View.RestoreCameraParam();
        }
    }

    protected override void Step()
    {
        if (!Master.IsGameRun || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        var lead = hero.Owner.LeadOf(Owner.Position);
        switch (stage)
        {
            case Stage.Ahead when lead <= record.distanceTips && lead > -record.distanceTips - 5:
                Halt(lead - record.distanceTips);
                (stage, timer) = (record.distanceTips > 0 ? Stage.Warned : Stage.Armed, record.distanceStopTime);
                Overlay?.Show();
                Overlay?.game_showTips();
                break;
            case Stage.Warned when (timer -= Clock.Delta) <= 0:
                stage = Stage.Armed;
                HeroHold.RunOn(hero);
                break;
            case Stage.Armed when lead <= 0:
                Halt(lead);
                Begin();
                break;
            // Who has beaten the opponent in time may watch it go, and who only has to open it has all the time in the world.
            case Stage.Duel when enemy is { IsAlive: true, GivesUp: false } && (timer -= Clock.Delta) <= 0:
                Master.GameState = GameState.Die;
                PushUI.Show(PushPageType.Resurrect, PushTypes.Random, -1, isWin: false, depth: -1);
                break;
        }
    }

    /// <summary>Puts the hero exactly on the line, and stops there.</summary>
    private static void Halt(float lead)
    {
        Hero.ResetPosition(Hero.Owner.Position + Hero.Owner.Forward * lead);
        Hero.StopRunTurnBased();
        if (!HeroDistances.IsRunAfterLevel)
        {
            HeroHold.SetStanding(Hero, true);
        }
    }

    private void Begin()
    {
        enemy = Owner.Parent?.Get<ObstacleGroup>()?.enemyTurns.FirstOrDefault()?.CreateInstanceEnemy();
        if (enemy is null)
        {
            Log.ErrorOnce($"The duel at '{Owner.Path}' has no opponent.");
            End();
            return;
        }
        (instance, stage, Hero.isDefendEnemyStop) = (this, Stage.Duel, true);
        enemy.StaysBeaten = record.isOver;
        enemy.initCallback(callback_enemyDead);
        enemy.Figure.View.UpdateCameraParameter();
        Overlay?.ShowStart(record.overTime, enemy.getHPMAX(), (int)enemy.uiOneButton, enemy.Face);
        enemy.setEnemyActived(true);
        enemy.SetState(EnemyTurnBased.State.Attack);
        ResumeTime();
    }

    private void callback_enemyDead(EnemyTurnBased beaten) => End();

    private void End()
    {
        if (record.isOver)
        {
            enemy?.Figure.Triumph.UpdateCameraParameter();
        }
        else
        {
            enemy?.Figure.View.RestoreCameraParam();
        }
        (instance, stage, enemy, Hero.isDefendEnemyStop) = (null, record.isOver ? Stage.Won : Stage.Over, null, false);
        Overlay?.HideStart();
        if (record.isOver)
        {
            Overlay?.game_showSuccess();
            Cheer();
            GameOverTurnBased.Show(isSuccess: true);
            return;
        }
        HeroHold.RunOn(Hero);
        if (record.isHeal && !HeroDistances.IsRunAfterLevel)
        {
            Hero.character.healthy.initHealthy();
        }
    }

    /// <summary>The winner turns round to whoever plays. The beaten one is still there behind.</summary>
    private static void Cheer()
    {
        Tweens.Spin(Hero.container, new(0, 180, 0), TurnSeconds);
        Hero.HeroAnimation?.SetTrigger("PKWin");
    }

    private IEnumerator<Wait> FinishLater(EnemyTurnBased beaten)
    {
        if (beaten.uiOneButton == TypeEnemyOneKey.人物)
        {
            Hero.HeroAnimation?.Play("Glad");
        }
        else
        {
            Hero.characterModelCtrl.OrNull()?.OnAnimatorEvent(AnimatorEventType.TurnBased, DuelSkill.Tumble);
            yield return Wait.Seconds(DuelSkill.All[DuelSkill.Tumble].KeySeconds);
        }
        if (enemy == beaten)
        {
            beaten.Figure.Finale.UpdateCameraParameter();
            yield return Wait.Seconds(beaten.TakeLast());
            beaten.SetState(EnemyTurnBased.State.Dead);
        }
    }

    private IEnumerator<Wait> StrikeLater(DuelSkill skill, int id)
    {
        var isFoiling = id == DuelSkill.Sneeze && enemy!.Throws.Foil();
        var isWaking = enemy!.IsDizzy && id != DuelSkill.Tumble && !GameRunTurnBased.IsLesson;
        yield return Wait.Seconds(skill.KeySeconds);
        yield return Wait.Until(static () => Master.GameState != GameState.Pause);
        if (isFoiling && enemy is not null)
        {
            yield return Wait.Seconds(enemy.TakeBack());
            if (enemy?.Catch() == true)
            {
                yield break;
            }
        }
        if (stage != Stage.Duel || enemy is not { IsAlive: true } target)
        {
            yield break;
        }
        var isOpen = target.IsDizzy;
        var multiple = isFoiling ? DuelSkill.BlownBack : isOpen ? skill.WhenDizzy : skill.Multiple;
        target.OnHurt(multiple * GameRunTurnBased.HeroAttack, id);
        if (isFoiling)
        {
            target.TakeOwnThrow();
            MusicManager.PlayOneShotUI("duelBack");
        }
        if (isWaking)
        {
            target.ComeTo();
        }
        if (id == DuelSkill.Tumble && !isOpen)
        {
            // Whoever expected more learns when it is due.
            GameRunTurnBased.Refuse("DuelRuleTumble");
        }
        if (isOpen && skill.Healing > 0)
        {
            Hero.character.healthy.addHealthyTurnBased(skill.Healing);
            CameraFollow.Instance?.ShakeCamera(BowledShake, ShakeSeconds);
            TimeScaleManager.FeelHit();
        }
        if (!target.IsAlive)
        {
            yield return Wait.Seconds(GladAfter);
            Hero.HeroAnimation?.Play("Glad");
        }
    }
}
