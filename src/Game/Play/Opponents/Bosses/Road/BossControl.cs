namespace Tumbleway.Game;

/// <summary>
/// A great toy that stops the hero on the road until it is beaten. It keeps its distance along the road, drifts about, and in each stage
/// of the fight throws, calls minions, or rushes in, when its weak spot shows.
/// </summary>
public sealed class BossControl : MovementBehaviour, ISkillTarget
{
    private const float ArrivalTolerance = 1;
    private const float BlowShake = 0.12f;
    private const float BlowShakeSeconds = 0.12f;
    private const float LostPartSpeed = 11;

    /// <summary>One sees what a blow is worth: he hardly blinks at a hasty one, and reels under a calm one.</summary>
    private const float PlainBlow = 100;
    private const float LightestBlow = 0.3f;
    private const float HeaviestBlow = 1.7f;

    public static BossControl? instance;

    /// <summary>Beaten, it sleeps on the road until a scene ends the level with it.</summary>
    public static BossControl? Asleep { get; internal set; }

    public ClipPlayer anim = null!;
    public string dieAni = "asleep";
    public string startMoveAni = "move";
    public float startMoveSpeed = 14;

    /// <summary>A close-up after the movie; without its clip there is none.</summary>
    public Camera? closeUpCam;
    public string closeUpAni = "";
    public float closeUpTimescale = 0.5f;

    public float bossDieFadeTime = 0.5f;
    public SceneObject? sightingEffect;
    public Template? hurtEffect;
    public SceneObject? dieEffect;

    /// <summary>What it trails behind itself once its movie is over.</summary>
    public SceneObject[] buttocksEffect = [];

    [ClipOf("listTouchEnemy", "m_listTouchDie")] public int hurtSoundId;

    /// <summary>Whose sounds its doings have.</summary>
    [ClipOf("bossWindsUp", "bossThrows", "bossCalls", "bossRushes", "bossStrikes", "bossTantrum", "bossGroans")] public int voice;
    public BossBody? body;

    /// <summary>The shade below it.</summary>
    public SceneObject footing = null!;

    /// <summary>They stand a few metres behind it, and lie like mist over whatever is behind them.</summary>
    public SceneObject spotlights = null!;
    public CheeringCrowd? crowd;

    /// <summary>Over the road behind it, once that is free.</summary>
    public Template? fireworks;
    public float fireworksAhead = 70;

    /// <summary>How the fight is seen: near, low, and past the hero.</summary>
    public CameraParameterRecorder? view;

    /// <summary>The last blow: how slowly time goes, and for how long.</summary>
    public float lastBlowTimescale = 0.25f;
    public float lastBlowSeconds = 0.9f;
    public Template? landingEffect;

    /// <summary>What it throws to tease who slashes without looking.</summary>
    public Template? teaser;

    /// <summary>What a slash hits. It is off whenever nothing can hurt the boss.</summary>
    public Shape collider = null!;

    public BossStageConfig[] bossStageCfgs = [];

    private readonly EnemyTrackInfo trackInfo = new();
    private readonly BossData bossData = new();
    private BossFight fight = null!;
    private BossEnd end = null!;
    private Volley volley = null!;
    private BossState bossState;
    private float distance;
    private float stageWait;

    public float bossLifeCurr { get; private set; }
    public int bossStageIndex { get; private set; }

    /// <summary>The road point from which it drifts away.</summary>
    public Vector3 oriPos { get; private set; }

    public bool IsAlive => bossLifeCurr > 0;
    public float HPPercent => bossLifeCurr / bossData.life;
    public BossStageConfig Stage => bossStageCfgs[bossStageIndex];
    public bool IsFighting => bossState == BossState.正常;

    /// <summary>Its stage acts, and it can be hit.</summary>
    public bool bossAIEnable { get; private set; }

    internal static GameRunBossUI? Bar => GameRunBossUI.instance.OrNull();
    private static PlayerControl Hero => PlayerControl.Instance!;

    /// <summary>Where the closing scene has its place, if there is one before the hero.</summary>
    private Vector3 Landing => !HeroDistances.IsRunAfterLevel && GameSpecialScene.Ahead is { BossPlace: var place }
        ? place
        : oriPos + Hero.Owner.Right * fight.Spot.X;

