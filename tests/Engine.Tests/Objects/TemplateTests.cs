namespace Tumbleway.Engine.Tests;

public class TemplateTests : EngineTest
{
    /// <param name="others">After many copies, quicker code makes them.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void CopiesGetTheirOwnReferencesRecordsAndLists(int others)
    {
        var template = Template.Parse("""
            <Object layer="Item">
              <Diary />
              <Chest lid="Lid" prices="1, 2" opened="Note(open)">
                <slots><slot count="3" place="Body/Lid" /></slots>
              </Chest>
              <Object name="Body" position="0 1 0"><Object name="Lid" /></Object>
            </Object>
            """, "Things/Chest");
        for (var i = 0; i < others; i++)
        {
            template.Copy();
            Thread.Sleep(1);
        }
        var (first, second) = (template.Copy().Require<Chest>(), template.Copy().Require<Chest>());
        first.Prices[0] = 9;
        first.Slots[0].Count = 9;
        second.Opened.Raise(second.Lid!);

        Assert.Equal("Chest(Clone)/Body/Lid", second.Lid!.Path);
        Assert.Same(second.Owner, second.Lid.Root);
        Assert.Same(second.Lid, second.Slots[0].Place);
        Assert.Equal((1, 3, Layer.Item), (second.Prices[0], second.Slots[0].Count, second.Lid.Layer));
        Assert.Equal("created activated open", second.Owner.Require<Diary>().Read());
    }

    [Fact]
    public void AUsedTemplateTakesParametersAndChanges()
    {
        WriteContent("Block.xml", """
            <Object><Parameters price="5" /><Chest prices="$(price)" lid="Lid" /><Object name="Lid" /></Object>
            """);
        var root = Template.Parse("""
            <Object>
              <Use template="Block" />
              <Use template="Block" name="Dear" price="50"><Chest opened="Ping" /><At path="Lid" active="false" /></Use>
            </Object>
            """).Copy();

        var (plain, dear) = (root.Child("Block")!.Require<Chest>(), root.Child("Dear")!.Require<Chest>());
        Assert.Equal((5, true), (plain.Prices[0], plain.Lid!.Active));
        Assert.Equal((50, false, false), (dear.Prices[0], dear.Lid!.Active, dear.Opened.IsEmpty));
        Assert.Single(dear.Owner.Components);
    }

    [Fact]
    public void EntriesWithIdsKeepTheirPlaces()
    {
        var chest = Template.Parse("""
            <Object><Chest>
              <words><word id="4">d</word><word>e</word><word id="1">a</word></words>
              <slots><slot count="1" /><slot id="3" count="3" /></slots>
            </Chest></Object>
            """).Copy().Require<Chest>();
        Assert.Equal("a---d-e", string.Join("-", chest.Words));
        Assert.Equal([1, null, 3], chest.Slots.Select(slot => slot?.Count));
    }

    [Theory]
    [InlineData("<Chets />", "Bad.xml(2): there is no component Chets")]
    [InlineData("<Chest prise='1' />", "Bad.xml(2): Chest has no")]
    [InlineData("<Chest prices='one' />", "Bad.xml(2): 'one' is no Int32")]
    [InlineData("<Chest lid='Nowhere' />", "Bad.xml(2): 'Nowhere' leads nowhere")]
    [InlineData("<Chest opened='Nobody' />", "has the operation Nobody")]
    [InlineData("<Chest><words><word id='2'>a</word><word id='2'>b</word></words></Chest>", "Bad.xml(2): the id 2 is taken twice")]
    [InlineData("<Use template='Bad' />", "Bad.xml(2): 'Bad' would contain itself")]
    [InlineData("<Use template='../Secret' />", "there is no template")]
    [InlineData("<Object position='1 NaN 2' />", "Bad.xml(2): 'NaN' is no Single")]
    [InlineData("<Object position='1 2' />", "Bad.xml(2): '1 2' should be 3 numbers")]
    public void AMistakeIsNamedAndTheRestIsBuilt(string line, string expected)
    {
        WriteContent("Bad.xml", $"<Object>\n{line}\n<Object name='Rest' /></Object>");
        Assert.Contains(expected, Assert.Single(TemplateCheck.MistakesOf("Bad")));
        Assert.NotNull(Template.Require("Bad").Root.Child("Rest"));
        TakeErrors();
    }

    [Theory]
    [InlineData("<Object><Chest")]
    [InlineData("<!DOCTYPE a [<!ENTITY b 'c'>]><Object />")]
    public void AFileThatIsNoPlainXmlIsReportedAndCountsAsMissing(string text)
    {
        WriteContent("Bad.xml", text);
        Assert.Null(Template.Load("Bad"));
        ExpectError("'Bad' can't be read");

        WriteContent("User.xml", "<Object><Use template='Bad' /></Object>");
        Assert.NotNull(Template.Load("User"));
        ExpectError("Bad.xml is damaged");
    }

    [Fact]
    public void ASceneLoadKeepsOnlyTheSurvivorsAndAMissingSceneKeepsNobodyWaiting()
    {
        WriteContent("Scene/First.xml", "<Scene><Object name='Kept' keep='true' /><Object name='Gone' /></Scene>");
        WriteContent("Scene/Second.xml", "<Scene><Object name='New'><Object name='Deep' /></Object></Scene>");
        Scenes.Load("First");
        var load = Scenes.LoadLater("Second");
        Step();
        Assert.True(load.Succeeded);
        Assert.Equal(["Kept", "New"], World.Roots.Select(root => root.Name));
        Assert.Same(World.Find("New/Deep"), World.Find("Deep"));

        var missing = Scenes.LoadLater("Third");
        Step();
        Assert.Equal((true, false, "Second"), (missing.IsDone, missing.Succeeded, Scenes.Current));
        ExpectError("no usable scene 'Third'");
    }

    public sealed class Chest : Component
    {
        public SceneObject? Lid;
        public int[] Prices = [];
        public List<Slot> Slots = [];
        public string?[] Words = [];
        public Signal Opened = new();
    }

    [Inline]
    public sealed class Slot
    {
        public int Count;
        public SceneObject? Place;
    }
}
