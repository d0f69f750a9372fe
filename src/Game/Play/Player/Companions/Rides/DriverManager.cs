namespace Tumbleway.Game;

/// <summary>What each ride animal can do: the rows of "DriverConfig".</summary>
public sealed class DriverManager : Component
{
    private const string Table = "DriverConfig";

    [NotAuthored] public List<DriverConfigInfo> driverConfigList = [];

    public static DriverManager? instance { get; private set; }

    public void init() => driverConfigList = FileUtil.LoadRows<DriverConfigInfo>(Table);

    /// <summary>A ride's row for one run, which uses up its skill; null for one that is unknown.</summary>
    /// <param name="driverId">An index from 0.</param>
    public DriverConfigInfo? TakeAlong(int driverId) =>
        driverConfigList.Find(ride => ride.driverId == driverId) is { } row ? row with { } : null;

    protected override void Created()
    {
        if (instance.OrNull() is not null)
        {
            Owner.Destroy();
            return;
        }
        instance = this;
        Owner.Root.SurvivesSceneLoads = true;
        init();
    }

    protected override void Destroyed() => instance = instance == this ? null : instance;
}
