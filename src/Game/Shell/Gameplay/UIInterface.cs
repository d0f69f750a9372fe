namespace Tumbleway.Game;

/// <summary>
/// Everything the menus may ask of the gameplay. An operation with a body here answers as a game without that feature would.
/// </summary>
public interface UIInterface : IMenuStage, IRunControl, IRunPowers, ITutorialState, IRaceControl, IFixedAnswers;
