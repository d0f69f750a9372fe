/*
 * Turns each act into two numbers for the state machine, the group and the variant within it. Init
 * takes the player from the owner's first child, so the model must be there before it runs;
 * without a player the fields still change and events still go out. Acts that are announced pass
 * through Act, while birth and idling go straight to ChangeAnimaState and leave animState at the
 * last announced act.
 */
namespace Tumbleway.Game;

/// <summary>Drives the state machine of a pet in a menu, and tells everybody what the pet does.</summary>
public sealed class PetAnimsCtrl : Component
{
    private const string m_StateName = "AnimaState";
    private const string m_SerialName = "RandomAnim";
    private const int Variants = 2;
    private const int IdleVariants = 3;

    private StateMachinePlayer? petAnimator;

    public PetAnimState animState { get; private set; }
    public AnimatorState petAnimatorState { get; private set; }

    /// <summary>Which of a group's acts is played.</summary>
    public int randomAnim { get; private set; }

    public void Init()
    {
        petAnimator = Owner.Children.FirstOrDefault()?.Get<StateMachinePlayer>();
        if (petAnimator is null)
        {
            BriscoLog.Log("petanimator is null ");
        }
    }

    public void PlayTap() => Act(AnimatorState.Tap, Chance.Range(0, Variants), PetAnimState.BeTap1 + Chance.Range(0, Variants));

    /// <summary>A pet that is eating isn't fed again.</summary>
    public void PlayFeed()
    {
        // The group stays Feed until OtherAnimaOver or another act changes it, and calls until
        // then are dropped.
        if (petAnimatorState != AnimatorState.Feed)
        {
            Act(AnimatorState.Feed, Chance.Range(0, Variants), PetAnimState.Feed1 + Chance.Range(0, Variants));
        }
    }

    public void PlayOnBoat() => Act(AnimatorState.Boat, 0, PetAnimState.OnBoat);

    public void PlayOutBoat() => Act(AnimatorState.Boat, 1, PetAnimState.OutBoat);

    public void PlayLevelUp() => Act(AnimatorState.Upgrade, 0, PetAnimState.LevelUp);

    public void PlayBorn() => ChangeAnimaState(AnimatorState.Born, 0);

    // Clips call these at their end.
    public void OtherAnimaOver() => ChangeAnimaState(AnimatorState.Idle, 0);

    /// <summary>
    /// Picks from variant 1 upwards, since 0 is the idle that OtherAnimaOver starts after an act.
    /// </summary>
    public void IdleOver() => ChangeAnimaState(AnimatorState.Idle, Chance.Range(1, IdleVariants + 1));

    private void Act(AnimatorState group, int variant, PetAnimState announced)
    {
        animState = announced;
        ChangeAnimaState(group, variant);
        // Sent last, so that a listener that reads this component finds the new state.
        GameEventDispatcher.dispatcherEvent(Owner, new PetUIAnimChangeEvent(announced));
    }

    private void ChangeAnimaState(AnimatorState group, int variant)
    {
        (petAnimatorState, randomAnim) = (group, variant);
        if (petAnimator is null)
        {
            BriscoLog.Log("petAnimator is null");
            return;
        }

        // The machine gets the enum's number, so the order of AnimatorState must match its groups.
        petAnimator.SetNumber(m_StateName, (int)group);
        petAnimator.SetNumber(m_SerialName, variant);
    }
}
