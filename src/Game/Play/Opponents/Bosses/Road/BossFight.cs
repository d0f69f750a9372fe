namespace Tumbleway.Game;

/// <summary>What a road boss does in its present stage: it drifts or stands, does the next of the stage's motions, and so on.</summary>
internal sealed class BossFight(BossControl boss)
{
    private enum Phase { Pass, Motion }

    private enum AttackPhase { RushesIn, Strikes, Broken, GoesBack }

    private readonly List<SceneObject> minions = [];
    private Phase phase;
    private AttackPhase attack;
    private Vector3 offsetBeforeRush;
    private int motionIndex;
    private float idleTime;
    private float timer;
    private bool isDrifting;
    private bool isReleased;
    private bool hasStruck;
    private bool isBroken;
    private bool hasPointed;
    private bool hasPopped;
    private bool showsHowToPop;

    /// <summary>Where it stands, from its point on the road: to the side and up.</summary>
    public Vector2 Spot { get; private set; }

    /// <summary>The same in the world.</summary>
    public Vector3 Offset { get; private set; }

    private static PlayerControl Hero => PlayerControl.Instance!;
    private BossStageConfig Stage => boss.Stage;
    private ClipPlayer Anim => boss.anim;
    private BossMotion Motion => Stage.BossMotions[motionIndex];

    /// <summary>In front of the hero, or behind the cart.</summary>
    private Vector3 StrikePlace => Hero.Owner.Position + Hero.Owner.Forward
        * (HeroDistances.IsRunAfterLevel ? -Stage.attackDistance : Stage.attackDistance);

    private Vector3 ThrowPlace => (Stage.throwObjShowPoint ?? boss.Owner).Position;
    private Vector3 OffsetOfSpot => Hero.Owner.Right * Spot.X + Hero.Owner.Up * Spot.Y;

    public void Begin()
    {
        motionIndex = 0;
        BeginPass();
    }

    public void Break() => isBroken = true;

    public void Step()
    {
        ShowHowToPop();
        if (phase == Phase.Pass)
        {
            if (HasPassed())
            {
                phase = Phase.Motion;
                BeginMotion();
            }
        }
        else if (HasMoved())
        {
            BeginPass();
            motionIndex = Stage.ExecuteType == BossMotionExecuteType.随机
                ? Chance.Range(0, Stage.BossMotions.Length)
                : (motionIndex + 1) % Stage.BossMotions.Length;
        }
    }

    /// <summary>A stage ends, wherever its motion was: nothing of its strike stays in view.</summary>
    public void End()
    {
        ShowWeak(false);
        Stage.breakEffect?.Active = false;
        HideHand();
    }

    /// <summary>Nothing can be swiped now.</summary>
    public void HideHand() => GameRunEnemyUI.instance.OrNull()?.Hide();

    /// <summary>All that it has sent out bursts.</summary>
    public void PopMinions()
    {
        foreach (var minion in minions.ToArray())
        {
            if (minion is { Exists: true, Active: true })
            {
                minion.SendUpwards("OnCleared");
            }
        }
    }

    public void SendMinionsAway()
    {
        minions.ForEach(static minion => SpawnManager.instance.OrNull()?.Pools.ReturnIfLent(minion));
        minions.Clear();
    }

    /// <summary>Until one of its troop has been popped, a finger swings over whoever can be.</summary>
    private void ShowHowToPop()
    {
        if (hasPopped || GameRunEnemyUI.instance.OrNull() is not { } lesson || Camera.Main is not { } camera)
        {
            return;
        }
        BossTroop? next = null;
        foreach (var minion in minions)
        {
            if (minion is { Exists: true, Active: true } && minion.Get<TouchMeNot>() is null && minion.Get<BossTroop>() is { } troop)
            {
                hasPopped |= !troop.IsAlive;
                next ??= troop.col.IsOn ? troop : null;
            }
        }
        if (next is not null && !hasPopped)
        {
            showsHowToPop = next.IsPointedAt = true;
            lesson.Show([camera.WorldToScreen(next.col.Bounds.Centre).XY]);
        }
        else if (showsHowToPop)
        {
            showsHowToPop = false;
            lesson.Hide();
        }
    }

