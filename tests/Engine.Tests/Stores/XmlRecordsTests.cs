/*
 * Checks that objects and lists survive the way to XML and back, and that faulty tables yield as
 * much as can be read. Read never throws here: it returns a value, a list of problems with their
 * places, and IsBroken for text that isn't a whole table. A mistake in one row leaves IsBroken
 * false.
 */
namespace Tumbleway.Engine.Tests;

public class XmlRecordsTests
{
    /// <summary>
    /// These two lines put the row under test at row 3, column 1, which is where the expected
    /// places count from.
    /// </summary>
    private const string FirstRow = "<ArrayOfToy>\n<Toy><id>1</id></Toy>\n";
    private const string LastRow = "\n<Toy><id>3</id></Toy>\n</ArrayOfToy>";

    [Fact]
    public void WhatIsWrittenReadsBackTheSame()
    {
        var toy = new Toy
        {
            id = 4,
            name = " a <b> & 金币\r\n",
            weight = 0.1f,
            isNew = true,
            day = DayOfWeek.Friday,
            made = new(2026, 3, 4, 5, 6, 7),
            sizes = [1.5f, -2],
            parts = [new Toy { id = 5, name = "" }],
        };

        var text = XmlRecords.Write(new List<Toy> { toy });
        // A byte order mark in front must not disturb. The name holds \r\n, which an XML reader
        // turns into \n unless the writer escapes it.
        var read = XmlRecords.Read<Toy[]>("\uFEFF" + text, "toys");

        Assert.Empty(read.Problems);
        Assert.Equivalent(new[] { toy }, read.Value, strict: true);
        Assert.Contains("<float>1.5</float>", text);
        Assert.DoesNotContain(nameof(Toy.Computed), text);
    }

    [Fact]
    public void AnAbsentElementKeepsTheInitialValue() =>
        Assert.Equal("unnamed", XmlRecords.Read<Toy>("<?xml version=\"1.0\"?><!-- one --><Toy />", "toy").Value!.name);

    /// <summary>
    /// Columns point at the name behind the bracket: &lt;Toy&gt;&lt;id&gt;2&lt;/id&gt; has 15
    /// characters, the next bracket is the 16th and the name starts at 17. A row is dropped if its
    /// id is unreadable or taken, or its element unknown; other mistakes cost only the one value.
    /// </summary>
    [Theory]
    [InlineData("<Toy><id>2</id><weight>1,5</weight></Toy>", "column 17: \"1,5\" in <weight>", "1 2 3")]
    [InlineData("<Toy><id>2</id><day>Payday</day></Toy>", "column 17: \"Payday\" in <day>", "1 2 3")]
    [InlineData("<Toy><id>two</id></Toy>", "column 7: \"two\" in <id>", "1 3")]
    [InlineData("<Toy><id>1</id></Toy>", "column 2: a second <Toy> with id 1", "1 3")]
    [InlineData("<Toy><hue><r>1</r></hue><id>2</id></Toy>", "column 7: unknown element <hue>", "1 2 3")]
    [InlineData("<Doll><id>2</id></Doll>", "column 2: unknown element <Doll>", "1 3")]
    [InlineData("<Toy name=\"x\"><id>2</id></Toy>", "column 6: the attribute name", "1 2 3")]
    public void AMistakeIsNamedWithItsPlaceAndTheRestIsRead(string row, string problem, string ids)
    {
        var read = XmlRecords.Read<List<Toy>>(FirstRow + row + LastRow, "toys.xml");

        Assert.StartsWith("toys.xml, row 3, " + problem, Assert.Single(read.Problems));
        Assert.Equal(ids, string.Join(' ', read.Value!.Select(toy => toy.id)));
        Assert.False(read.IsBroken);
    }

    [Fact]
    public void WhereverATableIsCutItsWholeRowsAreKept()
    {
        const string row = "<Toy><id>2</id><name>a &amp; b</name><sizes><float>1</float></sizes></Toy>";
        // The length stays below the full row, so row 3 is never whole, and exactly the toy with
        // id 1 must remain. At length 0 only the closing tag of the table is missing.
        for (var length = 0; length < row.Length; length++)
        {
            var read = XmlRecords.Read<List<Toy>>(FirstRow + row[..length], "toys.xml");

            Assert.True(read.IsBroken);
            Assert.Equal(1, Assert.Single(read.Value!).id);
            Assert.StartsWith("toys.xml, row ", read.Problems[^1]);
        }
    }

    /// <summary>
    /// Empty text, a different root and a document type with an entity each give no value and
    /// exactly one problem.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("<Toy />")]
    [InlineData("<!DOCTYPE ArrayOfToy [<!ENTITY e SYSTEM \"secret.txt\">]><ArrayOfToy><Toy><name>&e;</name></Toy></ArrayOfToy>")]
    public void WhatIsNoSuchTableIsRefused(string text) =>
        Assert.True(XmlRecords.Read<List<Toy>>(text, "toys.xml") is { Value: null, IsBroken: true, Problems.Count: 1 });

    public sealed class Toy
    {
        [RowId]
        public int id;
        public string name = "unnamed";
        public float weight;
        public bool isNew;
        public DayOfWeek day;
        public DateTime made;
        public float[] sizes = [];
        public List<Toy> parts = [];

        /// <summary>
        /// It has no setter and could not be read back, so it must not be written either.
        /// </summary>
        public int Computed => id * 2;
    }
}
