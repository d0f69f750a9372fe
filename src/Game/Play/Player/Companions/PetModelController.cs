namespace Tumbleway.Game;

/// <summary>Stand-in: the root of a pet's model. There are no pets yet.</summary>
public sealed class PetModelController : Component
{
    public int petLevel;
    public int maxSkinCount;

    public void init(int petId, CharacterControl owner) { }

    public void OnAnimatorEvent(AnimatorEventType eventType, int param) { }

    public void onSkillEnd() { }
}
