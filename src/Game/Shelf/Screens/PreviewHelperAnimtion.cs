/*
 * Gathers the clip players and state machine players beneath it once, on creation, and restarts
 * them on every activation.
 */
namespace Tumbleway.Game;

/// <summary>Starts all animations below it anew whenever it is shown.</summary>
public sealed class PreviewHelperAnimtion : Component
{
    private List<ClipPlayer> m_animations = [];
    private List<StateMachinePlayer> m_animators = [];

    protected override void Created()
    {
        // Inactive children count too, since the lists are not gathered again later.
        m_animations = Owner.GetAllInChildren<ClipPlayer>(includeInactive: true);
        m_animators = Owner.GetAllInChildren<StateMachinePlayer>(includeInactive: true);
    }

    protected override void Activated()
    {
        m_animations.ForEach(static player => player.Restart());
        m_animators.ForEach(static player => player.Restart());
    }
}
