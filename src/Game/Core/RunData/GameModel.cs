namespace Tumbleway.Game;

/// <summary>The kinds of run, as the slot <see cref="G_DataType.Game_Mode"/> holds them.</summary>
public enum GameModel
{
    None = 0,
    Adventure = 1,
    TurnBased = 2,
    Classic = 3,
    Boss = 4,
    Race = 5,
}
