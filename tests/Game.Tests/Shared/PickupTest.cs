namespace Tumbleway.Game.Tests;

/// <summary>A run with all services on an empty road, where a test lays what the hero shall meet.</summary>
public abstract class PickupTest : RunTest
{
    protected const int MagnetProp = 1;
    protected const int FlyerProp = 2;
    protected const int ShieldProp = 3;
    protected const int DoubleCoinProp = 4;
    protected const int GrowUpProp = 5;
    protected const int FlyMachineProp = 6;

    private const int BendyHill = 4;
    private const int Crate = 14;

    protected PickupTest()
    {
        StartRun();
        LayRoad(Piece(BendyHill));
        RunUntil(() => Road.curGround!.mapID == BendyHill && Road.FirstPlace is not { Active: true });
    }

    protected static SkillControl Powers => Hero.skillControl;
    protected static SkillManager Skills => SkillManager.Instance!;
    protected static int Coins => GameDataManager.getVali(G_DataType.Coin_Collection);
    protected static float HeightOverRoad => Hero.Owner.Position.Y - Hero.playerTrackInfo!.GetCurrentPosition().Y;

    protected static Vector3 Ahead(float distance, float aside = 0, float up = 1) =>
        Hero.Owner.Position + Hero.Owner.Rotation * new Vector3(aside, up, distance);

    protected static PickupSpawn Lay(Vector3 place, PickupId id = PickupId.Coin)
    {
        var pickup = PickupSpawn.Take(id)!;
        pickup.Owner.SetPose(place, Quaternion.Identity);
        pickup.Owner.Active = true;
        pickup.Init(true);
        return pickup;
    }

    /// <summary>Lays a prop in the hero's way, and runs until it is taken.</summary>
    protected static void RunInto(int propId)
    {
        var spot = new SceneObject { Position = Ahead(4) }.Add<PropRandomSpawn>(spot => spot.spawnIds = [new(propId, 1)]);
        spot.ShowProp();
        RunUntil(() => !spot.prop!.Active, limit: 1);
        spot.HideProp();
    }

    protected static ObstacleComponent LayCrate(float distance, float aside = 0)
    {
        var crate = SpawnManager.Instance!.GetSpawnObject(Crate, BuildStyle.普通)!;
        crate.SetPose(Ahead(distance, aside, up: 0), Hero.Owner.Rotation);
        crate.Active = true;
        return crate.Require<ObstacleComponent>();
    }
}
