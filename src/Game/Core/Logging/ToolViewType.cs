namespace Tumbleway.Game;

/// <summary>The pages of the developer's overlay.</summary>
public enum ToolViewType
{
    TOOL = 0,
    LOG = 1,
    TIME_SCALE = 2,
    FPS = 3,
    TEST = 4,
}
