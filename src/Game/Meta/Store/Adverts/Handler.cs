namespace Tumbleway.Game;

/// <summary>
/// Runs what the adverts have to do later, one thing a step, and saves their counts. Its time goes on while the game is paused, and
/// stands still while the player is away.
/// </summary>
public sealed class Handler : Component
{
    private const string ObjectName = "Handler__TORMEXAL";

    private static readonly Lock QueueLock = new();
    private static readonly Queue<Action> executeOnMainThreadQueue = [];

    private readonly List<AdTimer> timers = [];

    private static Handler? _instance;

    public static Handler Instance => _instance.OrNull() ?? new SceneObject(ObjectName).Add<Handler>();

    /// <summary>Safe from any thread.</summary>
    public static void ExecuteOnMainThread(Action action)
    {
        lock (QueueLock)
        {
            executeOnMainThreadQueue.Enqueue(action);
        }
    }

    internal void Add(AdTimer timer) => timers.Add(timer);

    protected override void Created()
    {
        _instance = this;
        Owner.SurvivesSceneLoads = true;
    }

    protected override void Step()
    {
        DataHelper.SaveOutsideARun();
        if (World.HasFocus)
        {
            for (var i = timers.Count - 1; i >= 0; i--)
            {
                if (timers[i].Advance())
                {
                    timers.RemoveAt(i);
                }
            }
        }
        TakeAction()?.Invoke();
    }

    protected override void Paused() => DataHelper.save();

    protected override void Destroyed() => DataHelper.save();

    private static Action? TakeAction()
    {
        lock (QueueLock)
        {
            return executeOnMainThreadQueue.TryDequeue(out var next) ? next : null;
        }
    }
}

/// <summary>Something that happens once, after a while, unless it is started again.</summary>
public sealed class AdTimer(int milliseconds, Action callback)
{
    private const int Second = 1000;

    private long stepsLeft;
    private bool isStopped;

    public void Start()
    {
        (stepsLeft, isStopped) = ((long)milliseconds * Clock.StepsPerSecond / Second, false);
        Handler.Instance.Add(this);
    }

    public void Stop() => isStopped = true;

    /// <returns>Whether it is over.</returns>
    internal bool Advance()
    {
        if (!isStopped && --stepsLeft <= 0)
        {
            isStopped = true;
            Handler.ExecuteOnMainThread(callback);
        }
        return isStopped;
    }
}

public static class GHandler
{
    public static AdTimer WaitForMillSeconds(int timeDelay, Action callback)
    {
        var timer = new AdTimer(timeDelay, callback);
        timer.Start();
        return timer;
    }
}
