/*
 * Decides what happens when a runner's shape starts or stops touching another. Begin first
 * refreshes PlayerControl.ObstacleHeight and then picks an action by tag; obstacles go on to
 * MeetObstacle, which ends in a skill's knock, a hit or a dodge. lastObstacle and sameColliderCD
 * keep one object from counting twice in a row, and Step has to run every game step to wear that
 * pause down.
 */
namespace Tumbleway.Game;

/// <summary>Sorts what a runner touches by its tag, and tells a hit from a dodge.</summary>
internal sealed class RunnerContacts(CharacterControl runner)
{
    private const float SameObstaclePause = 2;
    private const float HeightProbeLength = 100;

    /// <summary>
    /// Added in world axes, whichever way the runner faces. The probe starts 10 above its position
    /// and is 100 long, so it finds ground down to 90 below; past that ObstacleHeight becomes -1.
    /// </summary>
    private static readonly Vector3 HeightProbeOffset = new(0, 10, 2);

    private SceneObject? lastObstacle;
    private float sameColliderCD;

    /// <summary>Only the player's hero counts for the achievements.</summary>
    private bool IsHero => runner.Owner.Tag == Tags.Player;

    public void Step() => sameColliderCD = MathF.Max(0, sameColliderCD - Clock.Delta);

    /// <summary>
    /// The pause itself goes on, but no touched object matches null, so the same obstacle counts
    /// again at its next touch.
    /// </summary>
    public void ForgetLastObstacle() => lastObstacle = null;

    public void Begin(Shape other)
    {
        var touched = other.Owner;
        PlayerControl.ObstacleHeight =
            Probe.Down(runner.Owner.Position + HeightProbeOffset, out var ground, HeightProbeLength, Layer.Ground)
                ? ground.Point.Y
                : -1;
        // Stands after the height probe, so a climbing runner still updates the height but sets
        // nothing off.
        if (runner.character.isClimp)
        {
            return;
        }

        switch (touched.Tag)
        {
            case Tags.JumpQuest when IsHero && runner.character.IsJump:
                RunTally.Achieve(AchievementType.ControlJump, 0, 1);
                break;
            case Tags.Obstacle or Tags.InteractiveObstacle:
                MeetObstacle(touched);
                break;
            case Tags.Prop when touched.Get<PropSpawn>() is { } prop:
                prop.GetProp(runner);
                CountForLevel(LevelType.GetProp, prop.spawnID);
                break;
            case Tags.Bomb:
                GameEventDispatcher.dispatcherEvent(runner, new CharacterGetHurtEvent(1));
                break;
            case Tags.DeathCollider:
                GameEventDispatcher.dispatcherEvent(runner, new CharacterGetDeathEvent(DeathType.Fall));
                PlayerControl.Instance?.OnDead(DeathType.Fall);
                break;
            case Tags.EndDoor:
                LevelModelManager.Instance?.isLevelFinish = true;
                break;
            case Tags.Mechanism when touched.Get<Mechanism>() is { } mechanism:
                SetOff(mechanism);
                break;
        }
    }

    public void End(Shape other)
    {
        if (other.Owner.Tag == Tags.Obstacle)
        {
            other.Owner.GetInParents<ObstacleComponent>()?.ExitObstacle(runner);
        }
    }

    private static void CountForLevel(LevelType target, int id)
    {
        if (LevelModelManager.Instance is { } level && level.CompareTarget(target, id))
        {
            level.AddLevelTargetProgress(1);
        }
    }

    private static void SetOff(Mechanism mechanism)
    {
        // Matches only while the model is hidden, so a second touch neither restarts the animation
        // nor repeats the sound.
        if (mechanism.model is { Active: false } model)
        {
            model.Active = true;
            mechanism.ani?.Restart();
            MusicManager.instance?.PlayCollection();
        }
    }

    private void MeetObstacle(SceneObject touched)
    {
        // Compares the touched object, not its ObstacleComponent, so two parts of one obstacle
        // count separately. A touch 1.5 seconds after the first is dropped, and one after 2
        // seconds counts; meeting another obstacle in between makes the first count again at once.
        if (touched.GetInParents<ObstacleComponent>() is not { } obstacle || obstacle.CheckHitFly()
            || (touched == lastObstacle && sameColliderCD > 0))
        {
            return;
        }
        (lastObstacle, sameColliderCD) = (touched, SameObstaclePause);
        if (obstacle.isSkillShoot && obstacle.CanUseSkill())
        {
            SkillHits.KnockAway(obstacle, runner.Owner.Forward, runner.Owner.Up);
            return;
        }

        // A rival can't jump or roll out of this result: triggerType isn't asked.
        if (runner.IsPleb() && obstacle.triggerResult == TriggerResult.中毒)
        {
            obstacle.GetObstacle(runner);
        }
        else if (Hits(obstacle.triggerType))
        {
            if (!obstacle.isTriggered)
            {
                CountForLevel(LevelType.GetObstacle, obstacle.obstacleID);
            }
            obstacle.GetObstacle(runner);
            if (obstacle.triggerResult == TriggerResult.生成物体)
            {
                obstacle.Remove();
            }
        }
        else
        {
            Dodge(obstacle, touched);
        }
    }

    /// <summary>
    /// 普通 can't be dodged, 上跳 is dodged in a jump and 下滑 in a roll; a type not listed never hits
    /// and ends up in Dodge.
    /// </summary>
    private bool Hits(TriggerType type) => type switch
    {
        TriggerType.普通 => true,
        TriggerType.上跳 => !runner.character.IsJump,
        TriggerType.下滑 => !runner.character.isRoll,
        _ => false,
    };

    private void Dodge(ObstacleComponent obstacle, SceneObject touched)
    {
        if (!IsHero)
        {
            return;
        }
        if (obstacle.triggerType == TriggerType.下滑)
        {
            RunTally.Achieve(AchievementType.ControlDown, 0, 1);
        }
        if (touched.Get<OnCollideCamera>() is { } part)
        {
            obstacle.PlaySound();
            part.StartCollide();
            CountForLevel(LevelType.GetObstacle, obstacle.obstacleID);
        }
    }
}
