/*
 * Checks the counting, spending, upgrading and copying of items, and the weighted pick. The
 * constructor grants 15 coins before it registers Hear, so heard holds only the events that the
 * test itself causes.
 */
namespace Tumbleway.Game.Tests;

public class ItemTests : GameTest
{
    private readonly ItemManager items;
    private readonly List<string> heard = [];

    public ItemTests()
    {
        items = new SceneObject().Add<ItemManager>();
        items.AddItem(ItemID.Coin, 15);
        GameEventDispatcher.addListener(ItemCountChangeEvent.ITEM_COUNT_CHAGE_EVENT_TAG, Hear);
        GameEventDispatcher.addListener(ItemUpgradeEvent.ITEM_UPGRADE_EVENT_TAG, Hear);
    }

    [Fact]
    public void SpendingIsCheckedButAddingIsNot()
    {
        // Spending 20 of 15 is refused without an event. Adding -5 to the emptied count is not
        // checked: it leads to -5 and is reported as spending.
        Assert.False(items.UseItem(ItemID.Coin, 20));
        Assert.True(items.UseItemWithoutLog(ItemID.Coin, 15));
        items.AddItem(ItemID.Coin, -5);
        items.UpgradeItemTo(ItemID.Role1, 3);

        Assert.Equal(["Coin -15 spent, unlogged", "Coin -5 spent", "Role1 upgraded"], heard);
        Assert.Equal((-5, 3), (items.GetItem(ItemID.Coin).Count, items.GetItem(ItemID.Role1).Level));
    }

    [Theory]
    [InlineData(ItemID.Diamond, 1, false)]
    [InlineData(ItemID.Coin, 6, false)]
    [InlineData(ItemID.Coin, 5, true)]
    public void SeveralItemsAreSpentAllOrNotAtAll(ItemID second, int count, bool succeeds)
    {
        // Demands for the same item are summed: 10 + 6 coins exceed the 15 there are, 10 + 5 use
        // them up. A missing diamond leaves the coins untouched, too.
        Assert.Equal(succeeds, items.UseItems([items.CloneItem(ItemID.Coin, 10), items.CloneItem(second, count)]));
        Assert.Equal(succeeds ? 0 : 15, items.GetItem(ItemID.Coin).Count);
    }

    [Fact]
    public void UnknownItemsAndCopiesChangeNothing()
    {
        items.AddItem(999_999, 1);
        items.UpgradeItem(999_999);
        items.CloneItem(ItemID.Coin, 3).Count = 9;

        Assert.Empty(heard);
        Assert.True(items.GetItem(999_999) is { Count: 0, Level: 0 });
        // The fields are id, count and level, so the changed copy has left the 15 coins alone.
        Assert.Equal("2_15_1,", items.GetItemDataString());
    }

    [Fact]
    public void ACountStopsAtTheLargestNumber()
    {
        // 15 more than the largest int would wrap round to a negative count.
        items.AddItem(ItemID.Coin, int.MaxValue);

        Assert.Equal(int.MaxValue, items.GetItem(ItemID.Coin).Count);
    }

    /// <summary>
    /// The rates divide 0 to 59 into 0-9, 10-29 and 30-59. A number outside of that falls back to
    /// index 0.
    /// </summary>
    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    [InlineData(59, 2)]
    [InlineData(60, 0)]
    [InlineData(-1, 0)]
    public void AWeightedPickFindsItsRange(int p, int index) => Assert.Equal(index, GameUtil.GetIDByRateArray([10, 20, 30], p));

    /// <summary>
    /// Whatever is not a count change is cast to an upgrade, so Hear must be registered for these
    /// two events only.
    /// </summary>
    private void Hear(object? sender, GameEvent evt) => heard.Add(evt is ItemCountChangeEvent change
        ? $"{change.itemId} {change.nums} {(change.isConsume ? "spent" : "gained")}{(change.needSendLog ? "" : ", unlogged")}"
        : $"{((ItemUpgradeEvent)evt).itemId} upgraded");
}
