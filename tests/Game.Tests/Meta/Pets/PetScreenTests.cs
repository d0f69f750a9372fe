namespace Tumbleway.Game.Tests;

public class PetScreenTests : HubTest
{
    private const int Bobble = (int)ItemID.Pet1;

    private static PetAttribute First => PetManager.instance.getPetAttributeByIndex(1)!;

    [Fact]
    public void APetInTheHubAnswersATap()
    {
        OpenHub();
        Give((ItemID)Bobble, 1);
        PetManager.instance.ICurrentID = Bobble;
        PlayerControl.Instance!.shipsContrl.createPet(isFromUI: true, Vector3.One);
        Play("wait 1; press Friend; wait 0.1");
        var acts = PlayerControl.Instance.shipsContrl.Pet!.GetInChildren<StateMachinePlayer>()!;
        Assert.True(acts.IsIn("Touch"));
    }

    /// <summary>Its rest can't get shorter, but its reach has just begun to grow.</summary>
    [Fact]
    public void EachTrackOfASkillIsComparedByItself()
    {
        OpenHub();
        Give((ItemID)Bobble, 1);
        ItemManager.instance.UpgradeItemTo(Bobble, First.GetAllLevelCount());
        UIPetSkill.Show(First, First.m_Config.m_SkillId);
        var rows = UIPetSkill.instance!.Owner.Require<SkillBoard>().Benefits.Rows;
        Assert.Equal((First.RestAt(First.GetAllLevelCount()), ""), (rows[0].Now.Text, rows[0].Next.Text));
        Assert.Equal((First.ReachAt(1), First.ReachAt(2)), (rows[1].Now.Text, rows[1].Next.Text));
    }

    [Fact]
    public void OnlyANextFormCallsForALook()
    {
        OpenHub();
        Give((ItemID)Bobble, 1);
        UIPet.Show(null, 1);
        var aside = UIModelShow.instance!.m_model1.Owner.Require<ModelView>().Stage!;
        RunUntil(() => aside.GetInChildren<ParticleEmitter>() is not null, limit: 4);

        ItemManager.instance.UpgradeItemTo(Bobble, First.GetAllLevelCount());
        RunUntil(() => aside.GetInChildren<ParticleEmitter>() is null, limit: 4);
        for (var i = 0; i < 8; i++)
        {
            Run(1);
            Assert.Null(aside.GetInChildren<ParticleEmitter>());
        }
    }

    [Fact]
    public void ALookAtTheNextFormEndsByItself()
    {
        OpenHub();
        Give((ItemID)Bobble, 1);
        UIPet.Show(null, 1);
        Play("wait 0.5; press Swap; wait 0.3");
        var (ahead, carry) = (UIPet.instance!.Ahead, UIPet.instance.Carry.Owner);
        Assert.Equal((true, false), (ahead.Active, carry.Active));
        Play("wait 7");
        Assert.Equal((false, true), (ahead.Active, carry.Active));
    }

    [Fact]
    public void ANewPetComesAlongAtOnceAndGrows()
    {
        OpenHub();
        Give(ItemID.Coin, 3000);
        Give(ItemID.Suipian2, 2);
        UIPet.Show(null, 1);
        Play("wait 0.5; press Buy; until UIUnlocked; wait 3; key Enter; wait 1");
        Assert.Equal((true, Bobble), (First.isGet(), PetManager.instance.ICurrentID));

        Play("press Rest/Step; wait 1.5");
        Assert.Equal(2, GameHelper.getLevel(First));

        // Enter alone doesn't go to the next price.
        Play("key Enter; wait 1; key Enter; wait 0.3");
        Assert.Equal((UIPet.c_name, 2), (TopPanel, GameHelper.getLevel(First)));

        // There are no more of them, so the dialog tells where they come from, and sets off.
        Play("press Rest/Step; wait 0.5; press Cancel; until GameRunPanel");
        Assert.Equal(2, GameHelper.getLevel(First));
    }

    [Theory]
    [InlineData("key Enter")]
    [InlineData("press Rest/Step")]
    public void WhoPressesTwiceBuysOneStep(string press)
    {
        OpenHub();
        Give((ItemID)Bobble, 1);
        Give(ItemID.Suipian2, 20);
        UIPet.Show(null, 1);
        Play("key Z; wait 1");
        GoByKeys("Rest/Step");
        Play($"wait 4; {press}; wait 0.6; {press}; wait 2");
        Assert.Equal(2, GameHelper.getLevel(First));
    }

