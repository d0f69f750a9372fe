namespace Tumbleway.Game;

/// <summary>The root of the tiger's model. There is no tiger yet.</summary>
public sealed class AnimalModelController : Component
{
    public void Play(AnimatorEventType eventType) { }

    public void Hide() => Owner.Active = false;
}
