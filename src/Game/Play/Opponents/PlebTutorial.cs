namespace Tumbleway.Game;

/// <summary>The lesson on dodging what a rival throws.</summary>
public sealed class PlebTutorial : Component
{
    public bool isPause;
    public bool IsFirst;
    public Gesture AwaitedGesture = Gesture.None;

    public void OnResume() => isPause = false;
}
