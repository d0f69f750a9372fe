namespace Tumbleway.Game;

/// <summary>
/// A hole before a gate, from which the plate that covers it is taken away. Whoever runs into it is hit, and the gate is gone.
/// </summary>
public sealed class TimeTravelDeadZoneTrigger : Component
{
    private const float RayLength = 10;

    /// <summary>The road, and the plate on it.</summary>
    private const int Surfaces = 2;

    public SceneObject? rayPoint;

    private readonly List<Hit> surfaces = [];

    public SceneObject? lid { get; private set; }
    public bool isLidFound { get; private set; }

    public void ShowLid(bool active)
    {
        var hits = Probe.RayAll((rayPoint ?? Owner).Position, -Vector3.UnitY, surfaces, RayLength, Layer.Ground);
        if (hits.Count == Surfaces)
        {
            lid = hits[0].Shape.Owner;
            isLidFound = true;
            lid.Active = active;
        }
    }

    protected override void Activated()
    {
        isLidFound = false;
        this.RestartRoutine(CheckLid());
    }

    protected override void Deactivated()
    {
        this.StopRoutine(nameof(CheckLid));
        lid.OrNull()?.Active = true;
        lid = null;
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Tag == Tags.Player && PlayerControl.Instance is { } hero)
        {
            GameEventDispatcher.dispatcherEvent(this, new CharacterGetObstacleEvent(this, hero, 0, 0));
            Owner.GetInParents<TimeTravelEntranceGroup>()?.Owner.Active = false;
        }
    }

    private IEnumerator<Wait> CheckLid()
    {
        while (!Master.IsGameRun)
        {
            yield return Wait.Step;
        }
        while (!isLidFound)
        {
            ShowLid(false);
            yield return Wait.Step;
        }
    }
}
