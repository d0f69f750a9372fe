namespace Tumbleway.Game;

/// <summary>
/// A thing that a boss throws. It pops out, and flies in an arc to the hero, with whom it travels; a slash on the way makes it burst.
/// </summary>
public sealed class ThrowItemFlyToPlayer : BossTroop
{
    private enum State { 等待, 蹦出来, 飞向玩家, 死亡 }

    private const float LingerSeconds = 1;

    /// <summary>A blow that doesn't make it burst throws it back for a moment.</summary>
    private const float ReelSeconds = 0.16f;
    private const float ReelPace = 2.5f;

    /// <summary>By how many chord lengths the middle of its circle lies under the chord.</summary>
    private const float Depth = 0.8f;

    /// <summary>The helmet, in the hero's own frame. Lower down, the hero would cover what comes.</summary>
    private static readonly Vector3 Goal = new(0, 2.4f, 0.5f);

    public SceneObject obj = null!;
    public Template? hitEffect;

    /// <summary>How fast it goes along its arc at first, and how quickly that grows: with 24 it flies for two and a half seconds.</summary>
    public float flySpeed = 1;
    public float flyAcc = 24;

    public float bounceLength = 3;

    /// <summary>Seconds of its flight in which one only sees it.</summary>
    public float opensAfter;

    /// <summary>Degrees a second by which it whirls on its way.</summary>
    public float spin = 360;

    /// <summary>Degrees by which its arc leans to the side.</summary>
    public float Angle = 40;

    private State state;
    private Vector3 from;
    private Vector3 bend;
    private float delay;
    private float timer;
    private float flyForce;
    private float haste = 1;
    private float opensLater;
    private float reel;
    private int attackPoint;
    private bool left;

    private static SceneObject? Hero => PlayerControl.Instance?.Owner;

    /// <param name="opensLater">Seconds on top of <see cref="opensAfter"/>.</param>
    public void Init(float delayTime, int atk, int points, float haste, float opensLater = 0)
    {
        Owner.SetParent(Hero, keepWorldPose: true);
        (delay, attackPoint, Health, timer, flyForce, state) = (delayTime, atk, points, 0, flySpeed, State.等待);
        (this.haste, this.opensLater, reel) = (haste, opensLater, 0);
        obj.Active = delayTime <= 0;
        SetOpen(false);
        var aside = Chance.Range(-0.5f, 0.5f);
        left = aside < 0;
        bend = new Vector3(aside, Chance.Range(0.1f, 1f), Chance.Range(-1f, -0.1f)).Normalized * bounceLength;
        from = Owner.LocalPosition;
    }

    public override void OnHurt(int damage)
    {
        if (!IsAlive)
        {
            return;
        }
        Weaken(damage);
        reel = reel > 0 ? reel : ReelSeconds;
        if (!IsAlive)
        {
            (state, timer, obj.Active) = (State.死亡, 0, false);
            SetOpen(false);
            PassingEffect.Show(dieEffect, parent: null, Owner.Position);
            MusicManager.instance?.PlayKillEnemy(2);
        }
    }

    protected override void Step()
    {
        if (!Master.IsGameRun)
        {
            if (Master.GameState == GameState.Die)
            {
                OnHurt((int)Health + 1); // or it would hang in the air over the dizzy hero
            }
            return;
        }
        timer += Clock.Delta;
        switch (state)
        {
            case State.等待 when timer > delay:
                (state, timer, obj.Active) = (State.蹦出来, 0, true);
                break;
            case State.蹦出来:
                PopOut();
                break;
            case State.飞向玩家:
                Fly();
                break;
            case State.死亡 when timer >= LingerSeconds:
                SpawnManager.Instance?.PutbackSpawnObject(Owner);
                break;
        }
    }

    private void PopOut()
    {
        var goal = from + bend;
        Owner.LocalPosition = Vectors.MoveTowards(Owner.LocalPosition, goal, timer);
        if (Vector3.Distance(Owner.LocalPosition, goal) < 0.2f)
        {
            (state, timer, from) = (State.飞向玩家, 0, Owner.LocalPosition);
            bend = Vector3.Transform(Vector3.UnitY, Rotations.AroundAxis((Goal - from).Normalized, left ? Angle : -Angle));
        }
    }

    /// <summary>Slowly at first, so that one sees it coming, and quickly at the end.</summary>
    private void Fly()
    {
        if (!col.IsOn && timer >= opensAfter + opensLater)
        {
            SetOpen(true);
        }
        reel -= Clock.Delta;
        flyForce = MathF.Max(flySpeed, flyForce + (reel > 0 ? -ReelPace : 1) * flyAcc * haste * Clock.Delta);
        var share = MathF.Min(1, flyForce * Clock.StepLength);
        Owner.LocalPosition = OnCircle(share);
        obj.Turn(new Vector3(0, 0, spin * Clock.Delta));
        if (share >= 1)
        {
            PassingEffect.Show(hitEffect, parent: null, Owner.Position);
            if (attackPoint > 0)
            {
                GameEventDispatcher.dispatcherEvent(this, new CharacterGetHurtEvent(attackPoint));
            }
            Health = 0;
            SpawnManager.Instance?.PutbackSpawnObject(Owner);
        }
    }

    /// <summary>The circle goes through where it began and the hero, and leans to the side.</summary>
    private Vector3 OnCircle(float share)
    {
        var chord = Goal - from;
        var half = MathF.Atan2(0.5f, Depth);
        var angle = float.Lerp(-half, half, share);
        var radius = MathF.Sqrt(0.25f + Depth * Depth);
        return from + chord * (0.5f + radius * MathF.Sin(angle)) + bend * chord.Length() * (radius * MathF.Cos(angle) - Depth);
    }
}
