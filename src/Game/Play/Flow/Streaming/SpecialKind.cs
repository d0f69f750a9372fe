namespace Tumbleway.Game;

/// <summary>What a marker in a map sequence asks of the streamer; stored as the marker's map id.</summary>
public enum SpecialKind
{
    Tutorial,
    Boss,
    SkipStory,
    SkipStart,
    Back,
    Endless,
    SkipFish,
    Once,
    LoopFirstTime,
    LoopSecondTime,
    StartPosition,
    NormalRun,
    Enemy,
    Choose,
    Assist,
}
