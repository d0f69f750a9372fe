using System.Reflection;

namespace Tumbleway.Game.Tests;

/// <summary>Nobody may see or feel whether a thing is on the road for the first time.</summary>
public sealed class SecondLifeTests : RunTest
{
    private const int LongerThanADropStays = 5;
    private const int WaveSeconds = 2;

    [Fact]
    public void WhatIsLaidAgainIsAsNewWhateverWasDoneToIt()
    {
        StartRun();
        LayRoad(Piece(0));
        RunUntil(() => Hero.GetCurrentSpeed() > 15);
        (Hero.IsOn, Hero.Owner.Require<CapsuleMover>().IsOn) = (false, false);
        var plan = new SceneObject("Plan", Road.curGround!.Owner) { Position = Vector3.Zero }.Add<ObstacleGroup>();
        plan.CreateObstacleGroup(OneOfEach(), isPlaying: true);

        DestroySpares();
        Lay(plan);
        Use();
        PutBack(plan);
        var again = Lay(plan);
        var stillThere = ThingsAfterAWhile();
        PutBack(plan);
        DestroySpares();
        var asNew = Lay(plan);

        Assert.True(again.Count > 5000);
        var leftovers = asNew.Keys.Union(again.Keys).Where(key => asNew.GetValueOrDefault(key) != again.GetValueOrDefault(key))
            .Select(key => $"{key} is {again.GetValueOrDefault(key) ?? "missing"}, not {asNew.GetValueOrDefault(key) ?? "there"}").ToList();
        Assert.True(leftovers.Count == 0, string.Join('\n', leftovers));
        Assert.Equal([], ThingsAfterAWhile().Except(stillThere));
    }

    private static List<SceneObject> Lent() => [.. World.All<Component>().Select(static part => part.Owner).Distinct().Where(Pools.IsLent)];

    /// <summary>Toys come and go as they like.</summary>
    private static List<string> ThingsAfterAWhile()
    {
        Run(LongerThanADropStays);
        return [.. Lent().Where(static thing => thing.Get<EnemyBase>() is null).Select(static thing => thing.Name).Distinct()];
    }

    private static void DestroySpares()
    {
        foreach (var name in Pools.Names.ToList())
        {
            while (Pools.TakeSpare(name) is { } spare)
            {
                spare.DestroyNow();
            }
        }
    }

    private static void PutBack(ObstacleGroup plan)
    {
        plan.PutbackObstacles();
        plan.Owner.Active = false; // sends opponents of duels home
        World.All<EnemyBase>().ForEach(static toy => toy.Recycle());
        Run(1);
    }

    /// <summary>Things are touched, drawn in, hurt, knocked away and beaten.</summary>
    private static void Use()
    {
        var things = Lent();
        Run(0.5f);
        foreach (var thing in things.Where(static thing => thing.Active))
        {
            thing.Get<ObstacleComponent>()?.Contact.Begin(Hero);
            thing.Get<EnemyBase>()?.OnSkillHurt(1, isLeft: true);
            if (thing.Get<PickupSpawn>() is { } pickup)
            {
                pickup.RemoveAfter(LongerThanADropStays - 1);
                pickup.SetAbsorbDis(4);
                pickup.SetNeedAutoToPlayer(0.5f);
                pickup.isSkill = true;
            }
        }
        Run(0.5f);
        foreach (var thing in things.Where(static thing => thing.Active))
        {
            thing.Get<ObstacleComponent>()?.Flight.Tumble(Hero);
            thing.Get<EnemyBase>()?.EnemyHurt(1000, isLeft: true);
            if (thing.Get<EnemyTurnBased>() is { } opponent)
            {
                opponent.setEnemyActived(true);
                opponent.OnHurt(1, DuelSkill.Sneeze);
                opponent.TurnDizzy();
            }
        }
        Run(1.5f);
    }

    /// <returns>All that can be seen or felt of what the plan has brought.</returns>
    private static Dictionary<string, string> Lay(ObstacleGroup plan)
    {
        // What swims is as high each time.
        RunUntil(() => Clock.StepCount % (WaveSeconds * Clock.StepsPerSecond) == 0);
        Chance.Seed(5);
        plan.Owner.Active = true;
        plan.ShowObstacles(BuildStyle.普通, onlyCoinsShow: false);
        Step(4);
        Dictionary<string, string> looks = [];
        foreach (var kind in Lent().GroupBy(static thing => thing.Name))
        {
            foreach (var (number, thing) in kind.OrderBy(static thing => (thing.Position.Z, thing.Position.X)).Index())
            {
                Describe(thing, $"{thing.Name} {number}", looks);
            }
        }
        return looks;
    }

