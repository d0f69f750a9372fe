namespace Tumbleway.Game;

/// <summary>Keeps its object facing a target; without one, the main camera.</summary>
public sealed class BriscoLookAt : Component
{
    public SceneObject? target;

    public void SetLook()
    {
        Started();
        Step();
    }

    protected override void Started()
    {
        target ??= Camera.Main?.Owner;
        IsOn = target is not null;
    }

    protected override void Step()
    {
        if (target is { Exists: true })
        {
            Owner.LookAt(target.Position);
        }
    }
}
