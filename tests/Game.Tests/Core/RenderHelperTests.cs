/*
 * Tests two helpers that write to mesh renderers: one keeps a drawing number on their materials,
 * the other saves and restores their baked light.
 */
namespace Tumbleway.Game.Tests;

public class RenderHelperTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADrawingNumberIsFollowedForOneOrForAll(bool isForAll)
    {
        var thing = new SceneObject();
        var mesh = thing.Add<MeshRenderer>();
        var shared = mesh.Material = new Material();
        var setter = thing.Add<RenderQueueSetter>(setter => (setter.renderQueue, setter.isSpine) = (3200, isForAll));
        // At the start the number goes to a material of the mesh's own in both cases, and the
        // shared one keeps 0.
        Assert.Equal((3200, 0), (mesh.Material.Queue, shared.Queue));

        // Giving the shared material back makes the setter choose again: for all it writes 7 into
        // the shared one, for one it leaves that at 0 and still shows 7 on the mesh.
        mesh.Material = shared;
        setter.renderQueue = 7;
        Step();
        Assert.Equal(isForAll ? 7 : 0, shared.Queue);
        Assert.Equal(7, mesh.Material.Queue);
    }

    [Fact]
    public void BakedLightComesBackOnlyToAsManyMeshesAsItWasTakenFrom()
    {
        var thing = new SceneObject();
        var (first, second) = (thing.Add<MeshRenderer>(), new SceneObject("Second", thing).Add<MeshRenderer>());
        (first.LightmapIndex, second.LightmapIndex, second.LightmapScaleOffset) = (4, 5, new(0.5f, 0.5f, 0, 0.5f));
        var light = thing.Add<LightmapData>();
        light.SaveLightmapData();
        first.LightmapIndex = second.LightmapIndex = -1;

        // With one mesh inactive only one of the two saved is found, and then nothing is restored,
        // not even to the active one.
        second.Owner.Active = false;
        light.LoadLightmapData();
        Assert.Equal(-1, first.LightmapIndex);
        second.Owner.Active = true;
        light.LoadLightmapData();
        Assert.Equal((4, 5), (first.LightmapIndex, second.LightmapIndex));
    }
}
