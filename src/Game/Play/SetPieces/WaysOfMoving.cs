namespace Tumbleway.Game;

/// <summary>
/// What set pieces change about the hero: pose, vessel, steering, control and the pace of time. Whatever ends a set piece early (a
/// fall, a revival, a flight, the end of the run) leaves by <see cref="Leave"/>, which puts all of it back.
/// </summary>
public sealed class WaysOfMoving(PlayerControl hero)
{
    private bool isOnOtherWay;
    private Action<AnimatorControl, bool>? pose;
    private SceneObject? vessel;

    /// <summary>Ends what a set piece is doing with the hero, such as a flying melon.</summary>
    private Action? interruption;

    /// <summary>The entrance of the stretch on which the hero is, or over which it flies.</summary>
    private ModeGate? entrance;
    private Ground? entrancePiece;

    /// <summary>The next piece, if the stretch ends there. The first one may be gone before.</summary>
    private Ground? exitPiece;

    /// <summary>The hero sits, swims or balances, and has no feet free for a board.</summary>
    public bool HasOwnPose => pose is not null;

    private PlayerSliderControl? Board => hero.shipsContrl.PlayerSliderCtrl;

    private bool IsOnFoot => hero is { isRoadSpline: false, charCtrl.IsGrounded: true, character.healthy.HealthyValue: > 0 }
        && hero.character is { isFly: false, isFlyReward: false, isFall: false, isTransform: false, isChangeToMecha: false };

    private bool IsOnStretch => hero.playerTrackInfo?.curGround is { } here && (here == entrancePiece || here == exitPiece);

    /// <summary>The hero has come to one end of a stretch. Whoever flies over it follows after the landing.</summary>
    public void Pass(ModeGate gate)
    {
        Leave();
        (entrance, entrancePiece) = gate.IsEntrance ? (gate, hero.playerTrackInfo?.curGround) : (null, null);
        exitPiece = null;
        if (hero.character is { isFly: false, isFlyReward: false })
        {
            gate.Lead(hero);
        }
    }

    /// <param name="pose">Starts or ends the pose that the hero has there; null if it runs on, or rides its board.</param>
    /// <param name="holder">What the vessel moves with, if not with the hero as a whole.</param>
    public void Enter(Action<AnimatorControl, bool>? pose, Template? vesselTemplate, SceneObject? holder = null)
    {
        (isOnOtherWay, this.pose) = (true, pose);
        if (pose is not null)
        {
            hero.skillControl.Tiger.End();
            Board?.Rest();
            Strike(isOn: true);
        }
        vessel = vesselTemplate?.Copy(holder ?? hero.container);
    }

    /// <summary>A set piece that holds the hero says how to let go.</summary>
    public void Hold(Action interruption) => this.interruption = interruption;

    public void Release() => interruption = null;

    /// <summary>
    /// Back on the road after a flight or a fall, the hero goes on as its stretch asks; and in its pose, after a stumble or a show.
    /// </summary>
    public void Step()
    {
        if (HasOwnPose && hero.HeroAnimation?.HasTag("Gait") == true)
        {
            Strike(isOn: true);
        }
        if (entrance is null)
        {
            return;
        }
        if (entrance.LeadsToNextPiece && hero.playerTrackInfo?.curGround == entrancePiece)
        {
            exitPiece = entrancePiece?.nextGround;
        }
        if (!IsOnStretch)
        {
            Forget();
        }
        else if (!isOnOtherWay && IsOnFoot && entrance.CanBeJoined(hero))
        {
            entrance.Lead(hero);
        }
    }

    /// <summary>Puts the usual way of moving back, until the hero is on its feet again.</summary>
    public void Leave()
    {
        var cut = interruption;
        interruption = null;
        cut?.Invoke();

        (hero.isBalanceShift, hero.isRowing) = (false, false);
        hero.isRoadSpline = false;
        vessel.OrNull()?.Destroy();
        vessel = null;
        if (pose is not null)
        {
            Strike(isOn: false);
            pose = null;
            Board?.GoOn();
        }
        isOnOtherWay = false;
    }

    /// <summary>Leaves for good.</summary>
    public void Forget()
    {
        Leave();
        (entrance, entrancePiece, exitPiece) = (null, null, null);
    }

    private void Strike(bool isOn)
    {
        if (hero.HeroAnimation is { } figure)
        {
            pose?.Invoke(figure, isOn);
        }
    }
}
