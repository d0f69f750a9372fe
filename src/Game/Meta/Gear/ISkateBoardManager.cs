namespace Tumbleway.Game;

/// <summary>The player's skateboards.</summary>
public interface ISkateBoardManager
{
    bool Active { get; }

    float GetCurrentAttr(TypeProp type);

    /// <summary>A road piece was added: parts of boards may drop again.</summary>
    void GameReset();

    void RefreshDaily();
}
