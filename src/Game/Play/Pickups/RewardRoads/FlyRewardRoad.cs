namespace Tumbleway.Game;

/// <summary>Lifts the hero onto a rainbow full of coins high above the road, and lets it drop back when the time is up.</summary>
public sealed class FlyRewardRoad : Component
{
    /// <summary>Metres of road that pass under the hero and its camera while they come down.</summary>
    private const float DropLength = 36;

    /// <summary>So far behind the hero the camera follows.</summary>
    private const float CameraLag = 12;

    /// <summary>Metres between the places at which the way up is searched for a roof.</summary>
    private const float RoofProbeStep = 6;

    public MapRandom mapRandom = null!;

    /// <summary>How high above the road the hero flies.</summary>
    public float flyHeight = 15;

    /// <summary>Seconds of the climb.</summary>
    public float flyUpTime = 1;

    /// <summary>How far ahead of the hero the rainbow begins.</summary>
    public float groundOffset = 40;

    /// <summary>Seconds of grace after the flight.</summary>
    public float invincibleTime = 5;

    public float flyDurationTest = 10;

    /// <summary>Worn by the hero while it flies.</summary>
    public Template? Exhaust;

    /// <summary>Lies at both ends of the rainbow.</summary>
    public Template? Cloud;

    private readonly SkyRibbon ribbon = new();
    private readonly WornLook exhaust = new();
    private readonly EnemyTrackInfo probe = new();
    private readonly KeptRoutine flight;

    /// <summary>Seconds until the hero drops, the climb included.</summary>
    private float timeLeft;

    public FlyRewardRoad() => flight = new(this, Fly());

    public Ground? curGround => ribbon.Current;

    /// <summary>Starts a flight as long as the hero's power-up allows, unless the hero is busy with something else.</summary>
    public static void Lift(PlayerControl? hero)
    {
        if (!QualityManager.isLow && hero?.character is { isChangeToMecha: false, isTimeTravel: false })
        {
            GroundManager.instance?.flyRewardRoad?.StartFly(VessaUIGameInterface.DurationOf(TypeProp.Fly));
        }
    }

    /// <summary>In a tunnel, or where nobody may fly, the hero runs on and takes off behind it.</summary>
    /// <returns>False while the hero flies or bounces.</returns>
    public bool StartFly(float duration)
    {
        if (PlayerControl.Instance is not { playerTrackInfo: not null, curFlyingObject: null } hero
            || hero.character is not { isFly: false, isFlyReward: false, isBounce: false })
        {
            return false;
        }
        hero.Ways.Leave();
        RemoveAllRoad();
        timeLeft = flyUpTime + duration;
        flight.Restart();
        return true;
    }

    /// <summary>Ends a flight early; over a tunnel it goes on until that is past.</summary>
    public void ComeDown() => timeLeft = MathF.Min(timeLeft, Clock.StepLength);

    /// <summary>Also gives up a flight that is under way.</summary>
    public void RemoveAllRoad()
    {
        flight.Stop();
        ribbon.RemoveAll();
        if (exhaust.IsShown && PlayerControl.Instance is { } hero)
        {
            ShowFlying(hero, false);
        }
    }

    protected override void Created() => ribbon.MakeClouds(Cloud);

    protected override void Step()
    {
        if (Device.HasDeveloperTools && Input.WasPressed(Key.M) && Master.IsGameRun)
        {
            StartFly(flyDurationTest);
        }
    }

    private IEnumerable<Wait> Fly()
    {
        var hero = PlayerControl.Instance!;
        while (HasRoofOverClimb(hero) || hero.skillControl.isFlyClosed
            || hero.character is { isFly: true } or { isBounce: true } or { isTimeTravel: true } or { isChangeToMecha: true })
        {
            yield return Wait.Step;
        }
        if (timeLeft <= Clock.StepLength)
        {
            // Called down before the take-off.
            yield break;
        }
        mapRandom.ResetMapRandom(0, 0);
        ribbon.Begin(mapRandom, hero.playerTrackInfo!, MathF.Max(groundOffset, hero.GetCurrentSpeed() * flyUpTime), flyHeight);
        TakeOff(hero);
        var startHeight = hero.Owner.Position.Y;
        for (var flown = 0f; timeLeft > 0; flown += SkillManager.PlayedSeconds)
        {
            CountDown(WouldLandOnRoof(hero) ? 0 : SkillManager.PlayedSeconds);
            hero.skillControl.Protect(timeLeft);
            var cruisingHeight = ribbon.HeightAt(hero.Owner)
                ?? hero.playerTrackInfo?.GetCurrentPosition().Y + flyHeight ?? hero.Owner.Position.Y;
            hero.Owner.Position = hero.Owner.Position with { Y = Maths.Blend(startHeight, cruisingHeight, flown / flyUpTime) };
            var wayLeft = hero.GetCurrentSpeed() * timeLeft;
            if (wayLeft > 2 * SkyRibbon.PieceLength && hero.playerTrackInfo is { curGround: not null } place && !ribbon.IsOnRoadOf(place))
            {
                // The rainbow has begun or ended beneath.
                ribbon.RemoveAll();
                ribbon.Begin(mapRandom, place, groundOffset, flyHeight);
            }
            ribbon.Follow(hero.Owner, wayLeft);
            ribbon.Swell(flown);
            hero.SetMoveSpeed(ribbon.Current?.moveSpeed ?? hero.currentSpeed);
            yield return Wait.Step;
        }

        Drop(hero);
        do
        {
            yield return Wait.Step;
        }
        while (!hero.charCtrl.IsGrounded);
        ribbon.RemoveAll();
    }

