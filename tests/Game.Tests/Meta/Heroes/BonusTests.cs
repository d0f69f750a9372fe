namespace Tumbleway.Game.Tests;

public class BonusTests : GameTest
{
    private const int FirstRowOfPip = 1001;

    public BonusTests() => StartServices();

    private static AdditionManager Bonuses => AdditionManager.instance;

    [Theory]
    [InlineData("50%", AdditionType.Rate, 50)]
    [InlineData("2.5", AdditionType.NUMBIC, 2.5f)]
    [InlineData("", AdditionType.NONE, 0)]
    [InlineData("-3%", AdditionType.NONE, 0)]
    [InlineData("lots", AdditionType.NONE, 0)]
    public void ABonusIsANumberOrAPercentageAboveZero(string text, AdditionType type, float value) =>
        Assert.Equal((type, value), AdditionItem.checkType(text));

    [Fact]
    public void RowsAddUp()
    {
        UseRows(
            new() { id = 1, coinAdd = "50%", critAdd = "5", propCDTime = "50%", bulletType = 2, fighting = 3 },
            new() { id = 2, coinAdd = "20", critAdd = "5%", propCDTime = "2", fighting = 4 });
        Bonuses.Reset([1, 2, 99]);

        var sum = Bonuses.CalcAdditions();

        Assert.Equal((170f, 0f), (sum[BonusKind.Coin].Raise(100), sum[BonusKind.PropCooldown].Shorten(3)));
        Assert.Equal((5.05f, 2, -1, 7), (sum.critAddRateValue, sum.bulletType, sum.bulletEffect, sum.fighting));
    }

    [Fact]
    public void AWholeResultIsNotLostToRounding() =>
        Assert.All(Enumerable.Range(1, 100), percent =>
            Assert.Equal(1000 + 10 * percent, (int)new Bonus(percent / Bonus.Percent, 0).Raise(1000)));

    [Fact]
    public void TheSumFollowsTheHerosLevelAtOnce()
    {
        UseRows(
            new() { id = FirstRowOfPip, propTime = "2", dropProbalityAdd = "5%" },
            new() { id = FirstRowOfPip + 1, propTime = "50%" });
        Assert.Equal((12f, 15f), (Bonuses.CalcPropTimeResult(10), Bonuses.CalcDropPrababityResult(10)));

        ItemManager.instance.UpgradeItem(ItemID.Role1);

        Assert.Equal(15, Bonuses.CalcPropTimeResult(10));
    }

    [Fact]
    public void ALevelsPresentIsGivenOnce()
    {
        UseRows(new AdditionItem { id = FirstRowOfPip + 1, freeItemID = (int)ItemID.Skill });
        var pip = RoleManager.instance.getRoleAttr(0)!;

        pip.dealSuccess(DealReason.Upgrade, 2);
        pip.addFreeItem(2);

        Assert.Equal(1, ItemManager.instance.GetItem(ItemID.Skill).Count);
        Assert.True(RoleManager.instance.isGetSkill());
    }

    [Fact]
    public void OnlyTheCopyOfASkillCarriesTheBonuses()
    {
        UseRows(
            new AdditionItem { id = FirstRowOfPip, skillCDTime = "50%", skillDurationTime = "1", skillDurationTimeSpecial = "150,2" });

        var (own, other) = (Bonuses.CalcSKillAddition(1, 2)!, Bonuses.CalcSKillAddition(2, 2)!);

        Assert.Equal((28f, 9f, 7f), (own.cdTime, own.duration, other.duration));
        Assert.Equal((60f, 5f), (SkillConfigManager.getSkill(1)!.cdTime, SkillConfigManager.getSkill(1)!.duration));
        Assert.Null(Bonuses.CalcSKillAddition(-1, 1));
    }

    [Fact]
    public void ASkillsListsAreClampedEachToItsOwnLength()
    {
        var skill = new SkillV2 { cdTimeStr = "8,7,oops,6", durationStr = "3", cdTs = 4 };

        skill.Init();

        ExpectError("解析技能信息出错");
        Assert.Equal((8f, 6f), (skill.getCDTimeByLevel(0), skill.getCDTimeByLevel(9)));
        Assert.Equal((3f, 0f, 4f), (skill.getDurationByLevel(3), skill.getDistanceByLevel(1), skill.cdTime));
    }

    private static void UseRows(params AdditionItem[] rows)
    {
        FileUtil.writeConfigToFile("additionCfg", rows);
        FileUtil.ReloadConfig("additionCfg");
    }
}
