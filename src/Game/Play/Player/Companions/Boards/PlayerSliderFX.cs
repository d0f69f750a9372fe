namespace Tumbleway.Game;

/// <summary>What a skateboard does by itself: its trail, the rumble of its wheels, and a turn under the hero's feet in each jump.</summary>
public sealed class PlayerSliderFX : Component
{
    private const float TrickSeconds = 0.45f;
    private const float RumbleSeconds = 0.5f;
    private const float FullTurn = 360;

    /// <summary>
    /// Metres by which a board that nobody rides any more has fallen back when it is put away: it is out of the picture then.
    /// </summary>
    private const float LeftBehind = 14;

    /// <summary>The trail, while the board is ridden.</summary>
    public SceneObject TX = null!;

    /// <summary>A board that spins away after a hit, while this one goes back to its place.</summary>
    public LostBoard HittedTX = null!;

    public SceneObject deck = null!;

    /// <summary>How the board hangs on the back.</summary>
    public Vector3 backTurn;
    public Vector3 backPlace;
    public float backSize = 1;

    private float trickTime;
    private float untilRumble;
    private bool wasInTheAir;

    public void ShowFX(bool isShow)
    {
        TX.Active = isShow;
        (trickTime, untilRumble) = (TrickSeconds, 0);
        if (isShow)
        {
            deck.ResetLocalPose();
        }
        else
        {
            deck.SetLocalPose(backPlace, Rotations.FromEuler(backTurn), new Vector3(backSize));
        }
    }

    /// <param name="height">Metres by which the hero's feet are below the deck's place already.</param>
    public void StayBehind(float share, float height)
    {
        TX.Active = false;
        deck.LocalPosition = new Vector3(0, height, -LeftBehind * share * share);
    }

    public void PlayHitted(SceneObject runner) => HittedTX.FlyFrom(runner);

    protected override void Step()
    {
        if (!TX.Active || !Master.IsGameRun || PlayerControl.Instance?.character is not { } rider)
        {
            return;
        }
        var isInTheAir = rider.IsJump || rider.isBounce;
        trickTime = isInTheAir && !wasInTheAir ? 0 : Math.Min(TrickSeconds, trickTime + Clock.Delta);
        wasInTheAir = isInTheAir;
        var share = trickTime / TrickSeconds;
        deck.LocalRotation = Rotations.FromEuler(0, 0, FullTurn * share * share * (3 - 2 * share));
        untilRumble = isInTheAir ? 0 : untilRumble - Clock.Delta;
        if (!isInTheAir && untilRumble <= 0)
        {
            untilRumble = RumbleSeconds;
            MusicManager.PlayVaried("boardWheels");
        }
    }
}
