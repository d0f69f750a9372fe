namespace Tumbleway.Game;

/// <summary>Marks a stretch on which props may or may not be used.</summary>
public sealed class UsePropTrigger : Component
{
    public bool canUseProp;
}
