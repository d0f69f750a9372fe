namespace Tumbleway.Game;

/// <summary>
/// A slingshot whose pouch takes the hero in, is pulled back by a drag down and lets go. Whoever does nothing is shot all the same.
/// </summary>
public sealed class SlingShotControl : Component
{
    /// <summary>Of the screen. Less than the hand shows.</summary>
    private const float PullShare = 0.12f;
    private const float SeatDamp = 8;

    private static readonly Vector3 Seat = new(-1.8187f, -0.51287f, -67.615f);

    /// <summary>Seconds after which the next step happens by itself.</summary>
    public float waitTime = 3;

    public SceneObject? playerBones;

    private StateMachinePlayer? ani;
    private SceneObject? playerTrans;
    private SceneObject? usualParent;
    private Vector2? tPos;
    private float curTime;

    public bool isPlayerInSlingShot { get; private set; }
    public bool isInSlingShotReady { get; private set; }
    public bool isEnable { get; private set; } = true;
    public bool canShot { get; private set; }

    public void letPlayerInto()
    {
        playerTrans = PlayerControl.Instance is { shipsContrl: not null } hero ? hero.Owner : null;
        if (playerTrans is null || ani is null || playerBones is null)
        {
            return;
        }
        PlayerControl.Instance!.IsOn = false;
        PlayerControl.Instance.character.trackId = 0; // the pouch hangs in the middle
        usualParent = playerTrans.Parent;
        playerTrans.SetParent(playerBones);
        isPlayerInSlingShot = true;
        PlayerControl.Instance.Ways.Enter(static (figure, isOn) => figure.playRowing(isOn), null);
        PlayerControl.Instance.Ways.Hold(LetGo);
        TutorialManager.instance?.ShowHint(Gesture.Slingshot_1);
    }

    /// <summary>Pulls back first, and shoots the next time.</summary>
    public void shot()
    {
        if (!isEnable)
        {
            return;
        }
        curTime = 0;
        TutorialManager.instance?.inputGesture = isInSlingShotReady ? Gesture.SlingShot_2 : Gesture.Slingshot_1;
        if (isInSlingShotReady)
        {
            ani?.SetTrigger("StartShot");
            MusicManager.PlayOneShotUI("slingShot");
            isPlayerInSlingShot = false;
        }
        else
        {
            slideBehind();
            TutorialManager.instance?.ShowHint(Gesture.SlingShot_2);
        }
    }

    public void slideBehind()
    {
        ani?.SetTrigger("StartPlay");
        MusicManager.PlayOneShotUI("slingPull");
        isInSlingShotReady = true;
    }

    /// <summary>The clip of the shot has ended.</summary>
    public void onShotAniOver()
    {
        if (isEnable && playerTrans is not null)
        {
            LetGo();
        }
    }

    protected override void Created() => ani = Owner.GetInChildren<StateMachinePlayer>();

    protected override void Activated() => (curTime, isInSlingShotReady, isEnable, canShot) = (0, false, true, false);

    /// <summary>Scenery that the hero has left behind is put away, and must not take them along.</summary>
    protected override void Deactivated()
    {
        if (playerTrans is not null)
        {
            LetGo();
        }
    }

    protected override void Step()
    {
        var isPaused = Master.GameState == GameState.Pause;
        ani?.Speed = isPaused ? 0 : 1;
        SlideIntoSeat();
        if (!isEnable || !isPlayerInSlingShot || isPaused)
        {
            return;
        }
        ReadDrag();
        if (Input.WasPressed(isInSlingShotReady ? Key.Up : Key.Down) || Input.WasPressed(Key.Space) || (curTime += Clock.Delta) >= waitTime)
        {
            shot();
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (isEnable && playerTrans is null && other.IsHeroBody())
        {
            letPlayerInto();
        }
    }

    /// <summary>The hero runs on from where it is, whether it was shot or the run took another turn.</summary>
    private void LetGo()
    {
        playerTrans?.SetParent(usualParent);
        (playerTrans, isPlayerInSlingShot, isEnable) = (null, false, false);
        PlayerControl.Instance?.IsOn = true;
        PlayerControl.Instance?.Ways.Release();
        PlayerControl.Instance?.Ways.Leave(); // on its feet again
        TutorialManager.instance?.hideCurTutorialTip();
    }

    private void SlideIntoSeat()
    {
        var share = SeatDamp * Clock.Delta;
        playerTrans?.SetLocalPose(
            Vectors.Blend(playerTrans.LocalPosition, Seat, share),
            Rotations.Blend(playerTrans.LocalRotation, Quaternion.Identity, share),
            playerTrans.LocalScale);
    }

    private void ReadDrag()
    {
        if (Input.WasPointerPressed)
        {
            tPos = Input.PointerPosition;
        }
        if (tPos is { } start && !canShot && Vector2.Distance(Input.PointerPosition, start) > Device.ScreenSize.Y * PullShare)
        {
            canShot = true;
            shot();
        }
        if (Input.WasPointerReleased)
        {
            tPos = null;
            if (canShot)
            {
                shot();
            }
        }
    }
}
