/*
 * Tests how data tables are loaded and what takes their place if they are damaged. A table is
 * packaged under data/ and may have a newer copy, at UpdatedCopy for prices, which is preferred.
 * The constructor packages prices with id 1 and tests write id 2 to the copy, so the id that Load
 * returns tells which file was read. Load also returns whether a copy was thrown away on the way.
 */
namespace Tumbleway.Game.Tests;

public class TableTests : GameTest
{
    /// <summary>
    /// The id and the XML are in order, so the comma in the price is the only thing to stumble
    /// over.
    /// </summary>
    private const string Mistyped =
        "<ArrayOfPayConfigItem><PayConfigItem><id>1002</id><priceInCoin>9,000</priceInCoin></PayConfigItem></ArrayOfPayConfigItem>";

    public TableTests() => WriteContent("data/prices.xml", XmlRecords.Write(Rows(1)));

    private static string UpdatedCopy => PathConfig.getFilePath(ConfigType.XML, "prices", external: true);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewerCopyWinsUnlessTheDefaultIsAskedFor(bool enveloped)
    {
        Assert.True(FileUtil.writeConfigToFile("prices", Rows(2), enveloped));

        // An enveloped file starts with the byte 5, plain XML does not.
        Assert.Equal(enveloped, File.ReadAllBytes(UpdatedCopy)[0] == 5);
        Assert.Equal((false, "2"), Load("prices"));
        Assert.Equal((false, "1"), Load("prices", isDefault: true));
    }

    /// <summary>
    /// The cuts leave a piece of plain XML, a piece of an envelope, and just the first 6 bytes of
    /// an envelope.
    /// </summary>
    [Theory]
    [InlineData(false, 30)]
    [InlineData(true, 30)]
    [InlineData(true, 6)]
    public void ACutCopyIsThrownAwayForThePackagedTable(bool enveloped, int length)
    {
        FileUtil.writeConfigToFile("prices", Rows(2), enveloped);
        File.WriteAllBytes(UpdatedCopy, File.ReadAllBytes(UpdatedCopy)[..length]);

        Assert.Equal((true, "1"), Load("prices"));
        ExpectError("prices.xml");
        // The second load finds no copy any more, so it reports nothing thrown away and causes no
        // error.
        Assert.Equal((false, "1"), Load("prices"));
    }

    /// <summary>
    /// These copies are well-formed XML and are refused for their content: a price that is no
    /// number, no rows, and a table that lacks items the game needs.
    /// </summary>
    [Theory]
    [InlineData("pay_config", Mistyped, "9,000")]
    [InlineData("pay_config", "<ArrayOfPayConfigItem />", null)]
    [InlineData("items", "<ArrayOfItem><Item><itemId>5</itemId></Item></ArrayOfItem>", null)]
    public void ANewerCopyThatCannotBeMeantIsRemovedAndThePackagedTableHolds(string table, string text, string? complaint)
    {
        var copy = PathConfig.getFilePath(ConfigType.XML, table, external: true);
        SafeFile.Write(copy, System.Text.Encoding.UTF8.GetBytes(text));
        StartServices();

        Assert.False(File.Exists(copy));
        Assert.Contains(Warnings, warning => warning.Contains(copy));
        Assert.Equal((2400, 2000), (PayConfigManager.getPayConfig(1002)!.priceInCoin, GameHelper.s_itemCoin.Count));
        // Only the mistyped price is an error as well as a warning; for the other two the test
        // looks for errors that name the copy and expects none.
        Assert.Equal(complaint is null ? 0 : 1, TakeErrors().Count(error => error.Contains(complaint ?? copy)));
    }

    [Fact]
    public void APackagedTableMayBeEnvelopedOrMissing()
    {
        WriteContent("data/secret.xml", TableEnvelope.Wrap(XmlRecords.Write(Rows(8))));

        // A packaged table is unwrapped like a copy. A missing one gives no rows and does not
        // count as thrown away.
        Assert.Equal((false, "8"), Load("secret"));
        Assert.Equal((false, ""), Load("absent"));
        Assert.True(FileUtil.HasCfg("secret") && !FileUtil.HasCfg("absent"));
    }

    [Fact]
    public void ATableInAnotherEncodingIsNamed()
    {
        // The empty file is written first so that FindFile has a path to return, which is then
        // overwritten with other bytes.
        WriteContent("data/cafes.xml", "");
        var text = XmlRecords.Write(Rows(8)).Replace("<ArrayOf", "<!-- Café --><ArrayOf");
        // Latin-1 stores é as the single byte E9, which is not valid UTF-8 before a space.
        File.WriteAllBytes(Content.FindFile("data/cafes", ".xml")!, System.Text.Encoding.Latin1.GetBytes(text));
        Load("cafes");
        ExpectError("data/cafes 解析出错 : It isn't saved as UTF-8");
    }

