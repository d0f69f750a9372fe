namespace Tumbleway.Game.Tests;

public sealed class CollectingTests : PickupTest
{
    [Fact]
    public void EveryLetterOnTheRoadIsStillNeededAndAFullWordLeavesCoins()
    {
        var word = WordTaskManger.instance;
        var letters = Enumerable.Range(0, 4).Select(static row => Lay(Ahead(60 + row), PickupId.Letter)).ToList();
        for (var missing = word.MissingLetters().Count; missing > 0; missing--)
        {
            Assert.All(letters, letter => Assert.Contains(letter.wordStr, word.MissingLetters()));
            letters[0].OnContackPlayer();
            letters.RemoveAt(0);
            Assert.Equal(missing - 1, word.MissingLetters().Count);
        }
        Assert.All(letters, static letter => Assert.False(letter.Owner.Active));
        Assert.Equal(PickupId.Coin, PickupSpawn.Take(PickupId.Letter)!.Id);
    }

    [Fact]
    public void ALineOfCoinsIsCountedAndClimbsTheScale()
    {
        using var sound = new SilentSound();
        var beside = Lay(Ahead(6, aside: 3));
        var lent = Pools.LentCount;
        for (var i = 1; i <= 4; i++)
        {
            Lay(Ahead(3 * i));
        }
        Run(1.5f);

        Assert.Equal(4, Coins);
        var notes = sound.Played.Where(name => name.StartsWith("coin")).Select(name => int.Parse(name["coin".Length..])).ToArray();
        Assert.Equal(4, notes.Length);
        Assert.Equal(notes.Distinct().Order(), notes);
        Assert.True(beside.IsLive);
        Assert.Equal(lent, Pools.LentCount);
    }

    [Theory]
    [InlineData(LocalPickUpType.Coin, 5, false, 5, 10)]
    [InlineData(LocalPickUpType.Coin, 5, true, 10, 10)]
    [InlineData(LocalPickUpType.Score, 20, true, 20, 20)]
    [InlineData(LocalPickUpType.Diamond, 2, true, 2, 0)]
    public void RewardsGoToTheirSlots(LocalPickUpType type, int num, bool isDoubled, int counted, int score)
    {
        Hero.flags.isDoubleCoin = isDoubled;
        var pickup = Lay(Ahead(50));
        pickup.pickupDatas = [new() { type = type, num = num }];
        var (slotBefore, scoreBefore) = (GameDataManager.getVali((G_DataType)type), DynamicData.RunScore);
        pickup.OnContackPlayer();

        Assert.Equal(counted, GameDataManager.getVali((G_DataType)type) - slotBefore);
        Assert.Equal(score, DynamicData.RunScore - scoreBefore, 0.01f);
    }

    [Fact]
    public void EveryCollectibleCanBeTakenAndFoodIsPaidFor()
    {
        foreach (var id in Enum.GetValues<PickupId>())
        {
            var pickup = Lay(Ahead(50), id);
            Assert.Equal(id, pickup.Id);
            pickup.OnContackPlayer();
        }

        Assert.Equal(1 + 5 + 2 * (10 + 20), Coins);
        Assert.Equal(1, GameHelper.chestboxInGameCount);
        Assert.True(Hero.character is { isShield: true, isMagnet: true, isFlyReward: true });
    }

    [Fact]
    public void WhatTheMagnetCaughtKeepsComing()
    {
        var (near, far) = (Lay(Ahead(20, aside: 8)), Lay(Ahead(45, aside: 8)));
        Powers.UseMagnet(0.05f, SkillLauncher.PLAYER);
        Run(3);

        Assert.Equal((1, false, true), (Coins, near.IsLive, far.IsLive));
    }

    [Fact]
    public void NothingFliesToAFallenHeroUntilItIsUpAgain()
    {
        var coin = Lay(Ahead(12, aside: 8));
        Powers.UseMagnet(20, SkillLauncher.PLAYER);
        Hero.character.healthy.HealthyValue = 0;
        Hero.OnDead(DeathType.Land);
        Run(2);
        Assert.Equal((0, true), (Coins, coin.IsLive));

        Hero.Resurrection(false, true);
        Run(2);
        Assert.Equal((1, false), (Coins, coin.IsLive));
    }

    [Fact]
    public void AReusedCoinForgetsItsEarlierLife()
    {
        var coin = Lay(Ahead(60, aside: 8));
        coin.SetNeedAutoToPlayer(0.2f);
        coin.SetAbsorbDis(100);
        coin.isSkill = true;
        RunUntil(() => Coins == 1, limit: 1.5f);

        coin.Owner.Position = Ahead(10, aside: 8);
        coin.Owner.Active = true;
        coin.Init(true);
        Run(2);
        Assert.Equal(1, Coins);
    }

    [Fact]
    public void WhatLiesThereForAWhileIsStillThereAfterAPause()
    {
        var coin = Lay(Ahead(60, aside: 8));
        coin.RemoveAfter(1);
        Master.GameState = GameState.Pause;
        Run(2);
        Assert.True(coin.IsLive);

        Master.GameState = GameState.Running;
        Run(1.1f);
        Assert.False(coin.IsLive);
    }

