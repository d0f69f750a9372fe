namespace Tumbleway.Game;

/// <summary>A pet was picked up. Only the developer's command says so.</summary>
public sealed class PickUpPetEvent(int petId) : GameEvent(Evt_Tag)
{
    public const string Evt_Tag = "PickUpPetEvent";

    public int petId { get; } = petId;
}
