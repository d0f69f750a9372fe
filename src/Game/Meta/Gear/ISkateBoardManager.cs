namespace Tumbleway.Game;

/// <summary>The player's skateboards.</summary>
public interface ISkateBoardManager
{
    bool Active { get; }

    float GetCurrentAttr(TypeProp type);
}
