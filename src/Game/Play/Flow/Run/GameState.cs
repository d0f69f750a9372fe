namespace Tumbleway.Game;

/// <summary>Where the run stands. Nearly all gameplay acts only in <see cref="Running"/>.</summary>
public enum GameState
{
    None,
    Start,
    Pause,
    Running,
    Die,
    Resume,
    LevelComplete,
    Cutscenes,
    FlyScene,
    PKEnd,
}
