namespace Tumbleway.Game;

/// <summary>Lets a part of a beaten enemy fade out.</summary>
[Inline]
public sealed class EnemyDeadAttribute
{
    private const string AlphaName = "_Alpha";

    public SceneObject? deadTrans;

    /// <summary>What the part is made of while it fades. Without one there is no fade.</summary>
    public Material? deadMaterial;

    public float duration = 0.25f;

    private readonly List<(Renderer Renderer, Material Usual)> deadRenderer = [];
    private Material? fading;
    private float curTime;

    public bool showDeadEffect { get; private set; }

    public void Initialization()
    {
        var renderers = deadTrans?.GetAllInChildren<Renderer>(includeInactive: true) ?? [];
        deadRenderer.AddRange(renderers.Where(part => part is not ParticleEmitter).Select(part => (part, part.Material)));
        fading = deadMaterial?.Copy();
    }

    public void Reset()
    {
        if (showDeadEffect || curTime > 0)
        {
            (showDeadEffect, curTime) = (false, 0);
            deadRenderer.ForEach(static part => part.Renderer.Material = part.Usual);
        }
    }

    public void ShowDeadEffect()
    {
        if (fading is null)
        {
            return;
        }
        (showDeadEffect, curTime) = (true, 0);
        fading.SetNumber(AlphaName, 1);
        foreach (var (renderer, _) in deadRenderer)
        {
            renderer.Material = fading;
        }
    }

    /// <returns>Whether the part has faded, or never will.</returns>
    public bool UpdateDeadEffect()
    {
        if (showDeadEffect)
        {
            curTime = MathF.Min(duration, curTime + Clock.Delta);
            fading!.SetNumber(AlphaName, 1 - curTime / duration);
            showDeadEffect = curTime < duration;
        }
        return !showDeadEffect;
    }
}
