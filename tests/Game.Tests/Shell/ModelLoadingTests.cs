namespace Tumbleway.Game.Tests;

public class ModelLoadingTests : GameTest
{
    public ModelLoadingTests()
    {
        WriteContent("Toys/Holder.xml", "<Object><InitListener /></Object>");
        WriteContent("Toys/Figure_1.xml", "<Object><Object name=\"SceneNode\"><Object name=\"root\" /></Object></Object>");
        foreach (var name in new[] { "1", "4", "Named" })
        {
            WriteContent($"Toys/Toy_{name}.xml", $"<Object position=\"0 5 0\" tag=\"{name}\" />");
        }

        WriteContent("data/ModelAttr.xml", XmlRecords.Write(new[] { new ModelConfig { ItemID = 32, modelName = "Named" } }));
        StartServices();
    }

    [Theory]
    [InlineData(ItemIDCustom.Pet, 3, "Pet", "4", 3)]
    [InlineData(ItemIDCustom.Pet, 32, "Pet", "Named", 1)]
    [InlineData(ItemIDCustom.Role1, 100, "PlayerModel", "1", 0)]
    public void AModelIsDressedForItsFamily(ItemIDCustom family, int item, string name, string model, int index)
    {
        var holder = Loader(family).loadModle(item).modelObj!;

        Assert.Equal((model, Vector3.Zero), (holder.Child(name)!.Tag, holder.Child(name)!.LocalPosition));
        Assert.Equal(index, holder.Require<InitListener>().Index);
    }

    [Fact]
    public void AWeaponComesOnlyInTheHandOfAFigure()
    {
        var loader = Loader(ItemIDCustom.Equip_Start);

        Assert.Equal(new ModelInfoItem(), loader.loadModle(850));
        Assert.NotNull(loader.loadModle(850, isDefault: true).defaultObj!.Child("SceneNode/root")!.Child("equipment"));
    }

    [Fact]
    public void OtherModelsAreUsedAgain()
    {
        var loader = Loader(ItemIDCustom.Rider_Start);
        var first = loader.loadModle(930).modelObj!;

        loader.DestroyObject(first, 930, isUse: true);

        Assert.Same(first, loader.loadModle(930).modelObj);
        Assert.Equal(2, first.Tree().Count());
    }

    [Fact]
    public void ThePoolIsFilledAheadUpToTheFirstMissingModel()
    {
        var loader = Loader(ItemIDCustom.Pet);

        loader.initPoor(1, isDefault: false, isUse: true);

        Assert.Equal([1, 1, 0], loader.getAllModel().Values.OfType<Template>().Select(model => GameHelper.getListPoor(model).Count));
    }

    [Fact]
    public void EachModelCountsItsOwnVersionsFromOne()
    {
        var loader = Loader(ItemIDCustom.Pet);

        loader.addVersionByItemID(31);

        Assert.Equal((2, 1), (loader.getVersionByItemID(31), loader.getVersionByItemID(32)));
    }

    [Fact]
    public void AMissingModelGivesNothingAndLeavesNobodyWaiting()
    {
        var loader = Loader(ItemIDCustom.Pet);
        List<int> heard = [];
        GameModelHelper.addListener(heard.Add);

        loader.DownloadAsset(33);
        Step(2);

        ExpectError("Item 33 has no model");
        Assert.Equal([33], heard);
        Assert.Equal(new ModelInfoItem(), loader.loadModle(33));
        Assert.False(loader.isAllLoaded());
    }

    [Fact]
    public void EveryPackAnswersAtOnce()
    {
        List<string> answered = [];

        AppBundleAgent.LoadResPacks<Template>(
            ["build", "player2"], ["Toys", "None"], true, (pack, all) => answered.Add($"{pack} {all.Count}"));

        Assert.Equal(["build 5", "player2 0"], answered);
        Assert.Equal(
            ["1023B", "1.50KB", "1.00MB", "1.00GB"],
            new[] { 1023, 1536, 1 << 20, 1 << 30 }.Select(AppBundleAgent.GetSizeFormat));
    }

    private static GameModelHelper Loader(ItemIDCustom family) => new SceneObject().Add<GameModelHelper>(loader =>
    {
        (loader.m_itemIDStart, loader.parcelPathName) = (family, "Toys/Holder");
        (loader.modelPath, loader.defaultModelPath) = ("Toys/Toy_{0}", "Toys/Figure_{0}");
    });

    public sealed class InitListener : Component
    {
        public int? Index { get; private set; }

        public void Init(int index) => Index = index;
    }
}
