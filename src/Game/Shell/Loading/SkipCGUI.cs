namespace Tumbleway.Game;

/// <summary>The button that skips a run's intro. Nothing opens it.</summary>
public sealed class SkipCGUI : Component
{
    public void SkipCG() => LTUIInterface.instance.mInf?.overCg();

    public void OnClose() => SkipCG();
}
