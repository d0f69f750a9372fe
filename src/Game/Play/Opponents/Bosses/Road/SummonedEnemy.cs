namespace Tumbleway.Game;

/// <summary>A boss's minion: it hurries to a place beside the hero and strikes there again and again until it is popped.</summary>
public sealed class SummonedEnemy : BossTroop
{
    private enum State { 渐隐出现, 向玩家冲过来, 攻击, 待机, 死亡, 受伤 }

    public ClipPlayer ani = null!;
    public string showClip = "hop";
    public string moveClip = "run";
    public string attackClip = "attack";
    public string idleClip = "stand";
    public string hurtClip = "hurt";
    public string dieClip = "pop";

    /// <summary>The share of the strike's clip at which it hurts.</summary>
    public float attackTime = 0.5f;
    public float attackDistance = 4;
    public float attackHeight;

    /// <summary>Nearer to the hero than this it gets smaller, so that it doesn't hide the fight.</summary>
    public float minScaleDis = 5;
    public float minScale = 0.5f;

    public float idleTime = 1.4f;
    [ClipOf("listTouchEnemy", "m_listTouchDie", "enemyBlow")] public int hurtSoundId;

    /// <summary>With it the minion fades in as it shows itself, and out as it goes.</summary>
    public Material? fadeMaterial;

    /// <summary>Seen until it rushes in, and as long as a hit hurts.</summary>
    public SceneObject? showEffect;
    public SceneObject? hurtEffect;

    private const string Alpha = "_Alpha";

    private MeshRenderer? moveRenderer;
    private Material? normalMaterial;
    private Material? fading;
    private State state;
    private State prestate;
    private Vector3 goal;
    private float speed;
    private int attackPoint;
    private float timer;
    private bool hasAttack;

    public void Init(float health, float attack, float movespeed)
    {
        (Health, attackPoint, speed, timer) = (health, (int)attack, movespeed, 0);
        if (PlayerControl.Instance?.Owner is { } hero)
        {
            Owner.SetParent(hero, keepWorldPose: true);
            Face(-Owner.LocalPosition);
        }
        SetOpen(false);
        hurtEffect?.Active = false;
        showEffect?.Active = true;
        Fade(0);
        state = State.渐隐出现;
        ani.Restart(showClip);
    }

    public override void OnHurt(int damage)
    {
        if (!IsAlive)
        {
            return;
        }
        Weaken(damage);
        if (IsAlive)
        {
            MusicManager.instance?.PlayTouchEnemy(hurtSoundId);
            if (state != State.受伤)
            {
                ChangeState(State.受伤);
            }
            return;
        }
        MusicManager.instance?.PlayTouchEnemyDie(hurtSoundId);
        SetOpen(false);
        ChangeState(State.死亡);
        EnemyManager.Instance?.Refresh();
    }

    protected override void Step()
    {
        if (!Master.IsGameRun)
        {
            return;
        }
        timer += Clock.Delta;
        switch (state)
        {
            case State.渐隐出现 when ani.IsPlaying(showClip):
                Fade(ani.Current!.Time / ani.Current.Length);
                break;
            case State.渐隐出现:
                Fade(1);
                ChangeState(State.向玩家冲过来);
                break;
            case State.向玩家冲过来:
                Owner.LocalPosition = Vectors.MoveTowards(Owner.LocalPosition, goal, speed * Clock.Delta);
                if (Vector3.Distance(Owner.LocalPosition, goal) < 0.2f)
                {
                    ChangeState(State.攻击);
                }
                break;
            case State.攻击:
                Attack();
                break;
            case State.待机 when timer >= idleTime:
                ChangeState(State.攻击);
                break;
            case State.受伤 when !ani.IsPlaying(hurtClip):
                hurtEffect?.Active = false;
                ChangeState(prestate);
                break;
            case State.死亡 when ani.IsPlaying(dieClip):
                Fade(1 - ani.Current!.Time / ani.Current.Length);
                break;
            case State.死亡:
                SpawnManager.Instance?.PutbackSpawnObject(Owner);
                return;
        }
        UpdateScale();
    }

    protected override void Created()
    {
        moveRenderer = fadeMaterial is null ? null : ani.Owner.GetInChildren<MeshRenderer>(includeInactive: true);
        (normalMaterial, fading) = (moveRenderer?.Material, fadeMaterial?.Copy());
    }

    /// <param name="share">1 is solid.</param>
    private void Fade(float share)
    {
        if (moveRenderer is not null && fading is not null)
        {
            fading.SetNumber(Alpha, share);
            moveRenderer.Material = share < 1 ? fading : normalMaterial!;
        }
    }

    private void Attack()
    {
        var length = ani[attackClip]?.Length ?? 0;
        if (!hasAttack && timer >= length * attackTime)
        {
            hasAttack = true;
            GameEventDispatcher.dispatcherEvent(this, new CharacterGetHurtEvent(attackPoint));
        }
        if (timer >= length)
        {
            ChangeState(State.待机);
        }
    }

    private void ChangeState(State next)
    {
        (prestate, state, timer) = (state, next, 0);
        switch (next)
        {
            case State.向玩家冲过来:
                var side = Owner.LocalPosition.Flat.Normalized;
                goal = side * attackDistance + Vector3.UnitY * attackHeight;
                SetOpen(true);
                showEffect?.Active = false;
                ani.Play(moveClip, fade: 0.1f);
                break;
            case State.攻击:
                hasAttack = false;
                MusicManager.instance?.PlayEnemyBlow(hurtSoundId);
                ani.Restart(attackClip);
                ani.Queue(idleClip);
                break;
            case State.待机:
                ani.Play(idleClip);
                break;
            case State.死亡:
                PassingEffect.Show(dieEffect, parent: null, Owner.Position + Vector3.UnitY);
                ani.Restart(dieClip);
                break;
            case State.受伤:
                hurtEffect?.Active = true;
                ani.Restart(hurtClip);
                break;
        }
        Face(-Owner.LocalPosition);
    }

    private void UpdateScale()
    {
        if (Owner.LocalPosition.Z >= 0 != HeroDistances.IsRunAfterLevel)
        {
            Owner.LocalScale = new(float.Lerp(minScale, 1, Maths.Clamp01(Owner.LocalPosition.Length() / minScaleDis)));
        }
    }

    private void Face(Vector3 direction)
    {
        if (direction.Flat.Normalized is var forward && forward != Vector3.Zero)
        {
            Owner.LocalRotation = Rotations.Look(forward);
        }
    }
}
