namespace Tumbleway.Game.Tests;

public class PetTests : GameTest
{
    private const int Bobble = (int)ItemID.Pet1;
    private const int Fidget = (int)ItemID.Pet2;
    private const int Glim = 37;

    private static PetManager Pets => PetManager.instance;

    public PetTests() => StartServices();

    [Fact]
    public void APetIsBoughtWithCoinsOrPetCoins()
    {
        Give(ItemID.Coin, 3000);
        var coins = Count(ItemID.Coin);
        GameHelper.dealPay(PetOf(Bobble), DealReason.Unlock);
        Assert.Equal((true, coins - 3000), (PetOf(Bobble).isGet(), Count(ItemID.Coin)));

        Give(ItemID.Suipian1, 19);
        Assert.False(PetOf(Fidget).UnlockWithTokens());
        Give(ItemID.Suipian1, 1);
        Assert.True(PetOf(Fidget).UnlockWithTokens() && PetOf(Fidget).isGet());
        Assert.False(PetOf(Fidget).UnlockWithTokens());
        Assert.Equal(0, Count(ItemID.Suipian1));
    }

    [Fact]
    public void TimeCoinsShortenTheRestThroughAllStages()
    {
        var pet = Own(Bobble);
        Give(ItemID.Suipian2, 500);
        var (rest, diamonds) = (pet.Skill!.cdTime, Count(ItemID.Diamond));
        while (pet.ShortenRest())
        {
        }
        Assert.Equal((GrowthState.Top, 2, diamonds), (Growth.Of(pet).State, GameHelper.getRebornCount(pet), Count(ItemID.Diamond)));
        Assert.True(pet.Skill.cdTime < rest);
    }

    [Fact]
    public void FoodsAreKnownByNumberAndItem() => Assert.Equal(
        (100, 71, null),
        (Pets.GetPetFoodByFoodId(0)?.m_Exp, Pets.GetPetFoodByItemId(71)?.m_ItemId, Pets.GetPetFoodByFoodId(1)));

    [Fact]
    public void WhatTheFirstPetsOnceCostComesBack()
    {
        Assert.Equal((0, 0), PetRefund.Sum());
        Own(Bobble);
        ItemManager.instance.UpgradeItemTo(Bobble, 3);
        var spent = PetRefund.Sum();
        Assert.Equal(3000 + 2 * PriceOf(0) + 3 * PriceOf(1) + 5 * PriceOf(2), spent.Coins + spent.Diamonds);

        Own(Glim);
        Assert.Equal(spent, PetRefund.Sum());

        static int PriceOf(int level) => PayConfigManager.getPayConfig(PetAttribute.getOLDPayConfigIDUpgradeByLevel(level)) is { } price
            ? price.priceInCoin + price.priceInDiamond
            : 0;
    }

    [Fact]
    public void UpgradeCoinsReachTheRun()
    {
        foreach (var pet in new[] { Own(Bobble), Own(Glim) })
        {
            Give(ItemID.Suipian3, 500);
            var before = InRun(pet);
            Assert.True(pet.ExtendReach());
            var after = InRun(pet);
            Assert.True(after.distance + after.duration > before.distance + before.duration);
            Assert.Equal(before.cdTime, after.cdTime);
            while (pet.ExtendReach())
            {
            }
            Assert.Equal((14, 1), (pet.DurationLevel, GameHelper.getLevel(pet)));
        }
    }

    [Fact]
    public void OnlyAnOwnedPetRunsAlong()
    {
        List<(int, int)> changes = [];
        GameEventDispatcher.addListener(OnPetEquipChangeEvent.EVT_TAG, (_, evt) => changes.Add(((OnPetEquipChangeEvent)evt).Ids()));
        Assert.Equal(IManager.NoneChosen, Pets.ICurrentID);
        Own(Bobble);
        Own(Fidget);
        Pets.ICurrentID = Bobble;
        Pets.ICurrentID = Bobble;
        Pets.ICurrentID = Fidget;
        Assert.Equal([(Bobble, -1), (Fidget, Bobble)], changes);

        Pets.ICurrentID = Glim;
        Assert.Equal(IManager.NoneChosen, Pets.ICurrentID);
        PlayerUtils.Save("showPetId", "nobody");
        Assert.Equal(IManager.NoneChosen, Pets.ICurrentID);
    }

    [Fact]
    public void APetIsRaisedWithinItsFirstStageAndGivenAway()
    {
        Own(Bobble);
        Assert.Equal((3, 5), (Pets.PetLevelUpTo(Bobble, 3), Pets.PetLevelUpTo(Bobble, 9)));
        Assert.Equal(5, Pets.PetLevelUpTo(Bobble, 2));
        Pets.OnResetAllPetData();
        Assert.Equal((false, 1), (PetOf(Bobble).isGet(), PetOf(Bobble).Iitem.Level));
    }

    [Fact]
    public void ARideAnimalIsChosenOnce()
    {
        var (riders, changes) = (RiderManager.instance, 0);
        GameEventDispatcher.addListener(OnRiderEquipChangeEvent.EVT_TAG, (_, _) => changes++);
        Assert.Equal((2, -1, false), (riders.RiderCount, riders.curRiderSkillID, riders.isAllRiderGot()));
        riders.curRiderId = 930;
        riders.curRiderId = 930;
        Assert.Equal((1, riders.getRider(0)!.skillId), (changes, riders.curRiderSkillID));
        riders.UnLockAllRider();
        Assert.True(riders.isAllRiderGot());
    }

    private static PetAttribute PetOf(int itemId) => Pets.getPetAttributeByItemID(itemId)!;

    private static PetAttribute Own(int itemId)
    {
        ItemManager.instance.AddItem(itemId, 1);
        return PetOf(itemId);
    }

    /// <summary>The skill as the overlay's button starts it.</summary>
    private static SkillV2 InRun(PetAttribute pet) =>
        AdditionManager.instance.CalcSKillAddition(pet.Skill!.skillID, pet.Skill.getThisLevel())!;

    private static int Count(ItemID item) => ItemManager.instance.GetItem((int)item).Count;

    private static void Give(ItemID item, int count) => ItemManager.instance.AddItem(item, count);
}

file static class Events
{
    public static (int, int) Ids(this OnPetEquipChangeEvent change) => (change.curPetId, change.prePetId);
}
