namespace Tumbleway.Game;

/// <summary>
/// The hero's ride in a mech. A car dashes up and takes the hero in; it rams what is ahead. A swipe up makes it stand up and box its
/// way free, a swipe down folds it into the car again. Nothing hurts the hero meanwhile.
/// </summary>
internal sealed class MechaRide
{
    private const string EntranceState = "车出场";
    private const string SeatedState = "Mecha_Stand";

    /// <summary>The run goes on after so many seconds, whatever the entrance is doing.</summary>
    private const float LongestEntrance = 1.2f;

    private const float BlinkSeconds = 2;
    private const float GraceSeconds = 2;
    private const float GroundReach = 20;
    private const float Sight = 10;
    private const float HalfHeight = 10;
    private const float RamReach = 3;
    private const int MostTargets = 20;

    private readonly PlayerControl hero;
    private readonly List<Hit> targets = new(MostTargets);
    private readonly PromisedRide promised;
    private float timeLeft;
    private float entranceTime;
    private float blowTime;
    private bool isBlowComing;

    public MechaRide(PlayerControl hero) => (this.hero, Lesson, promised) = (hero, new MechaLesson(hero, this), new PromisedRide(hero));

    public MechaLesson Lesson { get; }

    public bool IsOn => hero.character.isChangeToMecha;

    /// <summary>The car is still on its way, and the hero stands and waits for it.</summary>
    public bool IsEntering { get; private set; }

    public bool IsCar { get; private set; }

    /// <summary>Why the mech can't come now; null if it can. One on trial also fetches a hero out of the air.</summary>
    public string? Refusal => Obstruction ?? hero.character switch
    {
        _ when MechManage.s_FreeMech => null,
        { isFall: true } => SkillRefusals.MechWhileFalling,
        { IsJump: true } => SkillRefusals.MechWhileJumping,
        _ => null,
    };

    /// <summary>What keeps even a mech on trial away.</summary>
    public string? Obstruction => hero.character switch
    {
        { isBounce: true } => SkillRefusals.MechWhileBouncing,
        { isAutoMove: true } => SkillRefusals.MechWhileCarried,
        { isFly: true } or { isPlayFlyAni: true } or { isFlyReward: true } => SkillRefusals.MechWhileFlying,
        _ when hero.curFlyingObject is not null => SkillRefusals.MechWhileFlying,
        _ when hero.skillControl.isFlyClosed || hero is { isRowing: true } or { isBalanceShift: true } or { isRoadSpline: true }
            || PlebManager.Instance?.tutorial is { IsFirst: true } => SkillRefusals.MechOnThisStretch,
        _ => null,
    };

    private MechModelControl? Model => hero.shipsContrl.m_mechControl.OrNull();

    /// <summary>How far the hero comes while a fist is on its way.</summary>
    private float BlowLead => hero.GetCurrentSpeed() * (Model?.attackKeyframeTime ?? 0);

    public string Start(float duration)
    {
        hero.skillControl.Tiger.End();
        hero.shipsContrl.PlayerSliderCtrl?.DealWithSliderModelToFly(); // a rider of a board has no leap into a car
        hero.shipsContrl.createMech(isForse: false);
        if (Model is null)
        {
            return IRunPowers.NotNow;
        }

        PutOnGround();
        (timeLeft, entranceTime, IsEntering, IsCar, isBlowComing) = (promised.Begin(duration), 0, true, true, false);
        hero.character.isChangeToMecha = GameHelper.isCoverShow = true;
        hero.character.isCanControl = false;
        (hero.speed, hero.currentMechaSpeed) = (0, 0);
        hero.skillControl.ReleaseInvincibility();
        hero.skillControl.ShowShield(false);
        hero.skillControl.Giant.LetCameraClose();
        Lesson.Forget();
        ClearWay();

        MusicManager.instance?.PlayerRiderByMecha(Model.m_id);
        CameraFollow.Instance?.ResetSlopeLerp();
        hero.mechaCameraParam?.TriggerResult();
        return IRunPowers.Ok;
    }

