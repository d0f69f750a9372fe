/*
 * Carries out the chosen action on the hero's first contact, such as a swipe or a switch of the
 * skills, and does so once per activation, because ContactBegan sets isTriggered and Activated
 * clears it.
 */
namespace Tumbleway.Game;

/// <summary>What a <see cref="PlayerActionInput"/> does.</summary>
public enum PlayerAction
{
    SwipeRight,
    ShowFog,
    ForbidSkill,
    CanUseSkill,
    TestPet,
}

/// <summary>A marker on the road that acts once when the hero runs into it.</summary>
public sealed class PlayerActionInput : Component
{
    public PlayerAction action;

    private bool isTriggered;

    protected override void Activated()
    {
        isTriggered = false;
        // With a pet along (index 0 or above) a TestPet marker switches itself off; at -1, or
        // without a rig, it stays.
        if (action == PlayerAction.TestPet && ShipsControl.instance is { petId: >= 0 })
        {
            Owner.Active = false;
        }
    }

    protected override void ContactBegan(Shape other)
    {
        // Another body, or a contact while there is no hero, leaves the marker unspent.
        if (isTriggered || other.Owner.Tag != Tags.Player || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        isTriggered = true;
        switch (action)
        {
            case PlayerAction.SwipeRight:
                hero.HandleControl(SwipeDir.Right);
                break;
            case PlayerAction.ForbidSkill:
                hero.skillControl.EndFly();
                hero.skillControl.EndGrowUp();
                SkillManager.Instance?.canUseSkill = false;
                break;
            case PlayerAction.CanUseSkill:
                SkillManager.Instance?.canUseSkill = true;
                break;
        }
    }
}