    private void BeginPass()
    {
        (phase, idleTime) = (Phase.Pass, Stage.idleTime);
        isDrifting = Stage.PassAction == BossMotionPassAction.随机移动;
        if (isDrifting)
        {
            Spot = new(Chance.Range(Stage.Move_Xrange.X, Stage.Move_Xrange.Y), Chance.Range(Stage.Move_Yrange.X, Stage.Move_Yrange.Y));
        }
        else
        {
            // The last stage may have ended in the middle of a rush, right before the hero.
            isDrifting = Vector3.Distance(Offset, OffsetOfSpot) > 1;
        }
        Anim.Play(isDrifting ? Stage.moveAnim : Stage.idleAnim, fade: 0.2f);
    }

    private bool HasPassed()
    {
        if (Stage.BossMotions is [])
        {
            Log.ErrorOnce($"A stage of the boss '{boss.Owner.TemplateName}' has nothing to do.");
            return false;
        }
        if (isDrifting)
        {
            Offset = Vectors.MoveTowards(Offset, OffsetOfSpot, Stage.moveSpeed * Clock.Delta);
            isDrifting = Vector3.Distance(Offset, OffsetOfSpot) > 0.01f;
            if (!isDrifting)
            {
                Anim.Play(Stage.idleAnim, fade: 0.2f);
            }
            return false;
        }
        return (idleTime -= Clock.Delta) <= 0;
    }

    private void BeginMotion()
    {
        (timer, isReleased) = (0, false);
        switch (Motion)
        {
            case BossMotion.扔东西 or BossMotion.逗弄:
                PlayThenIdle(Stage.throwClip);
                MusicManager.PlayVoice("bossWindsUp", boss.voice);
                break;
            case BossMotion.召小兵:
                PlayThenIdle(Stage.summonClip);
                MusicManager.PlayVoice("bossCalls", boss.voice);
                break;
            default:
                (attack, offsetBeforeRush) = (AttackPhase.RushesIn, Offset);
                Anim.Restart(Stage.rushClip, fade: 0.1f);
                MusicManager.PlayVoice("bossRushes", boss.voice);
                boss.SetOpen(false);
                break;
        }
    }

    private void PlayThenIdle(string clip)
    {
        Anim.Restart(clip, fade: 0.1f);
        Anim.Queue(Stage.idleAnim);
    }

    private bool HasMoved() => Motion switch
    {
        BossMotion.扔东西 or BossMotion.逗弄 => HasPlayed(Stage.throwClip, Stage.throwTime),
        BossMotion.召小兵 => HasPlayed(Stage.summonClip, Stage.summonTime),
        _ => HasStruck(),
    };

    private bool HasPlayed(string clip, float releaseAt)
    {
        timer += Clock.Delta;
        var length = Anim[clip]?.Length ?? 0;
        if (!isReleased && timer >= length * releaseAt)
        {
            isReleased = true;
            Release();
        }
        return timer >= length;
    }

    private void Release()
    {
        switch (Motion)
        {
            case BossMotion.扔东西:
                Throw();
                break;
            case BossMotion.逗弄:
                Tease();
                break;
            default:
                Summon();
                break;
        }
    }

    private void Throw()
    {
        MusicManager.PlayVaried("bossThrows", boss.voice);
        var count = (int)Chance.Range(Stage.throwNumRange.X, Stage.throwNumRange.Y + 0.999f);
        for (var i = 0; i < count; i++)
        {
            var place = ThrowPlace;
            if (Take(Stage.throwObj, place) is { } thing)
            {
                PassingEffect.Show(Stage.throwOutEffect, parent: null, place);
                thing.Require<ThrowItemFlyToPlayer>().Init(i * Stage.throwInterval, (int)Stage.throwAttackPoint, (int)Stage.throwObjHealth, Stage.throwHaste);
            }
        }
    }

