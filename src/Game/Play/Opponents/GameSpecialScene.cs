namespace Tumbleway.Game;

/// <summary>A boss's scripted scene in the middle of a run. No road has one yet.</summary>
public sealed class GameSpecialScene : Component
{
    public void Show(CallBack_Void ended) => ended();
}