    private void CountDown(float seconds)
    {
        if (timeLeft > WornLook.WarningSeconds && timeLeft - seconds <= WornLook.WarningSeconds)
        {
            MusicManager.PlayOneShotUI("powerEnding");
        }
        timeLeft -= seconds;
    }

    private bool HasRoofOverClimb(PlayerControl hero)
    {
        if (hero.playerTrackInfo is not { curGround: not null } place)
        {
            return false;
        }
        probe.Clone(place);
        var isRoofed = probe.IsUnderRoof;
        for (var way = hero.GetCurrentSpeed() * flyUpTime; way > 0 && !isRoofed && probe.curGround is not null; way -= RoofProbeStep)
        {
            MovementBehaviour.MoveForward(probe, RoofProbeStep);
            isRoofed = probe.IsUnderRoof;
        }
        return isRoofed || HasBridge(hero, place.curGround, -CameraLag, hero.GetCurrentSpeed() * flyUpTime);
    }

    /// <summary>A flight that would end over a tunnel or a bridge goes on until it is past.</summary>
    private bool WouldLandOnRoof(PlayerControl hero)
    {
        if (hero.playerTrackInfo is not { curGround: not null } place)
        {
            return false;
        }
        probe.Clone(place);
        var wayLeft = hero.GetCurrentSpeed() * timeLeft;
        MovementBehaviour.MoveForward(probe, wayLeft);
        if (probe is { curGround: not null, IsUnderRoof: false })
        {
            MovementBehaviour.MoveForward(probe, DropLength);
        }
        return probe.IsUnderRoof || HasBridge(hero, place.curGround, wayLeft - CameraLag, wayLeft + DropLength);
    }

    /// <summary>Whether something spans the road so many metres ahead of the hero.</summary>
    private static bool HasBridge(PlayerControl hero, Ground? piece, float from, float to)
    {
        for (; piece is not null; piece = piece.nextGround)
        {
            foreach (var build in piece.Owner.Get<Obstacles>()?.buildGroup?.builds ?? [])
            {
                if (build?.Tag == Tags.Roof && hero.Owner.LeadOf(build.Position) is var lead && lead > from && lead < to)
                {
                    return true;
                }
            }
        }
        return false;
    }

    private void TakeOff(PlayerControl hero)
    {
        var character = hero.character;
        hero.skillControl.EndFly();
        character.IsJump = character.isJumpDouble = character.isRoll = character.isFall = false;
        ShowFlying(hero, true);
        hero.HeroAnimation?.PlayFly();
        hero.shipsContrl.PlayerSliderCtrl?.DealWithSliderModelToFly();
        Owner.Get<CameraParameterRecorder>()?.UpdateCameraParameter();
        PassingEffect.Show(hero.skillControl.TakeOffPrefab, hero.Owner, Vector3.Zero);
        MusicManager.PlayOneShotUI("enterRainbow");
        MusicManager.instance?.PlayFly();
        MusicManager.instance?.DoFadeToRainbowBGM();
    }

    private void Drop(PlayerControl hero)
    {
        ShowFlying(hero, false);
        hero.skillControl.Protect(invincibleTime);
        hero.SetMoveSpeed(GroundManager.instance?.curGround?.moveSpeed ?? hero.currentSpeed);
        hero.shipsContrl.PlayerSliderCtrl?.DealWithSliderModelToFlyEnd();
        CameraFollow.Instance?.RestoreCameraParam(null, false);
        CameraFollow.Instance?.Heights.ExpectLanding();
        hero.skillControl.Giant.PullCameraBack();
        PassingEffect.Show(hero.skillControl.FadePrefab, hero.Owner, Vector3.Zero);
        MusicManager.PlayOneShotUI("powerDown");
        MusicManager.instance?.DoFadeToGameBGM();
    }

    private void ShowFlying(PlayerControl hero, bool isFlying)
    {
        hero.character.isFlyReward = isFlying;
        hero.characterModelCtrl?.SetFlyBagShow(isFlying);
        CameraFollow.Instance?.AccParticle?.Active = isFlying;
        exhaust.PutOn(Exhaust, hero.Owner);
        exhaust.IsShown = isFlying;
    }
}
