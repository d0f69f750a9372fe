namespace Tumbleway.Game;

/// <summary>
/// Where the hero's toy car rolls up in the ready view, takes the hero in and unfolds. When a run starts from there, the hero leaps off
/// and the car slips away below.
/// </summary>
public sealed class MechPlace : Component
{
    private const string Seated = "Mecha_Stand";
    private const string Wheels = "Spin";

    // Seconds from each step of the welcome to the next.
    private const float RollsUp = 0.64f;
    private const float Rests = 0.3f;
    private const float Unfolds = 0.7f;

    /// <summary>Of the leap from the mech to the road.</summary>
    public float LeapSeconds = 1.1f;

    /// <summary>Metres above the straight way.</summary>
    public float LeapHeight = 1.5f;

    /// <summary>How fast the car picks up speed, in metres a second each second.</summary>
    public float GetawayPace = 45;

    private (Vector3 Position, Quaternion Rotation) seat;
    private float leapTime;
    private bool isLeaving;

    private static ShipsControl? Rig => PlayerControl.Instance?.shipsContrl;
    private static MechModelControl? Mech => Rig?.m_mechControl.OrNull();

    /// <summary>For a mech that was just built and plays its entrance.</summary>
    public void Receive()
    {
        isLeaving = false;
        Mech?.Owner.SetPose(Owner.Position, Owner.Rotation);
        this.RestartRoutine(Welcome());
    }

    public void SetOff()
    {
        if (Rig is { Boat: { } hero } rig)
        {
            (seat, leapTime, isLeaving) = ((hero.Position, hero.Rotation), 0, true);
            rig.SeatModel();
        }
        this.RestartRoutine(DriveOff());
    }

    /// <summary>To be called in every step. The seat of a mech carries the hero by itself.</summary>
    /// <param name="road">Where the hero lands.</param>
    public void Pose(SceneObject hero, SceneObject road)
    {
        if (isLeaving)
        {
            leapTime = MathF.Min(leapTime + Clock.Delta, LeapSeconds);
            var share = leapTime / LeapSeconds;
            hero.SetPose(
                Vectors.Blend(seat.Position, road.Position, share) + Vector3.UnitY * LeapHeight * MathF.Sin(share * MathF.PI),
                Rotations.Blend(seat.Rotation, road.Rotation, share));
        }
        else if (hero.Parent == Rig!.PlayerContainer)
        {
            hero.SetPose(Owner.Position, Owner.Rotation);
        }
    }

    private static IEnumerator<Wait> Welcome()
    {
        yield return Wait.Seconds(RollsUp);

        // Whoever leaves early takes the mech along.
        if (Mech is null)
        {
            yield break;
        }
        Mech.InitGameModel();
        PlayerControl.Instance?.characterModelCtrl?.Play(Seated);
        yield return Wait.Seconds(Rests);
        Mech?.m_animator?.SetNumber(Wheels, 0);
        Mech?.PlayCarToMecha();
        yield return Wait.Seconds(Unfolds);
        Mech?.PlayNormal();
    }

    private IEnumerator<Wait> DriveOff()
    {
        Mech?.m_animator?.SetNumber(Wheels, 1);
        Mech?.PlayMechaToCar();
        for (var speed = 0f; Mech is { } car; speed += GetawayPace * Clock.Delta)
        {
            car.Owner.Position += Owner.Forward * speed * Clock.Delta;
            yield return Wait.Step;
        }
    }
}
