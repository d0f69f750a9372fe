namespace Tumbleway.Game.Tests;

public sealed class SmallBehaviourTests : PickupTest
{
    [Theory]
    [InlineData(-15, 0, Scroll.Left)]
    [InlineData(14, 0, Scroll.None)]
    [InlineData(30, 20, Scroll.Right)]
    [InlineData(5, 20, Scroll.Up)]
    [InlineData(-5, -20, Scroll.Down)]
    public void APressGivesOneSwipe(float x, float y, int swipe)
    {
        var reader = new SceneObject().Add<Scroll>();
        var (start, way) = (new Vector2(360, 640), new Vector2(x, y));

        Assert.Equal([Scroll.None, swipe, Scroll.None], new[] { start, start + way, start + way }.Select(point =>
        {
            Input.FeedPointer(point, isDown: true);
            Step();
            return reader.GetScrollResult();
        }));
    }

    [Fact]
    public void APlainRowNowAndThenHoldsOneBoxAndIsPutAwayWhole()
    {
        var lent = Pools.LentCount;
        var row = new SceneObject { Position = Ahead(10, aside: 50) }.Add<GoldSpawn>(row => row.goldPosition = new Vector3[3]);
        List<int> boxes = [];
        for (var i = 0; i < 50; i++)
        {
            row.ShowCoin();
            Step(4);
            Assert.Equal(3, row.Owner.Children.Count);
            boxes.Add(row.Owner.Children.Count(item => item.Get<PickupSpawn>() is null));
        }
        row.HideGold();
        Step();

        Assert.Equal([0, 1], boxes.Distinct().Order());
        Assert.Equal((0, lent), (row.Owner.Children.Count, Pools.LentCount));
    }

    [Fact]
    public void ATreasureBoxIsCountedAndAddsToTheScore()
    {
        DynamicData.RunScore = 1000;
        var box = AssetManager.instance!.GetTresureBox()!;
        box.Position = Ahead(4);
        box.Require<TresureBox>().Init();
        RunUntil(() => !box.Active, limit: 1);

        Assert.Equal(2, ItemDropMgr.ownBox);
        Assert.InRange(DynamicData.RunScore, 1100, 1200);
    }

    [Theory]
    [InlineData(0, 0, 50)]
    [InlineData(0, 59, 50)]
    [InlineData(0, 60, 100)]
    [InlineData(99, 9, 100)]
    [InlineData(99, 99, 1000)]
    public void MoreBoxesHoldMoreCoins(int boxes, int drawn, int coins)
    {
        Chance.Source = new FixedDraw(drawn);
        var held = ItemDropMgr.GetDropItem(BoxTable.Usual, boxes)!;
        Assert.Equal(((int)ItemID.Coin, coins), (held.itemId, held.Count));
    }

    [Fact]
    public void WhatIsMissingToAHundredIsNothing()
    {
        Chance.Source = new FixedDraw(95);
        Assert.Equal(0, ItemDropMgr.GetDropItemID([0, 50, 40]));
    }

    [Fact]
    public void FragmentsAreDrawnByWeightAndThenByTheirOwnChance()
    {
        var table = PickupFragmentGroup.instance!;
        Assert.Equal(PickupFragmentGroup.None, table.GetCollectItemByWeight());
        table.pickupFragList = [new() { Index = 0, weight = 5, Probability = 0 }, new() { Index = 1, weight = 5, Probability = 100 }];

        Assert.Equal([PickupFragmentGroup.None, 1], Enumerable.Range(0, 50).Select(_ => table.GetCollectItemByWeight()).Distinct().Order());
    }

    [Fact]
    public void ARunningPetClearsItsLaneRestsInAPauseAndReportsItsEnd()
    {
        var (crate, ends) = (LayCrate(20, aside: 3), 0);
        var pet = Template.Parse("""
            <Object><SkillPet moveSpeed="40" /><SphereShape radius="1" isTrigger="true" senses="true" /></Object>
            """).Copy().Require<SkillPet>();
        pet.SetTrackID(1, _ => ends++);
        pet.Duration = 1;
        RunUntil(crate.CheckHitFly, limit: 1);
        Gameplay.PauseGame();
        Run(2);
        Assert.Equal(0, ends);
        Gameplay.ResumeGame();
        Run(1);

        Assert.Equal((1, false), (ends, pet.Exists));
    }

    private sealed class FixedDraw(int value) : Random
    {
        public override int Next(int minValue, int maxValue) => value;
    }
}