    private void Tease()
    {
        MusicManager.PlayVaried("bossThrows", boss.voice);
        Take(boss.teaser, ThrowPlace)?.Require<TouchMeNot>().Fly();
    }

    private void Summon()
    {
        foreach (var point in Stage.summonPoses)
        {
            Take(Stage.enemyObj, point.Position)?.Require<SummonedEnemy>()
                .Init(Stage.enemyHealth, Stage.enemyAttackPoint, Stage.enemySpeed);
        }
    }

    private SceneObject? Take(Template? template, Vector3 place)
    {
        if (SpawnManager.Instance?.GetSpawnObjectByPrefab(template) is not { } thing)
        {
            Log.ErrorOnce($"The boss '{boss.Owner.TemplateName}' has nothing to send out in a stage.");
            return null;
        }
        minions.RemoveAll(static minion => !minion.Exists || !minion.Active);
        minions.Add(thing);
        thing.SetPose(place, Quaternion.Identity);
        thing.Get<BossTroop>()?.IsPointedAt = false;
        thing.Active = true;
        return thing;
    }

    private bool HasStruck()
    {
        var strikeOffset = StrikePlace - boss.oriPos;
        switch (attack)
        {
            case AttackPhase.RushesIn:
                Offset = Vectors.MoveTowards(Offset, strikeOffset, Stage.rushSpeed * Clock.Delta);
                if (Vector3.Distance(Offset, strikeOffset) < 1)
                {
                    (attack, hasStruck, isBroken) = (AttackPhase.Strikes, false, false);
                    boss.SetOpen(true);
                    Stage.preEffect?.Active = true;
                    Anim.Restart(Stage.attackClip, fade: 0.1f);
                    MusicManager.PlayVoice("bossStrikes", boss.voice);
                }
                return false;
            case AttackPhase.Strikes:
                Offset = strikeOffset;
                Strike();
                return false;
            case AttackPhase.Broken:
                if (!Anim.IsPlaying(Stage.breakClip))
                {
                    Stage.breakEffect?.Active = false;
                    GoBack();
                }
                return false;
            default:
                Offset = Vectors.MoveTowards(Offset, offsetBeforeRush, Stage.rushSpeed * Clock.Delta);
                if (Vector3.Distance(Offset, offsetBeforeRush) < 0.1f)
                {
                    boss.SetOpen(true);
                    return true;
                }
                return false;
        }
    }

    private void Strike()
    {
        var progress = Anim.IsPlaying(Stage.attackClip) ? Anim.Current!.Time / Anim.Current.Length : 1;
        if (isBroken)
        {
            ShowWeak(false);
            attack = AttackPhase.Broken;
            Stage.breakEffect?.Active = true;
            Anim.Restart(Stage.breakClip);
            MusicManager.PlayOneShotUI("dizzy");
            return;
        }
        ShowWeak(progress > Stage.ShowWeakTime && progress < Stage.CloseWeakTime);
        if (!hasStruck && progress > Stage.attackTime)
        {
            hasStruck = true;
            GameEventDispatcher.dispatcherEvent(boss, new CharacterGetHurtEvent(Stage.attackPoint));
        }
        if (progress >= 1)
        {
            GoBack();
        }
    }

    private void GoBack()
    {
        attack = AttackPhase.GoesBack;
        Anim.Restart(Stage.rushClip, fade: 0.1f);
    }

    /// <summary>The first time, a finger points at it.</summary>
    private void ShowWeak(bool isShown)
    {
        if (Stage.weakObj is not { } spot || spot.Active == isShown)
        {
            if (isShown && !hasPointed && Stage.weakObj is { } shown && Camera.Main is { } camera)
            {
                BossControl.Bar?.ShowBossFinger(true, camera.WorldToScreen(shown.Position).XY);
            }
            return;
        }
        spot.Active = isShown;
        if (isShown)
        {
            spot.Require<WeakPoint>().Health = Stage.weakHP;
        }
        else
        {
            hasPointed = true;
            BossControl.Bar?.ShowBossFinger(false, default);
        }
    }
}
