/*
 * Checks materials read from XML: what they take over from another, how mistakes are reported, and
 * how a renderer gets a copy of its own. The tests write small files under the names they then
 * load, and a failed load gives null along with an error that names the cause.
 */
namespace Tumbleway.Engine.Tests;

public sealed class MaterialTests : EngineTest
{
    [Fact]
    public void AMaterialTakesOverWhatItIsLikeAndChangesTheRest()
    {
        // One red pixel off the centre shows that writing and reading keep columns and rows in
        // place.
        WriteContent("Textures/Dot.png", new Texture(2, 3) { [1, 2] = new(1, 0, 0) }.ToPng());
        WriteContent(
            "Materials/Test.xml", """<Material like="Materials/Glow" _Alpha="0.5" _Wind="1 2" _MainTex="Textures/Dot" />""");

        var material = Material.Require("Materials/Test");

        Assert.True(material.Has("_Glow") && material.IsSeeThrough);
        Assert.Equal(new(1, 2, 0, 0), material.GetVector("_Wind"));
        Assert.Equal(new(1, 0, 0), material.MainTexture![1, 2]);
        // Asked after the derived material is loaded, to show that its alpha of 0.5 did not reach
        // the one it is like.
        Assert.False(Material.Require("Materials/Glow").IsSeeThrough);
    }

    /// <summary>
    /// The third case is like itself, and must end in a complaint rather than in endless loading.
    /// </summary>
    [Theory]
    [InlineData("""<Material shader="Nope" />""", "line 1: there is no shader 'Nope'")]
    [InlineData("""<Material _Color="#12" />""", "is no colour")]
    [InlineData("""<Material like="Materials/Test" />""", "there is no material")]
    [InlineData("""<Material _MainTex="Textures/Broken" />""", "Textures/Broken")]
    public void AMistakeIsNamed(string text, string complaint)
    {
        WriteContent("Textures/Broken.png", "no picture");
        WriteContent("Materials/Test.xml", text);

        Assert.Null(Material.Load("Materials/Test"));
        ExpectError(complaint);
    }

    [Fact]
    public void AnOwnMaterialIsCopiedOnceAndLeavesTheSharedOneAlone()
    {
        var renderer = new SceneObject().Add<MeshRenderer>();
        var shared = renderer.Material;

        renderer.OwnMaterial.SetNumber("_Alpha", 0.25f);

        // A second copy made here would have lost the 0.25.
        Assert.Equal(0.25f, renderer.OwnMaterial.GetNumber("_Alpha"));
        Assert.Equal(1, shared.GetNumber("_Alpha"));
    }

    [Fact]
    public void EveryPackagedMaterialLoads() =>
        Assert.All(Content.List("Materials", ".xml"), path => Assert.NotNull(Material.Load(path)));
}
