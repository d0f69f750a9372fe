namespace Tumbleway.Game;

/// <summary>The pet of the run, or its level, has changed.</summary>
public sealed class PetLevelUpEvent() : GameEvent(Tag)
{
    public const string Tag = "PlayerLevelUpEvent";
}
