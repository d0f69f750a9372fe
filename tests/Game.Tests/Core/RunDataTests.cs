/*
 * Tests the store of values that a run keeps by G_DataType: how they are set, added to, converted
 * and reset, and which others follow from them. The store is reached through static members, so
 * tests call it directly, without creating an object for it first.
 */
using static Tumbleway.Game.G_DataType;
using static Tumbleway.Game.GameDataManager;

namespace Tumbleway.Game.Tests;

public class RunDataTests : GameTest
{
    [Fact]
    public void TheBestValuesOnlyGrow()
    {
        setVal(Distance_Game, 120.5f);
        setVal(Distance_Game, 80f);
        addVal(PickUpType.Score, 30);
        addVal(Score_Game, 30);

        // The shorter distance leaves the record at 120.5. The pick-up score and the game score
        // feed one total, 30 + 30 = 60.
        Assert.Equal((120.5f, 60), (getValf(Distance_Highest), getVali(Score_Highest)));
    }

    [Fact]
    public void OnlyAParsingReadConvertsBetweenKinds()
    {
        setVal(Tmp_Data1, -2.75f);
        setVal(Tmp_Data2, "12");

        // A plain read of another kind gives 0. With parsing, -2.75 is cut towards zero to -2, and
        // the text 12 becomes a number.
        Assert.Equal((0, -2, "-2.75"), (getVali(Tmp_Data1), getVali(Tmp_Data1, tryParse: true), getValstr(Tmp_Data1, true)));
        Assert.Equal((0f, 12f), (getValf(Tmp_Data2), getValf(Tmp_Data2, tryParse: true)));
    }

    [Fact]
    public void SubValuesAlsoWriteTheirSlot()
    {
        // The second argument is the sub-index and the third the value. The slot itself, read with
        // index -1, takes both writes: 9 + 4 = 13.
        setVal(RedEnvelope, 5, 9);
        addVal(RedEnvelope, 1, 4);

        Assert.Equal([13, 0, 4, 9, 0], new[] { -1, 0, 1, 5, 6 }.Select(index => getVali(RedEnvelope, index)));
    }

    [Fact]
    public void ANewRunClearsItsValuesAndKeepsTheChoices()
    {
        var coinEvents = 0;
        GameEventDispatcher.addListener(G_CollectionCoinEvent.Tag, (_, _) => coinEvents++);
        new SceneObject().Add<ItemManager>();
        addVal(Coin_Collection, 5);
        setVal(Role_Id, 3);
        addCostItem(4, 1);
        addCostItem(4, 2);
        DynamicData.RunScore = 9;
        Assert.Equal(3, getCostItems()[4].Count);

        ResetInGame();

        Assert.Equal((0, 3, 0f, 1), (getVali(Coin_Collection), getVali(Role_Id), DynamicData.RunScore, coinEvents));
        Assert.Empty(getCostItems());
        Assert.True(CurrentGaming && !HasEnterLevelMode);

        setVal(Game_Level, 0);
        // A level above 0 at the reset turns on the level mode. The saved level stays 0, because
        // addVal, unlike setVal, does not write it.
        addVal(Game_Level, 1);
        ResetInGame();
        Assert.True(HasEnterLevelMode);
        Assert.Equal(0, PlayerUtils.GetInt("last_game_level__"));
    }

    [Theory]
    [InlineData(3, 2)]
    [InlineData(103, 33)]
    public void AChoiceIsReadAsIndexAndAsId(int role, int pet)
    {
        Assert.Equal((-1, -1, -1), (getCurrentPetId(), getCurrentRiderId(), getCurrentSnowboardIndex()));
        setVal(Role_Id, role);
        setVal(Pet_ID, pet);

        // An index and an id are both accepted: role 3 and role 103 are the same choice, as are
        // pet 2 and pet 33. Before a choice the getters return -1.
        Assert.Equal((3, 103, 2, 33), (getCurrentRoleIndex(), getCurrentRoleId(), getCurrentPetIndex(), getCurrentPetId()));
    }

    /// <summary>
    /// The rows sit on both edges of the first season: October 31 and November 6 are inside, the
    /// days next to them are not.
    /// </summary>
    [Theory]
    [InlineData(10, 30, 0)]
    [InlineData(10, 31, 1)]
    [InlineData(11, 6, 1)]
    [InlineData(11, 7, 0)]
    [InlineData(12, 19, 2)]
    public void TheSeasonFollowsTheCalendar(int month, int day, int activity)
    {
        Now = new DateTime(2026, month, day);

        Assert.Equal(activity, getVali(Activity_ID));
    }

    [Fact]
    public void WhatARunReadsInEveryStepAllocatesNothing()
    {
        StartServices();
        // The first step may allocate what is created once and then kept; only the second is
        // measured. The local function is static, so it cannot capture anything and add
        // allocations of its own.
        OneStep();

        var before = GC.GetAllocatedBytesForCurrentThread();
        OneStep();

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        static void OneStep()
        {
            addVal(Coin_Collection, ItemManager.instance.GetItem(ItemID.Coin).Count + PlayerUtils.GetInt("last_game_level__"));
            DynamicData.RunScore += AdditionManager.instance.CalcScoreResult(SkillConfigManager.getSkill(1)!.cdTime);
        }
    }
}
