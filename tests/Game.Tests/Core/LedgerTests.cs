using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tumbleway.Game.Tests;

/// <summary>
/// Checks what the tables and templates name, by the names of their fields. A new table adds its fields to the
/// patterns.
/// </summary>
public class LedgerTests : GameTest
{
    public LedgerTests() => StartServices();

    [Fact]
    public void EveryItemThatIsNamedIsInTheLedger() =>
        AssertAllExist("item_?id|roleId|equpmentID|mechID|buyInFragmentId", id => IsNone(id) || HasItem(id));

    [Fact]
    public void EveryPriceThatIsNamedHasARow() =>
        AssertAllExist("payConfigIds?", id => id == "-1" || PayConfigManager.getPayConfig(int.Parse(id)) != null);

    [Fact]
    public void EveryBonusAndSkillThatIsNamedHasARow()
    {
        AssertAllExist("propertyInfosStr|additionId", id => AdditionManager.instance.GetAddition(int.Parse(id)) != null);
        AssertAllExist("^skillID", id => IsNone(id) || SkillConfigManager.getSkill(int.Parse(id)) != null);
    }

    [Fact]
    public void EveryTextAndPictureOfAnItemExists()
    {
        foreach (var item in ItemManager.instance.ItemDic.Values)
        {
            Assert.All($"{item.name}|{item.description}".Split('|', ';'), text => Assert.True(languageManager.instance.HasRow(text)));
        }

        AssertAllExist("^skillName|^tips", languageManager.instance.HasRow);
        AssertAllExist("spriteName|relayName|smallLogo|bigImage", name => Sprite.Find(name) != null);
    }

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

        Assert.Equal(Enumerable.Range((int)first, ids.Count), ids);
    }

    private static bool IsNone(string id) => id is "0" or "-1";

    private static bool HasItem(string id) =>
        Enum.TryParse(id, out ItemIDCustom item) && ItemManager.instance.ItemDic.ContainsKey((int)item);

    /// <param name="fieldEndings">Matches the end of the names of elements and attributes, whose values may be lists.</param>
    private static void AssertAllExist(string fieldEndings, Func<string, bool> exists)
    {
        var pattern = new Regex($"({fieldEndings})$", RegexOptions.IgnoreCase);
        var named = (
            from path in Content.List("", ".xml")
            from element in XDocument.Parse(Content.ReadText(path, ".xml")!).Descendants()
            from field in element.Attributes().Select(a => (a.Name, a.Value)).Append((element.Name, Value: element.Value))
            where pattern.IsMatch(field.Name.LocalName) && !field.Value.Contains('$')
            from value in field.Value.Split([',', ';', '|'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            select (Place: $"{path}: {field.Name}", Value: value)).ToList();

        Assert.NotEmpty(named);
        Assert.Empty(named.Where(entry => !exists(entry.Value)).Distinct().ToList());
    }
}
