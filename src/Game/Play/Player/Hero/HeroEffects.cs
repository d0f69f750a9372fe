namespace Tumbleway.Game;

/// <summary>What is seen around the running hero: dust, the puff of a landing, the stars of a crash and speed lines.</summary>
internal sealed class HeroEffects(PlayerControl hero)
{
    private static readonly Vector3 PushedAtCamera = new(-0.2515755f, 3.108061f, -5.742645f);

    private static readonly Vector3 Shoulder = new(1.1f, 1.3f, 0.2f);

    /// <summary>Where the model stood before it was pushed at the camera.</summary>
    private Vector3? boatPos;

    private readonly BodySpring spring = new();
    private SceneObject? crash;
    private bool wasRushing;
    private float height;

    private SceneObject Model => hero.shipsContrl.PlayerContainer;

    public void Step(bool isRunning)
    {
        var character = hero.character;
        var isOnFoot = character is { IsJump: false, isBounce: false, isFall: false, isFly: false };
        hero.runSmoke?.Active =
            isRunning && isOnFoot && character is { isAutoMove: false, isFlyReward: false, IsSlider: false } && hero.currentSpeed != 0
            && !hero.Ways.HasOwnPose && hero.bubbleEffect is not { Active: true };
        if (!isRunning)
        {
            if (Master.GameState == GameState.Die)
            {
                Stretch(isInAir: false);
            }
            return;
        }
        Stretch(isInAir: !isOnFoot);
        hero.pipeEffect?.Active = hero.isPipeRun && isOnFoot && character is { isShiftMove: false, isClimp: false };

        var isRushing = hero.isPipeRun || character.isDriverTiger || hero.IsMechaCar || character is { isAcc: true, isAccUp: true };
        if (isRushing != wasRushing && hero.curFlyingObject is null && !character.isFly
            && SkillManager.Instance is not { isShowAccEffect: true })
        {
            CameraFollow.Instance?.AccParticle?.Active = wasRushing = isRushing;
        }
    }

    public void ShowLanding()
    {
        spring.Land();
        var ambience = hero.Owner.Get<RunAmbience>();
        var isInWater = ambience is { IsWading: true };
        ambience?.Land(isInWater);
        CameraFollow.Instance?.FeelLanding();
        if ((isInWater ? hero.LandingSplash : hero.LandingEffect) is { } puff)
        {
            puff.Active = true;
            CharacterControl.PlayEffect(puff);
        }

        // A flight that ends just above a roof has no fall to end its pose, and one that began on the tiger ends there.
        if (hero.HeroAnimation is { } figure && (figure.HasTag("Flight") || (hero.character.isDriverTiger && !figure.IsInState("Tiger"))))
        {
            hero.Animate(AnimatorEventType.Run);
        }
    }

    /// <summary>Stars fly where the hero's shoulder has met what is beside it.</summary>
    /// <param name="side">-1 left, 1 right.</param>
    public void ShowBump(int side)
    {
        if (hero.BumpEffect is { } stars)
        {
            stars.LocalPosition = Shoulder with { X = side * Shoulder.X };
            stars.Active = true;
            CharacterControl.PlayEffect(stars);
        }
    }

    /// <summary>The effect hangs under the camera, so that it stays in the picture while the hero runs on.</summary>
    public void ShowCrash()
    {
        if (CameraFollow.Instance?.cam.Owner is { } camera
            && (crash = crash.OrNull() ?? hero.DestyorObsEffectPrefab?.Copy(camera)) is not null)
        {
            crash.Position = hero.Owner.Position;
            CharacterControl.PlayEffect(crash);
        }
    }

    public void PushAtCamera() => (boatPos, Model.LocalPosition) = (boatPos ?? Model.LocalPosition, PushedAtCamera);

    public void PullBack() => (Model.LocalPosition, boatPos) = (boatPos ?? Model.LocalPosition, null);

    public void HideAll()
    {
        PullBack();
        spring.Reset();
        hero.StopSpeedParticle();
        hero.pipeEffect?.Active = false;
        hero.bubbleEffect?.Active = false;
        hero.FlyTrail?.Active = false;
        wasRushing = false;
    }

    private void Stretch(bool isInAir)
    {
        var climb = hero.Owner.Position.Y - height;
        height += climb;
        if (Clock.Delta > 0)
        {
            spring.Step(isInAir ? climb / Clock.Delta : 0, Clock.Delta);
        }
        hero.characterModelCtrl?.Owner.LocalScale = spring.Scale;
    }
}