    public void Init(BossData data)
    {
        bossData.SetData(data);
        (bossLifeCurr, bossStageIndex, bossAIEnable, bossState) = (data.life, 0, false, BossState.空);
        (fight, end, volley) = (new BossFight(this), new BossEnd(this), new Volley(hurtSoundId, voice));
        closeUpCam?.IsOn = false;
        anim.Owner.Active = false;
        SetOpen(false);
        dieEffect?.Active = false;
        Array.ForEach(buttocksEffect, static effect => effect.Active = false);
        PlaceAlongRoad(data.activeDistance);
        foreach (var stage in bossStageCfgs)
        {
            stage.weakObj?.Active = false;
        }
        MusicManager.instance?.Run.BeginFight();
        if (GameHelper.isFromLoading)
        {
            UIGameRunWhite.Show(CreateBossMovie);
        }
        else
        {
            CreateBossMovie();
        }
    }

    /// <summary>The movie is over: it comes nearer.</summary>
    public void BossMoveEnd()
    {
        anim.Owner.Active = true;
        Array.ForEach(buttocksEffect, static effect => effect.Active = true);
        Bar?.Show((int)bossData.life);
        if (!HeroDistances.IsRunAfterLevel)
        {
            view?.UpdateCameraParameter();
        }
        SetBossState(closeUpCam is not null && anim[closeUpAni] is not null ? BossState.特写镜头 : BossState.移动到激活距离);
    }

    public void OnHurt(int damage)
    {
        if (!collider.IsOn || !IsAlive)
        {
            return;
        }
        bossLifeCurr = MathF.Max(0, bossLifeCurr - damage);
        volley.Strike();
        Hero.PlayAttack();
        Bar?.RefreshBlood((int)bossLifeCurr);
        var weight = Math.Clamp(damage / PlainBlow, LightestBlow, HeaviestBlow);
        body?.Flinch(weight);
        crowd?.Cheer(0.12f * weight);
        CameraFollow.Instance?.ShakeCamera(BlowShake * weight, BlowShakeSeconds);
        if (!IsAlive)
        {
            SetBossState(BossState.坠落);
        }
    }

    public void OnSkillHurt(int damage, bool isLeft) => OnHurt(damage);

    public void ShowHurtEffect(Vector3 point) => PassingEffect.Show(hurtEffect, parent: null, point);

    /// <summary>Its weak spot has been hit in time.</summary>
    public void BreakAttack() => fight.Break();

    /// <summary>Whether it can be hit, and is marked.</summary>
    internal void SetOpen(bool isOpen)
    {
        collider.IsOn = isOpen;
        sightingEffect?.Active = isOpen;
    }

    /// <summary>Lets the closing scene have its figure, with all that the fight has left on it.</summary>
    public SceneObject GiveFigure(out Vector3 size)
    {
        size = anim.Owner.Parent!.LocalScale;
        dieEffect?.Active = false;
        return anim.Owner;
    }

    protected override void Created() => instance = this;

    protected override void Destroyed()
    {
        instance = instance == this ? null : instance;
        Asleep = Asleep == this ? null : Asleep;
        Bar?.Hide();
        if (bossState == BossState.特写镜头)
        {
            Clock.Scale = 1;
        }
        end?.BreatheOut();
        fight?.SendMinionsAway();
    }

    protected override void ContactBegan(Shape other) => other.Owner.GetInParents<DefendEnemyObstacle>()?.OnHurt();

    protected override void Step()
    {
        if (bossState == BossState.特写镜头)
        {
            PlaceAlongRoad(bossData.activeDistance);
            if (!anim.IsPlaying(closeUpAni))
            {
                EndCloseUp();
            }
            return;
        }
        if (bossState == BossState.正常 && !Master.IsGameRun)
        {
            fight.HideHand();
        }
        if (Master.GameState == GameState.Pause)
        {
            end.BreatheOut();
        }
        var isMechHere = SkillManager.Instance is { isMechSkill: true };
        if (!Master.IsGameRun || (isMechHere && bossState is BossState.移动到激活距离 or BossState.正常))
        {
            return;
        }
        switch (bossState)
        {
            case BossState.移动到激活距离:
                distance = Maths.MoveTowards(distance, bossData.playerDistance, startMoveSpeed * Clock.Delta);
                PlaceAlongRoad(distance);
                if (MathF.Abs(distance - bossData.playerDistance) < ArrivalTolerance)
                {
                    bossState = BossState.正常;
                    BeginStage();
                }
                break;
            case BossState.正常:
                PlaceAlongRoad(bossData.playerDistance);
                volley.Step();
                GoOn();
                Owner.Position = oriPos + fight.Offset;
                break;
            case BossState.坠落 or BossState.死亡 or BossState.渐隐消失:
                bossState = end.Step(bossState);
                break;
        }
    }

