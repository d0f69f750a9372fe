namespace Tumbleway.Game;

/// <summary>Stand-in: the root of the tiger's model. There is no tiger yet.</summary>
public sealed class AnimalModelController : Component
{
    public void Play(AnimatorEventType eventType) { }

    public void Hide() => Owner.Active = false;
}
