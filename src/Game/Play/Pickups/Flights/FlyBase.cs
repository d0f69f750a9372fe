namespace Tumbleway.Game;

/// <summary>A flight that carries the hero.</summary>
public class FlyBase : Component
{
    /// <summary>A flight without a course of its own is over as soon as it starts.</summary>
    public virtual void Init(PlayerControl hero, int propId, Action onComplete)
    {
        (hero.curFlyingObject, hero.character.isRainbowFly) = (null, false);
        hero.characterModelCtrl.OrNull()?.SetFlyBagShow(false);
        onComplete();
    }

    public virtual void Update() { }

    public virtual void Destroy() { }

    public virtual void PauseAnimator() { }

    public virtual void ResumeAnimator() { }

    public virtual float GetScoresAddition() => 0;

    public virtual float GetCoinsAddition() => 0;
}
