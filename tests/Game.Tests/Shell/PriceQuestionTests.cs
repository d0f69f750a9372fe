namespace Tumbleway.Game.Tests;

public class PriceQuestionTests : GameTest
{
    private const int Riches = 50_000;

    private static readonly ItemID[] Currencies = [ItemID.Coin, ItemID.Diamond];

    /// <summary>Whatever can be had for much, with the deals that its screens offer.</summary>
    private static IEnumerable<(IPayData Thing, Deal Deal)> Dear =>
        from thing in Families.SelectMany(static family => family.IData).Concat(DataController.instance.SkateBoardMgr!.GetDataList().Cast<IPayData>())
        from reason in (DealReason[])[DealReason.Unlock, DealReason.Upgrade, DealReason.QuickUpgrade, DealReason.UnlockExtended]
        let deal = Deal.For(thing, reason)
        where PriceQuestion.IsDear(PayConfigManager.getPayConfig(deal.PriceId)?.Currency)
        select (thing, deal);

    private static IManager[] Families =>
    [
        RoleManager.instance, PetManager.instance, WingManager.instance, MechManage.instance, EquipmentManage.instance,
        BackpackManager.instance, CompanionManager.instance, PackageManager.instance, VIPManager.instance,
    ];

    [Theory]
    [InlineData("en")]
    [InlineData("zh-CN")]
    [InlineData("ja")]
    [InlineData("ru")]
    public void EachDearThingIsAskedForByItsOwnNameAndPicture(string language)
    {
        Device.Language = language;
        Restart();
        GameSetup.StartServices();
        Array.ForEach(Currencies, static currency => ItemManager.instance.AddItem(currency, Riches));
        var (held, wrong, seen) = (Array.ConvertAll(Currencies, Purse.Held), new List<string>(), new HashSet<string>());
        foreach (var (thing, deal) in Dear)
        {
            bool? answer = null;
            GameHelper.AskAndPay(thing, deal, paid => answer = paid);
            var question = PriceQuestion.instance!;
            Step();
            var name = question.Title.ShownText;
            if (answer is not null || name.Length == 0 || question.Picture.Sprite is null || name == "物品名称"
                || (language is "en" or "ru" && name.Any(static letter => letter >= '一')))
            {
                wrong.Add($"{thing.GetType().Name} {thing.Iitem.itemId}, {deal.Reason}: '{name}', {question.Picture.Sprite?.Name}");
            }
            seen.Add(name);
            question.OnClose();
            Assert.Equal(false, answer);
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.Equal(held, Array.ConvertAll(Currencies, Purse.Held));
        Assert.InRange(seen.Count, 30, 100);
    }

    [Fact]
    public void WhereALevelTakesSeveralPurchasesOneOfThemPromisesNoMoreThanItsPart()
    {
        GameSetup.StartServices();
        Array.ForEach(Currencies, static currency => ItemManager.instance.AddItem(currency, Riches));
        var ring = EquipmentManage.instance.getEquipmentByIndex(1)!;
        ring.strUpgradeCount = "2";
        ring.init();
        ring.dealSuccess(DealReason.Unlock, ring.minLevel);
        foreach (var (stars, isPart) in new[] { (1, true), (2, false) })
        {
            GameHelper.AskAndPay(ring, DealReason.Upgrade);
            var question = PriceQuestion.instance!;
            Assert.Equal((stars, isPart), (question.Stars.GetBloodNumber(), question.Steps.Owner.Active));
            question.OnClickYes();
            Assert.Equal(stars, GameHelper.getLevel(ring));
        }
    }
}