    private void SetBossState(BossState state)
    {
        bossState = state;
        switch (state)
        {
            case BossState.移动到激活距离:
                distance = bossData.activeDistance;
                anim.Play(startMoveAni, fade: 0.15f);
                break;
            case BossState.特写镜头:
                Master.SaveAndPause();
                closeUpCam!.IsOn = true;
                closeUpCam.Owner.SendDownwards("SetBlurLength", anim[closeUpAni]?.Length ?? 0);
                GameRunUI.instance.OrNull()?.setVisibleForGame(false);
                anim.Restart(closeUpAni);
                Clock.Scale = closeUpTimescale;
                break;
            case BossState.坠落:
                EnemyManager.Instance?.ClearEnemy();
                fight.PopMinions();
                fight.End();
                SetOpen(false);
                end.Begin(Landing);
                break;
        }
    }

    private void EndCloseUp()
    {
        closeUpCam!.IsOn = false;
        GameRunUI.instance.OrNull()?.setVisibleForGame(true);
        Clock.Scale = 1;
        Master.Restore();
        SetBossState(BossState.移动到激活距离);
    }

    private void GoOn()
    {
        if (!bossAIEnable)
        {
            if ((stageWait -= Clock.Delta) <= 0)
            {
                bossAIEnable = true;
                SetOpen(true);
                fight.Begin();
            }
        }
        else if (HPPercent < Stage.enterNextStageHpPercent && bossStageIndex + 1 < bossStageCfgs.Length)
        {
            fight.End();
            bossStageIndex++;
            BeginStage();
        }
        else
        {
            fight.Step();
        }
    }

    private void BeginStage()
    {
        bossAIEnable = false;
        SetOpen(false);
        stageWait = 0;
        if (Stage.enterClip != "" && anim.Restart(Stage.enterClip))
        {
            stageWait = anim.Current!.Length;
            MusicManager.PlayVoice("bossTantrum", voice);
            volley.Drown();
        }
        body?.HeatTo(Stage.heat);
        if (bossStageIndex > 0)
        {
            crowd?.Cheer(1, isLoud: true);
        }
        foreach (var stage in bossStageCfgs)
        {
            Array.ForEach(stage.wears, thing => thing.Active = Array.IndexOf(Stage.wears, thing) >= 0);
        }
        for (var i = 0; i < Stage.loses.Length; i++)
        {
            var side = MathF.Sign(Vector3.Dot(Hero.Owner.Right, Stage.loses[i].Position - Owner.Position));
            body?.Lose(Stage.loses[i], (Hero.Owner.Right * side * 0.6f + Vector3.UnitY * 1.3f - Hero.Owner.Forward * 0.25f) * LostPartSpeed);
        }
    }

    private void PlaceAlongRoad(float ahead)
    {
        if (Hero.playerTrackInfo is not { } place)
        {
            return;
        }
        trackInfo.Clone(place);
        if (ahead > 0)
        {
            MoveForward(trackInfo, ahead);
        }
        else
        {
            MoveBack(trackInfo, -ahead);
        }
        if (trackInfo.curGround is not null)
        {
            Owner.Position = oriPos = trackInfo.GetCurrentPosition();
        }
        if ((Hero.Owner.Position - Owner.Position).Flat.Normalized is var towardsHero && towardsHero != Vector3.Zero)
        {
            Owner.Rotation = Rotations.Look(towardsHero);
        }
    }

    private void CreateBossMovie()
    {
        if (Exists)
        {
            this.StartRoutine(ShowMovie());
        }
    }

    /// <summary>Who pauses, falls or strikes while the picture turns white sees it afterwards.</summary>
    private IEnumerator<Wait> ShowMovie()
    {
        yield return Wait.Until(static () => Master.IsGameRun);
        if (Template.Load("Build/BOSS_MOVIE")?.Copy().Get<BossMovie>() is { } movie)
        {
            movie.OnStart(this, BossMoveEnd);
        }
        else
        {
            BossMoveEnd();
        }
    }
}
