namespace Tumbleway.Game;

/// <summary>A flight that carries the hero.</summary>
public class FlyBase : Component
{
    public virtual void Update() { }

    public virtual void Destroy() { }

    public virtual void PauseAnimator() { }

    public virtual void ResumeAnimator() { }

    public virtual float GetScoresAddition() => 0;

    public virtual float GetCoinsAddition() => 0;
}
