namespace Tumbleway.Game;

/// <summary>A pile of loose boxes that bursts apart when anything runs, flies or falls into it, or when a helper strikes it.</summary>
public sealed class BoxGroupHitFly : Component
{
    public List<BoxHitFlyData> boxes = [];

    public bool isTriggerClosed { get; private set; }

    public void OnStart() => boxes.ForEach(static box => box.OnStart());

    public void Reset() => boxes.ForEach(static box => box.Reset());

    /// <summary>Leaves the pile to a helper.</summary>
    public void CloseTrigger() => isTriggerClosed = true;

    /// <summary>The pile stands again wherever its piece of road is laid next.</summary>
    protected override void Activated()
    {
        isTriggerClosed = false;
        boxes.ForEach(static box => box.Stack());
    }

    protected override void ContactBegan(Shape other)
    {
        if (!isTriggerClosed)
        {
            MusicManager.instance?.PlayAudioNew("CrashObstacle", false, 0, false, false);
            OnStart();
        }
    }

    protected override void Step()
    {
        var time = Clock.Delta * GameControl.gameTimeScale;
        foreach (var box in boxes)
        {
            box.OnUpdate(time);
        }
    }
}
