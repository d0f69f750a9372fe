namespace Tumbleway.Game;

/// <summary>Objects to show at a point of an animation; 1 is its end.</summary>
[Inline]
public sealed class EffectPointTool
{
    public float animaPoint;
    public List<SceneObject> effects = [];
}

/// <summary>Shows objects as a state machine passes points of its present state. The points are listed in rising order.</summary>
public sealed class AnimaEffect : Component
{
    public List<EffectPointTool> effects = [];
    public StateMachinePlayer animator = null!;

    private int reached;

    protected override void Activated() => reached = 0;

    protected override void Step()
    {
        if (reached < effects.Count && animator.State.Progress > effects[reached].animaPoint)
        {
            effects[reached++].effects.ForEach(effect => effect.Active = true);
        }
    }
}