    [Fact]
    public void TheGameGoesOnWithWhatIsSoundInABadlyEditedLedger()
    {
        WriteContent("data/ledger.xml", """
            <ArrayOfItem>
              <Item><itemId>1</itemId><price>cheap</price></Item>
              <Item><itemId>1</itemId></Item>
              <Item><itemId>2</itemId><colour>gold</colour></Item>
              <Item><itemId>3</ite
            """);

        // Item 1 is kept despite its bad price, its repetition is dropped, item 2 is kept despite
        // the unknown column, and the cut row 3 is lost. The row in a message is the line in the
        // file, so the four faults are on 2 to 5.
        Assert.Equal([1, 2], FileUtil.LoadRows<Item>("ledger").Select(item => item.itemId));
        Assert.All([2, 3, 4, 5], row => ExpectError($"data/ledger.xml, row {row}, column "));
    }

    [Theory]
    [InlineData("items", "<ArrayOfItem><Item><itemId>1</itemId></Item></ArrayOfItem>")]
    [InlineData("roleAttrs", "")]
    [InlineData("rolePropAttrs", "<ArrayOfRolePropAttr><RolePropAttr><ItemId>1</ItemId></RolePropAttr></ArrayOfRolePropAttr>")]
    [InlineData("pay_config", "<ArrayOfPayConfigItem><PayCon")]
    public void ATableThatIsDamagedOrLacksEssentialsGivesWayToItsSpare(string table, string text)
    {
        WriteContent($"data/{table}.xml", text);
        StartServices();

        // These values come from different tables, so they show that the spare has filled in for
        // whichever one was spoilt, be it cut, empty or short of rows.
        Assert.Equal(2000, GameHelper.s_itemCoin.Count);
        Assert.NotNull(GameHelper.GetPaycopnfigByPaydata(
            RoleManager.instance.GetRolePropAttrByRoleId(100, TypeProp.Magnet), DealReason.Upgrade));
        Assert.True(DataController.instance.CurrentRole!.isGet());
        ExpectError($"data/{table}.xml");
    }

    [Fact]
    public void AReplacedNameIsLoadedAndReloadedUnderItsReplacement()
    {
        // The disabled entry comes first, so it has to be skipped for the second to apply.
        new SceneObject().Add<FileUtil>(files => files.replaceCfgNames =
        [
            new() { oriFileName = "old", replacedFileName = "other", enable = false },
            new() { oriFileName = "old", replacedFileName = "prices" },
        ]);
        List<string> reloaded = [];

        Assert.Single(FileUtil.LoadRows<PayConfigItem>("old", reloaded.Add));
        FileUtil.ReloadConfig("old");
        FileUtil.ReloadConfig("prices");

        // Two reloads lead to one call of the handler, and it receives the replacing name.
        Assert.Equal(["prices"], reloaded);
    }

    [Fact]
    public void AFailedWriteIsReportedAndKeepsTheOldFile()
    {
        FileUtil.writeConfigToFile("prices", Rows(2));
        // A folder where the .new file would go makes the write fail before the existing copy is
        // touched.
        Directory.CreateDirectory(UpdatedCopy + ".new");

        Assert.False(FileUtil.writeToFile("<ArrayOfPayConfigItem />"u8.ToArray(), UpdatedCopy));
        ExpectError("prices.xml");
        Assert.Equal((false, "2"), Load("prices"));
    }

    [Fact]
    public void TheRoadsReaderReadsPackagedTablesAndItsOwnExports()
    {
        var reader = new XMLReader<PayConfigItem[]>(Folder, "export.xml");
        reader.ExportXMLDataInEditorMode([.. Rows(5)]);

        // The folder works with and without a slash at its end. The id 5 comes from the export,
        // the id 1 below from the packaged table.
        Assert.Equal(5, new XMLReader<PayConfigItem[]>(Folder + "/", "export.xml").ImportXMLDataInEditorMode()![0].id);
        Assert.Equal(1, XMLReader<PayConfigItem[]>.ImportXMLDataInPlayingMode("data/prices.xml")![0].id);
        Assert.Null(XMLReader<PayConfigItem[]>.ImportXMLDataInPlayingMode("data/absent"));
        reader.DeleteXMLData();
        Assert.Null(reader.ImportXMLDataInEditorMode());
    }

    [Fact]
    public void ADamagedDownloadedPictureIsThrownAway()
    {
        var path = PathConfig.getFilePath(ConfigType.IMAGE, "poster", external: true);
        List<int?> widths = [];

        SafeFile.Write(path, new Texture(3, 2).ToPng());
        FileUtil.getImg("poster", (picture, _) => widths.Add(picture?.Width));
        SafeFile.Write(path, "no picture"u8);
        FileUtil.getImg("poster", (picture, _) => widths.Add(picture?.Width));

        // The callback is called for the damaged picture too, with null, so a caller is not left
        // waiting.
        Assert.Equal([3, null], widths);
        Assert.False(File.Exists(path));
    }

    private static List<PayConfigItem> Rows(int id) => [new() { id = id }];

    private static (bool ThrewAway, string Ids) Load(string name, bool isDefault = false)
    {
        // Starting with an empty list lets a table that is not found show up as an empty text.
        List<PayConfigItem> rows = [];
        return (FileUtil.loadConfig(name, ref rows, null, isDefault), string.Join(' ', rows.Select(row => row.id)));
    }
}
