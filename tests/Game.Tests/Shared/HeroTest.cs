namespace Tumbleway.Game.Tests;

/// <summary>A hero with three hearts who cruises along +Z on an empty, straight road.</summary>
public abstract class HeroTest : RunTest
{
    protected const float Cruise = 20;
    protected const float Lane = 3;

    protected HeroTest(bool withServices = false)
    {
        if (withServices)
        {
            StartRun();
        }
        else
        {
            StartBareRun();
        }
        LayRoad(Piece(0, speed: Cruise));
        RunUntil(() => MathF.Abs(Hero.GetCurrentSpeed() - Cruise) < 0.05f);
        Health.HealthyValue = 3;
    }

    protected static Character Flags => Hero.character;
    protected static Healthy Health => Flags.healthy;
    protected static CameraFollow View => CameraFollow.Instance!;
    protected static Vector3 Feet => Hero.Owner.Position;
    protected static string Pose => Hero.HeroAnimation!.animator!.State.Name;

    protected static void Press(Key key)
    {
        Input.FeedKeyStroke(key);
        Step();
    }

    /// <summary>A box on the road, by the middle of its underside as seen from the hero.</summary>
    protected static SceneObject Box(Vector3 offset, Vector3 size, string tag = Tags.Ground, Layer layer = Layer.Ground)
    {
        var middle = offset + Vector3.UnitZ * Feet.Z + Vector3.UnitY * size.Y / 2;
        var box = new SceneObject("Box") { Position = middle, Tag = tag, Layer = layer };
        box.Add<BoxShape>(shape => (shape.Size, shape.IsTrigger) = (size, layer == Layer.Obstacle));
        return box;
    }

    protected static void Raise(GameEvent happening) => GameEventDispatcher.dispatcherEvent(null, happening);

    protected static void Crash(int kind = ObstacleContact.HurtAndGo) => Raise(new CharacterGetObstacleEvent(null, Hero, kind, 0));

    /// <summary>What a measure reads after each step, until the condition ends.</summary>
    protected static List<T> Record<T>(Func<T> measure, Func<bool> goesOn)
    {
        List<T> readings = [];
        RunUntil(() =>
        {
            readings.Add(measure());
            return !goesOn();
        });
        return readings;
    }
}
