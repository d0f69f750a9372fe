namespace Tumbleway.Game.Tests;

public class PriceQuestionTests : GameTest
{
    private const int Riches = 50_000;

    private static readonly ItemID[] Currencies = [ItemID.Coin, ItemID.Diamond];

    /// <summary>Whatever can be had for much, with the deals that its screens offer.</summary>
    private static IEnumerable<(IPayData Thing, Deal Deal)> Dear =>
        from thing in Families.SelectMany(static family => family.IData).Concat(Boards).Concat(PowerUps)
        from reason in GearWish.IsOwned(thing) ? Growing : [DealReason.Unlock]
        let deal = Deal.For(thing, reason)
        where Takes.IsDear(PayConfigManager.getPayConfig(deal.PriceId)?.Currency)
        select (thing, deal);

    private static DealReason[] Growing => [DealReason.Upgrade, DealReason.QuickUpgrade, DealReason.UnlockExtended];

    private static IEnumerable<IPayData> Boards => DataController.instance.SkateBoardMgr!.GetDataList().Cast<IPayData>();

    private static IEnumerable<IPayData> PowerUps => RoleManager.instance.RolePropDic.Values.Take(2).SelectMany(static kinds => kinds.Values);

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
    public void EachDearThingIsAskedForInThePlayersWordsBeforeItIsOwnedAndAfter(string language)
    {
        Device.Language = language;
        Restart();
        GameSetup.StartServices();
        Array.ForEach(Currencies, static currency => ItemManager.instance.AddItem(currency, Riches));
        ItemManager.instance.AddItem(SkateBoardManager.LvUpMaterial, Riches);
        var (held, wrong, seen) = (Array.ConvertAll(Currencies, Purse.Held), new List<string>(), new HashSet<string>());
        LookAtAll();
        foreach (var (thing, _) in Dear.ToList())
        {
            ItemManager.instance.AddOnly(thing.Iitem.itemId);
            DataController.instance.SkateBoardMgr!.Unlock(thing.Iitem.itemId);
        }
        LookAtAll();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.Equal(held, Array.ConvertAll(Currencies, Purse.Held));
        Assert.InRange(seen.Count, 30, 100);

        void LookAtAll()
        {
            foreach (var (thing, deal) in Dear.ToList())
            {
                bool? answer = null;
                GameHelper.AskAndPay(thing, deal, paid => answer = paid);
                var question = PriceQuestion.instance!;
                Step();
                var words = question.Card.Owner.GetAllInChildren<Label>().Select(static label => label.ShownText).ToList();
                if (answer is not null || question.Picture.Sprite is null || words.Exists(text => IsForeign(text, language)) || !TellsWhatIsBetter(question, thing, deal))
                {
                    wrong.Add($"{thing.GetType().Name} {thing.Iitem.itemId}, {deal.Reason}: {question.Picture.Sprite?.Name}, {string.Join(" / ", words)}");
                }
                seen.Add(question.Title.ShownText);
                question.OnClose();
                Assert.Equal(false, answer);
            }
        }
    }

    /// <summary>It takes coins, and coins are never asked about.</summary>
    [Fact]
    public void ABoardsNextLevelTakesItsCoinsAndItsPartsOrNeither()
    {
        StartServices();
        ItemManager.instance.AddItem(ItemID.Coin, Riches);
        var (coins, board) = (Purse.Held(ItemID.Coin), (SkateBoardUIData)Boards.First());
        foreach (var (parts, isEnough) in new[] { (2, false), (3, true) })
        {
            ItemManager.instance.AddItem(SkateBoardManager.LvUpMaterial, parts - Purse.Held((ItemID)SkateBoardManager.LvUpMaterial));
            bool? answer = null;
            GameHelper.AskAndPay(board, DealReason.Upgrade, paid => answer = paid);
            Assert.Equal((isEnough, coins - (isEnough ? 300 : 0), isEnough ? 2 : 1), (answer, Purse.Held(ItemID.Coin), board.Level));
        }
    }

    /// <summary>A placeholder is Chinese in every language.</summary>
    private static bool IsForeign(string text, string language) =>
        text.Length == 0 || text is "物品名称" or "描述信息" || language is "en" or "ru" && text.Any(static letter => letter >= '一');

    /// <summary>What mechs, companions and backpacks give is told by their screens.</summary>
    private static bool TellsWhatIsBetter(PriceQuestion question, IPayData thing, Deal deal) =>
        deal.Reason != DealReason.Upgrade || thing is MechConfig or CompanionConfig or BackpackConfig
        || question.Benefits.Rows.Exists(static row => row.Owner.Active && row.Next.Owner.Active);
}