    /// <summary>A step of the run.</summary>
    public void Step()
    {
        if (!IsOn)
        {
            promised.Wait();
            return;
        }

        // Whoever has won a level celebrates on foot.
        if (Master.GameState == GameState.LevelComplete)
        {
            Abandon();
            return;
        }

        // An earlier time of grace may run out meanwhile.
        GameHelper.isCoverShow = true;
        if (IsEntering)
        {
            WaitForCar();
            return;
        }

        Lesson.Step();
        Model?.UpdatePlayCarToMechar();
        if (timeLeft <= 0)
        {
            End();
            hero.character.healthy.HasHit(GraceSeconds);
            return;
        }
        timeLeft -= SkillManager.PlayedSeconds;
        Model?.Blink(timeLeft < BlinkSeconds ? timeLeft : 0);
        if (IsCar)
        {
            Ram();
        }
        else
        {
            Box();
        }
    }

    /// <returns>False if there is nothing to change, so that the swipe means what it usually means.</returns>
    public bool Change(bool toCar)
    {
        if (!IsOn || IsEntering || IsCar == toCar)
        {
            return false;
        }
        if (GameRunUI.instance.OrNull() is { } overlay && !overlay.UseSkill())
        {
            return true;
        }
        Fold(toCar);
        Lesson.Changed(toCar);
        return true;
    }

    public void Sit() => hero.HeroAnimation?.Play(SeatedState);

    /// <summary>Changes the form whether the overlay agrees or not.</summary>
    public void Fold(bool toCar)
    {
        (IsCar, isBlowComing) = (toCar, false);
        if (toCar)
        {
            Model?.PlayMechaToCar();
        }
        else
        {
            Model?.PlayCarToMecha();
        }
    }

    /// <summary>The hero runs on from the car, or leaps down from the walking machine.</summary>
    public void End()
    {
        if (!IsOn)
        {
            return;
        }
        var seat = hero.characterModelCtrl.OrNull()?.Owner.Position;
        var wasCar = IsCar;
        var wasLesson = hero.isMechaSkillTutorial;
        PlayerControl.isOpenPlayerJumpTruck = true;
        Leave();
        if (wasCar || seat is null)
        {
            hero.HeroAnimation?.Play("Run_Ani_Normal");
        }
        else
        {
            hero.ResetPosition(seat.Value);
            hero.characterState.MechaEndJump();
        }
        if (!wasLesson)
        {
            Rest();
        }
    }

    public void Abandon()
    {
        if (IsOn)
        {
            Leave();
            if (hero.HeroAnimation?.HasTag("Seat") == true)
            {
                hero.HeroAnimation.Play("Run_Ani_Normal");
            }
            Rest();
        }
    }

    /// <summary>For a hero who is put away: no leap, and nothing to rest.</summary>
    public void Forget()
    {
        if (IsOn)
        {
            Leave();
        }
        Lesson.Forget();
        promised.Forget();
    }

    /// <summary>Sends an obstacle flying, with all the noise that it deserves.</summary>
    public void Knock(ObstacleComponent obstacle, Shape? shape)
    {
        if (obstacle.CheckHitFly())
        {
            return;
        }
        obstacle.OnMechaHitFly(shape);
        hero.skillControl.CreatBoomParticle(obstacle.ObstacleTrans);
        Model?.ShowBlow();
        CameraFollow.Instance?.ShakeCamera(0.35f, 0.22f);
        MusicManager.instance?.PlayMechaBlow(Model?.m_id ?? 0);
    }

    private static ObstacleComponent? ObstacleOf(Hit hit) =>
        hit.Owner.Tag is Tags.Ground or Tags.Obstacle or Tags.Slope ? hit.Owner.GetInParents<ObstacleComponent>() : null;

    private void Rest() => GameRunUI.instance.OrNull()?.SetMechaEndCDTime(isSpent: promised.IsSpent(timeLeft));

