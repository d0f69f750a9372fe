namespace Tumbleway.Game;

/// <summary>How the hero moves at the moment; the chase camera picks its pace by it.</summary>
public enum GameMode
{
    None,
    NormalRun,
    SplineRun,
    Die,
    Fly,
    HighJump,
    MonkeyJump,
    Acc,
    Titan,
    BossFly,
    Guide,
    DriveTiger,
}
