namespace Tumbleway.Game;

/// <summary>The plush tiger: sleeps beside the hero of the hub, follows into the run for a bit, and comforts a hero who is dizzy.</summary>
public sealed class AnimalModelController : Component
{
    private const string Cuddle = "CatchRole";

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
            // He comforts on the hero's left, unless the eye goes round there.
            var isLeftTaken = state == Cuddle && CameraFollow.Instance is { shiftAngle: > 0 };
            Owner.LocalRotation = Rotations.FromEuler(0, isLeftTaken ? 180 : 0, 0);
            m_TigerAnimator.Play(state);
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
}
