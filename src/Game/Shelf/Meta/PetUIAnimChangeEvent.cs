namespace Tumbleway.Game;

/// <summary>A pet in a menu begins to act. The sender is its model.</summary>
public sealed class PetUIAnimChangeEvent(PetAnimState animState) : GameEvent(TAG)
{
    public const string TAG = "evt_pet_ui_anim_change";

    public PetAnimState animState { get; } = animState;
}