    [Theory]
    [InlineData("Player", "Cat", false, true)]
    [InlineData("Troublemaker", "Thief", false, false)]
    [InlineData("Skill_Coin", "Sweeper", false, false)]
    [InlineData("Skill_Coin", "Sweeper", true, true)]
    public void OthersTakeCoinsWithoutReward(string tag, string name, bool isLaidBySkill, bool stays)
    {
        var coin = Lay(Ahead(80));
        coin.isSkill = isLaidBySkill;
        new SceneObject(name) { Tag = tag, Position = coin.Owner.Position }.Add<SphereShape>().Senses = true;
        Step(3);

        Assert.Equal((stays, 0), (coin.IsLive, Coins));
    }

    [Theory]
    [InlineData(SpawnGroupEffectType.匀速下落)]
    [InlineData(SpawnGroupEffectType.抛物线)]
    public void ASpinningCoinArrivesExactlyAtItsPlace(SpawnGroupEffectType kind)
    {
        var place = Ahead(80);
        var coin = Lay(place);
        coin.SetParabolaAttribute(kind, startSpeed: 6, height: 5, time: 0.73f, shift: 4, forward: -3);
        Assert.Equal(place.Y + 5, coin.Owner.Position.Y, 0.001f);
        Run(1);

        AssertNear(place, coin.Owner.Position, 0.01f);
    }

    [Fact]
    public void BurstsSpreadAndThenComeToTheHero()
    {
        var origin = Ahead(60);
        var (spread, thrown) = (Lay(origin), Lay(origin));
        spread.coinShapeEffect.ShowCoinShapeEffect(CoinSpreadType.减速, 0.3f, 2, 0.5f, origin, Quaternion.Identity, new Vector3(4, 0, 0));
        thrown.coinFlyEffect.ShowCoinEffect(origin);
        Run(0.25f);
        AssertNear(origin + new Vector3(3, 0, 0), spread.Owner.Position, 0.01f);
        Assert.InRange(thrown.Owner.Position.Y - origin.Y, 4.5f, 10.5f);
        Run(0.5f);
        AssertNear(origin + new Vector3(4, 0, 0), spread.Owner.Position);

        RunUntil(() => Coins == 2, limit: 1);
    }

    [Theory]
    [InlineData(SpawnGroupShowType.同时出现, 9)]
    [InlineData(SpawnGroupShowType.顺序出现, 108)]
    public void AGroupAppearsOverTimeAndGivesEverythingBack(SpawnGroupShowType showType, int steps)
    {
        var lent = Pools.LentCount;
        var group = Group(Ahead(100), count: 10);
        (group.spawnGroupShowType, group.interval) = (showType, 0.199f);
        group.ShowPickup(0);
        Step(steps - 1);
        Assert.Null(group.pickupArr[9]);
        Step();
        Assert.Equal(10, group.Owner.Children.Count);

        group.pickupArr[3]!.OnContackTroublemaker();
        group.HideAll();
        Assert.Equal(lent, Pools.LentCount);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void CoinsBesideTheRoadComeByThemselvesIfTheirGroupSaysSo(bool isAutoAbsorb, int taken)
    {
        var group = Group(Ahead(15, aside: 12), count: 3);
        group.isAutoAbsorb = isAutoAbsorb;
        group.ShowPickup(0);
        Run(2);
        Assert.Equal(taken, Coins);
    }

    [Fact]
    public void RainbowsKeepTheirDistance()
    {
        Hero.character.canCreateRainbow = true;
        (Road.curFlyPropCreatePoint, Road.flyPropCreateDistance, Road.firstRainbowDelay) = (Vector3.Zero, 600, 0);

        Assert.Equal([0, 0, 1, 0, 1], new[] { (1700, false), (1850, true), (1850, false), (2900, false), (3700, false) }.Select(RainbowsAt));

        static int RainbowsAt((int Z, bool OnlyCoins) row)
        {
            var group = Group(new Vector3(0, 0, row.Z), count: 3);
            group.onlyCoinsShow = row.OnlyCoins;
            group.ShowPickup(0);
            Step(3);
            return group.pickupArr.Count(pickup => pickup!.Id == PickupId.Rainbow);
        }
    }

    [Fact]
    public void APropIsDrawnByWeightAndAHiddenOneIsSeenAgainInItsNextUse()
    {
        var spot = new SceneObject { Position = Ahead(50) }.Add<PropRandomSpawn>();
        spot.DeSerialize(new() { spawnIds = [GrowUpProp, 0] });
        spot.ShowProp();
        Assert.Null(spot.prop);

        spot.DeSerialize(new() { spawnIds = [GrowUpProp, 0, ShieldProp, 10, MagnetProp] });
        spot.ShowProp();
        var prop = spot.prop!.Require<PropSpawn>();
        Assert.Equal(PropSpawnType.Shield, prop.propType);

        prop.DeSerialize(new() { isShow = false });
        Assert.DoesNotContain(prop.Owner.GetAllInChildren<Renderer>(), renderer => renderer.IsOn);
        spot.ShowProp();
        Assert.All(spot.prop!.GetAllInChildren<Renderer>(), renderer => Assert.True(renderer.IsOn));
    }

    private static PickupSpawnGroup Group(Vector3 place, int count) => new SceneObject { Position = place }
        .Add<PickupSpawnGroup>(group => group.position = [.. Enumerable.Range(0, count).Select(i => new Vector3(0, 0, 3 * i))]);
}
