namespace Tumbleway.Game.Tests;

/// <summary>Whatever the bonus table promises for a level is felt on the road, in a fight or after a lost level.</summary>
public class PromiseTests : RunTest
{
    private const int FirstRowOfPip = 1001;
    private const int BossLevel = 8;
    private const float Seconds = 10;

    /// <summary>A slash by bare hands.</summary>
    private static readonly (float Least, float Most) Blow = (102, 108);

    [Fact]
    public void EveryBonusOfTheTableIsFeltInARun()
    {
        OpenMainScene();
        ItemManager.instance.AddItem(ItemID.Skill, 1);
        StartRun();
        var flight = MeasureFlight();
        foreach (var row in Rows())
        {
            Use(row);
            DynamicData.RunScore = 1000;
            GameDataManager.setVal(G_DataType.Coin_Collection, 1000);
            Hero.skillControl.Magnet.End();
            SkillManager.Instance!.UseProp(TypeProp.Magnet, Seconds);
            var run = LTUIInterface.instance;
            Assert.Equal(
                (row[BonusKind.Score].Raise(1000), row[BonusKind.Coin].Raise(1000), row[BonusKind.PropTime].Compound(Seconds)),
                (run.GetPlayerRunScoreWithAdd(), run.GetPlayerSingleRoundCurrencyWithAdd(), Hero.skillControl.Magnet.Duration));
            if (row.TypeOf(BonusKind.SkillDuration) != AdditionType.NONE)
            {
                Assert.Equal(row[BonusKind.SkillDuration].Raise(flight), MeasureFlight(), 0.01f);
            }
        }
    }

    [Fact]
    public void EveryBonusOfTheTableIsFeltInAFight()
    {
        StartLevel(BossLevel);
        RunUnhurt(() => BossControl.instance.OrNull() is { IsFighting: true, collider.IsOn: true });
        var latest = float.NegativeInfinity;
        BonusKind[] felt = [BonusKind.Attack, BonusKind.BossDamage, BonusKind.Crit];
        var rows = Rows().Where(row => Array.Exists(felt, kind => row.TypeOf(kind) != AdditionType.NONE));

        // He doesn't live long enough for all that have the same in other numbers.
        foreach (var row in rows.DistinctBy(row => string.Join(' ', felt.Select(kind => row.TypeOf(kind)))))
        {
            Use(row);
            HeroUpgrades.ReadAttack(Hero);
            var factor = row[BonusKind.BossDamage].Raise(1) * (1 + row.ValueOf(BonusKind.Attack) / 100);
            Assert.Equal(row.ValueOf(BonusKind.Crit), Hero.petCritRate, 0.01f);
            if (Hero.petCritRate > 0)
            {
                (Hero.petCritRate, factor) = (100, 2 * factor);
            }
            RunUnhurt(() => Hero.Slash.NearestTarget()?.Owner.GetInParents<BossControl>() is not null);
            factor *= Clock.Time - latest < KeyBlows.SwingSeconds ? KeyBlows.Swipe : KeyBlows.Full;
            latest = Clock.Time;
            var life = BossControl.instance!.bossLifeCurr;
            var place = Hero.Slash.NearestPlace()!.Value;
            Input.FeedPointer(place, true);
            Step();
            Input.FeedPointer(place + new Vector2(10, 0), true);
            Step();
            Input.FeedPointer(place + new Vector2(10, 0), false);
            Step();
            Assert.InRange(life - BossControl.instance.bossLifeCurr, Blow.Least * factor - 1, Blow.Most * factor);
        }
    }

    /// <summary>A new kind in the table needs a place where it is felt, and a line above.</summary>
    [Fact]
    public void TheTablePromisesNothingElse() => Assert.Equal(
        [BonusKind.PropTime, BonusKind.SkillDuration, BonusKind.Score, BonusKind.Coin, BonusKind.BossDamage, BonusKind.Privilege, BonusKind.Crit, BonusKind.Attack],
        Enum.GetValues<BonusKind>().Where(kind => Rows().Exists(row => row.TypeOf(kind) != AdditionType.NONE)));

    private static List<AdditionItem> Rows()
    {
        var rows = FileUtil.LoadRows<AdditionItem>("additionCfg");
        rows.ForEach(row => row.Init());
        return rows;
    }

    /// <summary>The hero of the run has what the row gives, and nothing else.</summary>
    private static void Use(AdditionItem row)
    {
        row.id = FirstRowOfPip;
        FileUtil.writeConfigToFile("additionCfg", new[] { row });
        FileUtil.ReloadConfig("additionCfg");
    }

    /// <summary>The seconds of a flight by the hero's own skill.</summary>
    private static float MeasureFlight()
    {
        World.All<GameRunSkillButton>().ForEach(static button => button.setTimeCD(0));
        RunUntil(() => Hero.skillControl.Flight.Refusal is null);
        RunUntil(() =>
        {
            if (Clock.StepCount % 60 == 0)
            {
                Input.FeedKeyStroke(Key.Z);
            }
            return Hero.skillControl.Flight.IsOn;
        });
        var seconds = Hero.skillControl.Flight.Duration;
        Hero.skillControl.EndFly();
        return seconds;
    }

    private static void RunUnhurt(Func<bool> condition) => RunUntil(
        () =>
        {
            Hero.character.healthy.HealthyValue = 3;
            return condition();
        },
        limit: 60);
}