    private void WaitForCar()
    {
        var isArriving = hero.HeroAnimation is { } animation && animation.IsInState(EntranceState) && animation.nowTime < 1;
        if (isArriving && (entranceTime += Clock.Delta) < LongestEntrance)
        {
            return;
        }
        IsEntering = false;
        hero.character.isCanControl = true;
        hero.currentMechaSpeed = hero.mechaSpeed;
        Model?.InitGameModel();
        hero.HeroAnimation?.Play(SeatedState, 0);
        Lesson.Begin();
    }

    private void Leave()
    {
        Lesson.End();
        var character = hero.character;
        character.isChangeToMecha = false;
        character.isCanControl |= IsEntering;
        (IsEntering, isBlowComing) = (false, false);
        Model?.Blink(0);
        hero.shipsContrl.EndMecha();
        hero.shipsContrl.PlayerSliderCtrl?.DealWithSliderModelToFlyEnd();
        hero.skillControl.ReleaseInvincibility();
        hero.skillControl.ShowShield(true);
        hero.skillControl.Giant.PullCameraBack();
        if (hero.mechaCameraParam is not null)
        {
            CameraFollow.Instance?.RestoreCameraParam(null, restoreDemping: false);
        }
    }

    private void PutOnGround()
    {
        if (!MechManage.s_FreeMech)
        {
            return;
        }
        var character = hero.character;
        (character.isJump, character.isFall, character.isJustEndFly) = (false, false, false);
        if (Probe.Down(hero.Owner.Position + Vector3.UnitY, out var ground, GroundReach, Layer.Ground))
        {
            hero.ResetPosition(ground.Point + Vector3.UnitY * hero.SkinWidth);
        }
    }

    /// <summary>Makes room for the car.</summary>
    private void ClearWay()
    {
        Look(new Vector3(hero.roadWidth / 2, HalfHeight, Sight), Sight);
        foreach (var hit in targets)
        {
            if (ObstacleOf(hit) is { Owner.IsActiveInWorld: true } obstacle)
            {
                hero.skillControl.CreatBoomParticle(obstacle.ObstacleTrans);
                obstacle.Flight.SweepAside(hero);
            }
        }
    }

    private void Ram()
    {
        Aim(attackTime: 0);
        foreach (var hit in targets)
        {
            if (hit.Distance <= RamReach)
            {
                Knock(ObstacleOf(hit)!, hit.Shape);
            }
        }
    }

    /// <summary>A fist starts early enough to meet its obstacle.</summary>
    private void Box()
    {
        if (!isBlowComing)
        {
            Aim(Model?.attackKeyframeTime ?? 0);
            if (targets.Count > 0)
            {
                (isBlowComing, blowTime) = (true, 0);
                if (!hero.character.IsJump)
                {
                    Model?.PlayMechaAttack();
                }
            }
            return;
        }
        if ((blowTime += Clock.Delta) >= Model?.attackKeyframeTime)
        {
            isBlowComing = false;
            foreach (var hit in targets)
            {
                if (ObstacleOf(hit) is { Owner.IsActiveInWorld: true } obstacle)
                {
                    Knock(obstacle, hit.Shape);
                }
            }
        }
    }

    /// <summary>Finds what a blow that lands after so many seconds would meet in the hero's lane.</summary>
    private void Aim(float attackTime)
    {
        var reach = hero.GetCurrentSpeed() * attackTime;
        Look(new Vector3(hero.charCtrl.Radius, HalfHeight, 0), reach + Sight);
        for (var i = targets.Count - 1; i >= 0; i--)
        {
            if (ObstacleOf(targets[i]) is not { } obstacle || obstacle.CheckHitFly()
                || targets[i].Distance - obstacle.GetMoveSpeed() * attackTime is var distance && (distance < reach || distance > reach + BlowLead))
            {
                targets.RemoveAt(i);
            }
        }
    }

    private void Look(Vector3 halfSize, float length)
    {
        var body = hero.Owner;
        Probe.BoxCast(body.Position, halfSize, body.Rotation, body.Forward, targets, length, LayerMask.Of(Layer.Obstacle, Layer.Ground));
    }
}
