/*
 * Starts the services and checks that the item ids under a tag run upwards one by one from the
 * family's first id.
 */
namespace Tumbleway.Game.Tests;

public class LedgerTests : GameTest
{
    public LedgerTests() => StartServices();

    [Theory]
    [InlineData("role", ItemIDCustom.Role1)]
    [InlineData("pet", ItemIDCustom.Pet)]
    [InlineData("equipment", ItemIDCustom.Equip_Start)]
    [InlineData("Wing", ItemIDCustom.Wing)]
    [InlineData("Mech", ItemIDCustom.Mech)]
    [InlineData("skateboard", ItemIDCustom.Skateboard1)]
    public void AFamilyHasNoGapsAndNoStrays(string tag, ItemIDCustom first)
    {
        var ids = ItemManager.instance.getItemsByTag(tag)!.ConvertAll(item => item.itemId);

        // The order counts as well: with a first id of 100, three items must be listed as 100,
        // 101, 102.
        Assert.Equal(Enumerable.Range((int)first, ids.Count), ids);
    }
}
