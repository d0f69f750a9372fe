namespace Tumbleway.Game;

/// <summary>Sits on a pooled burst of particles, and gives it back to the pool when the last of them is gone.</summary>
public sealed class PassingEffect : Component
{
    private ParticleEmitter? emitter;

    public static void Show(Template? template, SceneObject? parent, Vector3 localPosition) =>
        Show(SpawnManager.Instance?.GetSpawnObjectByPrefab(template), parent, localPosition);

    public static void Show(SceneObject? effect, SceneObject? parent, Vector3 localPosition)
    {
        effect?.GetOrAdd<PassingEffect>();
        effect?.SetParent(parent, keepWorldPose: false);
        effect?.SetLocalPose(localPosition, Quaternion.Identity, Vector3.One);
        effect?.Active = true;
    }

    protected override void Created() => emitter = Owner.GetInChildren<ParticleEmitter>(includeInactive: true);

    protected override void Step()
    {
        if (emitter is not { IsAlive: true })
        {
            SpawnManager.Instance?.PutbackSpawnObject(Owner);
        }
    }

    /// <summary>Along with what it was shown on, such as a mech that one gets out of.</summary>
    protected override void Destroyed() => SpawnManager.instance.OrNull()?.Pools.Forget(Owner);
}
