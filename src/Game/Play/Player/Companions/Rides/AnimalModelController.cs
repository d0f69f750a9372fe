namespace Tumbleway.Game;

/// <summary>The plush tiger: sleeps beside the hero of the hub, follows into the run for a bit, and comforts a hero who is dizzy.</summary>
public sealed class AnimalModelController : Component
{
    private const string Cuddle = "CatchRole";

    /// <summary>Degrees round the hero from where he likes to sit best: rather behind than before one who looks at the camera.</summary>
    private static readonly float[] Seats = [0, 45, 90, -45, -90];

    /// <summary>Where his middle is when he sits on the hero's left, and how much room he needs there.</summary>
    private static readonly Vector3 Side = new(-1.3f, 0.9f, 0);

    private const float Girth = 0.7f;

    private readonly List<Shape> inTheWay = [];

    public StateMachinePlayer m_TigerAnimator = null!;

    private AnimatorEventType? act;

    public void Play(AnimatorEventType tigerType)
    {
        // He is told when the hero begins to fall and when the fall is over, and needs to come only once.
        if (Owner.Active && act == tigerType && tigerType == AnimatorEventType.Tiger_CatchRole)
        {
            return;
        }

        (Owner.Active, act) = (true, tigerType);
        var state = tigerType switch
        {
            AnimatorEventType.Tiger_Slip => "Sleep",
            AnimatorEventType.Tiger_WakeUp => "WakeUp",
            AnimatorEventType.Tiger_CatchRole => Cuddle,
            _ => null,
        };
        if (state is not null)
        {
            Owner.LocalRotation = state == Cuddle ? FindSeat() : Quaternion.Identity;
            m_TigerAnimator.Play(state);
        }
    }

    /// <summary>A touch wakes him for a moment: he looks up who it was, and sleeps on.</summary>
    public void Stir()
    {
        if (act == AnimatorEventType.Tiger_Slip)
        {
            m_TigerAnimator.Play("Stir");
            MusicManager.PlayVaried("tigerStirs");
        }
    }

    /// <summary>The hero leaves the hub. If he is awake, he comes along until his clip is over.</summary>
    public void StayBehind()
    {
        if (act != AnimatorEventType.Tiger_WakeUp)
        {
            Hide();
        }
    }

    /// <summary>Also called by the clip that leads him out of the picture.</summary>
    public void Hide() => Owner.Active = false;

    /// <summary>He comforts on the hero's left, unless the eye goes round there, and not in the middle of a tram.</summary>
    private Quaternion FindSeat()
    {
        var isOnTheRight = CameraFollow.Instance is { shiftAngle: > 0 };
        var seats = Array.ConvertAll(Seats, behind => Rotations.FromEuler(0, isOnTheRight ? 180 + behind : -behind, 0));
        var free = Array.FindIndex(seats, IsFree);
        return seats[Math.Max(0, free)];
    }

    private bool IsFree(Quaternion seat)
    {
        var facing = PlayerControl.Instance?.Fate.Facing ?? Quaternion.Identity;
        return Probe.InSphere(Owner.Position + facing * seat * Side, Girth, inTheWay, LayerMask.Of(Layer.Obstacle, Layer.Ground))
            .TrueForAll(static shape => shape.Owner.GetInParents<ObstacleComponent>() is null);
    }
}
