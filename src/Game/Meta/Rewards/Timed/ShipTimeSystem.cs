namespace Tumbleway.Game;

/// <summary>The ship on the map, which doesn't leave before it is unloaded.</summary>
public sealed class ShipTimeSystem : ComingAndGoing
{
    private const string UnloadedKey = "button_ship_coins_number";

    private ShipTimeSystem() : base("shipTime") { }

    public static ShipTimeSystem instance => field ??= new ShipTimeSystem();

    public bool IsUnloaded
    {
        get => PlayerUtils.GetBool(UnloadedKey);
        set => PlayerUtils.Save(UnloadedKey, value);
    }

    protected override bool IsHeld => !IsUnloaded;
}

/// <summary>A balloon that keeps the same hours. No screen shows it.</summary>
public sealed class BallonTimeSystem : ComingAndGoing
{
    private BallonTimeSystem() : base("ballonTime") { }

    public static BallonTimeSystem instance => field ??= new BallonTimeSystem();
}
