namespace Tumbleway.Game;

/// <summary>The ship on the map, which can be unloaded while it is here.</summary>
public sealed class ShipTimeSystem : ComingAndGoing
{
    private ShipTimeSystem() : base("shipTime") { }

    public static ShipTimeSystem instance => field ??= new ShipTimeSystem();
}

/// <summary>A balloon that keeps the same hours. No screen shows it.</summary>
public sealed class BallonTimeSystem : ComingAndGoing
{
    private BallonTimeSystem() : base("ballonTime") { }

    public static BallonTimeSystem instance => field ??= new BallonTimeSystem();
}
