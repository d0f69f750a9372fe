namespace Tumbleway.Game;

/// <summary>Shows the prompts of the tutorials.</summary>
public sealed class TutorialUI : Component
{
    public void ShowWithDuration(Gesture gesture, SceneObject? target, float seconds) { }

    public void ShowTip(string text, float seconds) { }

    public void Hide() { }
}