    /// <summary>Its next form is for sale where the welcome had its button.</summary>
    [Fact]
    public void WhoPressesOnAfterThePetsWelcomePaysForNothingMore()
    {
        OpenHub();
        Give(ItemID.Coin, 3000);
        Give(ItemID.Diamond, 500);
        var diamonds = Purse.Held(ItemID.Diamond);
        UIPet.Show(null, 1);
        Play("wait 1");
        var place = PointerRouter.PressPoint(PointerRouter.Pressable().Find(static button => button.Owner.Name == "Buy")!)!.Value;
        Play("press Buy; until UIUnlocked; wait 3; press Hooray");
        for (var taps = 0; taps < 5; taps++)
        {
            Play("wait 0.4");
            PointerRouter.Tap(place);
        }
        Step();
        Assert.Equal((true, PriceQuestion.c_name, diamonds), (First.isGet(), TopPanel, Purse.Held(ItemID.Diamond)));
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(20, 0, 2)]
    [InlineData(20, 2, 1)]
    public void TheHubsDoorLeadsToThePetThatItCallsFor(int coinsForAnother, int coinsForThisOne, int page)
    {
        OpenHub();
        Give((ItemID)Bobble, 1);
        PetManager.instance.ICurrentID = Bobble;
        Give(ItemID.Suipian1, coinsForAnother);
        Give(ItemID.Suipian2, coinsForThisOne);
        Play($"press Gear; wait 0.5; press Pets; until {UIPet.c_name}; wait 0.5");
        Assert.Equal(page, UIPet.instance!.m_index);
    }

    [Fact]
    public void TheQuickWayNeverCostsMoreThanTheStepsThatAreLeft()
    {
        OpenHub();
        Give((ItemID)Bobble, 1);
        for (var level = 1; level < GameHelper.getTopLevel(First); level++)
        {
            ItemManager.instance.UpgradeItemTo(Bobble, level);
            var way = Growth.Of(First).Next!.Value;
            var steps = Enumerable.Range(level, Math.Min(way.ReachedLevel, GameHelper.getTopLevel(First)) - level);
            Assert.InRange(DiamondsOf(way.PriceId), 1, steps.Sum(step => DiamondsOf(First.getPayConfigIDUpgradeByLevel(step))));
        }

        static int DiamondsOf(int priceId) => PayConfigManager.getPayConfig(priceId)!.priceInDiamond;
    }

    [Theory]
    [InlineData("Prices/Buy", 100, 80)]
    [InlineData("Rest/Step", 80, 100)]
    public void DiamondsOrTimeCoinsLetAPetEvolve(string button, int coinsLeft, int diamondsLeft)
    {
        OpenHub();
        Give(ItemID.Diamond, 100 - Purse.Held(ItemID.Diamond));
        Give(ItemID.Suipian2, 100);
        ItemManager.instance.AddItem(Bobble, 1);
        ItemManager.instance.UpgradeItemTo(Bobble, 5);
        UIPet.Show(null, 1);
        Play("wait 0.5");
        Buy(button);
        Play("wait 3");
        Assert.Equal((6, coinsLeft, diamondsLeft), (GameHelper.getLevel(First), Purse.Held(ItemID.Suipian2), Purse.Held(ItemID.Diamond)));
    }

    [Theory]
    [InlineData(4, 4, 5)]
    [InlineData(10, 5, 5)]
    [InlineData(14, 4, 4)] // the last stage ends a level earlier
    public void AGrownPetLacksNoStar(int level, int filled, int shown)
    {
        OpenHub();
        ItemManager.instance.AddItem(Bobble, 1);
        ItemManager.instance.UpgradeItemTo(Bobble, level);
        UIPet.Show(null, 1);
        var stars = UIPet.instance!.Owner.Require<CollectionBoard>().Stars;
        Assert.Equal((filled, shown), (stars.GetBloodNumber(), stars.m_listBlood.Count(static star => star.Owner.Active)));
    }

    [Fact]
    public void TheSmallOfferSellsForPetCoinsAndTellsItsCaller()
    {
        OpenHub();
        Give(ItemID.Suipian1, 20);
        List<bool> answers = [];
        UIPetBuy.Show(PetManager.instance.getPetAttributeByIndex(2)!, answers.Add);
        Play("wait 0.5; press Buy; wait 3; key Enter; wait 1");
        Assert.Equal([true], answers);
        Assert.Equal(
            (true, 0), (PetManager.instance.getPetAttributeByIndex(2)!.isGet(), ItemManager.instance.GetItem((int)ItemID.Suipian1).Count));
    }

    [Fact]
    public void WhoeverWaitsForAPetIsAskedOnceBeforeItIsCalledOff()
    {
        OpenHub();
        List<bool> answers = [];
        foreach (var answer in new[] { "press Yes", "press No", "key Escape" })
        {
            CancelLoadPetWarningUI.Show(answers.Add);
            Play($"wait 0.5; {answer}; wait 0.5");
            Assert.Equal(UIMain.c_name, TopPanel);
        }
        Assert.Equal([false, true, false], answers);
    }
}