    private static void Describe(SceneObject part, string path, Dictionary<string, string> looks)
    {
        looks[path] = $"{(part.Active ? "shown" : "hidden")} {part.Layer} {part.Tag} {part.LocalPosition:0.0} {part.LocalScale:0.0} "
            + $"{Vector3.Abs(part.LocalRotation * Vector3.UnitZ):0.0}";
        foreach (var component in part.Components)
        {
            looks[$"{path}, {component.GetType().Name}"] = component.IsOn ? "on" : "off";
            if (component is Renderer { Material: var material })
            {
                looks[$"{path}, colours"] = $"{material.Name} {material.Colour} {material.GetColour("_MaskColor")}";
            }
            foreach (var (name, value) in StateOf(component))
            {
                looks[$"{path}, {component.GetType().Name}.{name}"] = value is float number ? $"{number:0.0}" : $"{value}";
            }
        }
        foreach (var (number, child) in part.Children.ToArray().Index())
        {
            Describe(child, $"{path}/{child.Name} {number}", looks);
        }
    }

    /// <summary>What others can ask it.</summary>
    private static IEnumerable<(string Name, object? Value)> StateOf(Component component)
    {
        var type = component.GetType();
        var fields = type.GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(static field => IsPlain(field.FieldType) && !field.IsDefined(typeof(NotAuthoredAttribute)))
            .Select(field => (field.Name, field.GetValue(component)));
        return type.Assembly != typeof(Master).Assembly ? fields
            : fields.Concat(type.GetProperties().Where(static property => IsPlain(property.PropertyType))
                .Select(property => (property.Name, property.GetValue(component))));

        static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum;
    }

    /// <summary>A plan with the first record of each kind that the roads have, side by side, where the hero doesn't get.</summary>
    private static ObstacleGroupData OneOfEach()
    {
        var plans = Content.List("Segments", SegmentFile.Extension).Select(Path.GetFileName)
            .Select(static name => (SegmentSequence)SegmentFile.Read(name!, Content.ReadBytes($"Segments/{name}", SegmentFile.Extension)!)!)
            .SelectMany(static segment => segment.obstacles ?? []).ToList();
        var data = new ObstacleGroupData
        {
            obstacleInfoList = FirstOfEach(static plan => plan.obstacleInfoList, static record => record.obstacleID),
            propSpawnInfos = FirstOfEach(static plan => plan.propSpawnInfos, static record => record.spawnID),
            buffPropInfos = FirstOfEach(static plan => plan.buffPropInfos, static record => record.spawnID),
            pickupGroups = FirstOfEach(static plan => plan.pickupGroups, static record => record.spawnID),
            enemyTurns = FirstOfEach(static plan => plan.enemyTurns, static record => record.enemyID),
            enemys = FirstOfEach(
                static plan => plan.enemys?.Where(static toy => toy.crossType != (int)CrossType.防守),
                static record => (record.enemyId, record.crossType)),
        };
        foreach (var (index, record) in data.obstacleInfoList.Index())
        {
            (record.localPosition, record.containerId) = (Place(index, aside: 10), 0);
            (record.random, record.useOwnShowDistance) = (false, false);
        }
        foreach (var (index, record) in data.pickupGroups.Index())
        {
            (record.localPosition, record.containerId, record.isTriggerCreate) = (Place(index, aside: 40), 0, false);
            record.spawnGroupTriggerType = (int)SpawnGroupTriggerType.默认距离激活;
        }
        foreach (var (index, record) in data.propSpawnInfos.Index())
        {
            (record.localPosition, record.showRate) = (Place(index, aside: 70), 1);
        }
        foreach (var (index, record) in data.buffPropInfos.Index())
        {
            (record.localPosition, record.showRate) = (Place(index, aside: 90), 1);
        }
        foreach (var (index, record) in data.enemyTurns.Index())
        {
            record.localPosition = Place(index, aside: 110);
        }
        var place = new EnemyTrackInfo();
        place.Clone(Hero.playerTrackInfo!);
        MovementBehaviour.MoveForward(place, 60);
        foreach (var record in data.enemys)
        {
            (record.curIndex, record.deltaDistance, record.distance) = (place.trackPoint.curIndex, place.trackPoint.deltaDistance, 1000);
        }
        return data;

        T[] FirstOfEach<T, TKey>(Func<ObstacleGroupData, IEnumerable<T>?> listOf, Func<T, TKey> kindOf) =>
            [.. plans.SelectMany(plan => listOf(plan) ?? []).DistinctBy(kindOf)];

        static Vector3 Place(int index, float aside) => Hero.Owner.Position + new Vector3(aside, 0, 20 + index * 2.5f);
    }
}
