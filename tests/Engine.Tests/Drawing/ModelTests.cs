/*
 * Checks how model files become scene objects: mirroring, near and far versions, separate meshes,
 * skins and damaged files. Most tests write the small file that Sail builds and load it back
 * through Model or Template. Its triangle and its placing are simple enough for the expected
 * vectors to be worked out by hand.
 */
using SharpGLTF.Schema2;

namespace Tumbleway.Engine.Tests;

public sealed class ModelTests : EngineTest
{
    [Fact]
    public void AFileIsMirroredAndItsFacesKeepTheirFront()
    {
        WriteContent("Models/Sail.glb", Sail());

        var sail = Model.Create("Models/Sail")!.Child("Sail")!;
        var mesh = sail.Get<MeshRenderer>()!.Mesh!;

        // Loading negates x, so the node moves from 2 to -2 and the corner at +x to -x.
        AssertNear(new(-2, 0, 0), sail.Position);
        AssertNear(-Vector3.UnitX, mesh.Positions[1]);
        // The file holds no normals, so this one was made on loading. It faced +x in the file and
        // must face -x now.
        AssertNear(-Vector3.UnitX, sail.DirectionToWorld(mesh.Normals[0]));
    }

    /// <summary>
    /// In pieces the copy has a root, the sail and its far version, which makes 3 objects; as one
    /// piece only the root is left.
    /// </summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 1)]
    public void ACopyChoosesItsVersionByItsOwnDistance(bool isOnePiece, int objects)
    {
        WriteContent("Models/Sail.glb", Sail());
        var template = Template.Parse(
            $"""<Object><Model source="Models/Sail" farDistance="100" isOnePiece="{isOnePiece}" /></Object>""");
        // Single throws unless exactly one renderer fits the distance, so showing both versions or
        // neither fails as well.
        bool IsFarVersion(float z) => template.Copy(new(0, 0, z), Quaternion.Identity)
            .GetAllInChildren<MeshRenderer>().Single(renderer => renderer.IsRightVersionFor(Vector3.Zero)).IsFarVersion;

        Assert.Equal([false, true], [IsFarVersion(20), IsFarVersion(120)]);
        Assert.Equal(objects, template.Root.Tree().Count());
    }

    [Fact]
    public void ModelsOfOneShapeDoNotChangeEachOther()
    {
        WriteContent("Models/Sail.glb", Sail());
        WriteContent("Models/Twin.glb", Sail());
        Mesh MeshOf(string path) => Model.Create(path)!.GetInChildren<MeshRenderer>()!.Mesh!;
        var (sail, twin) = (MeshOf("Models/Sail"), MeshOf("Models/Twin"));
        // A copy of the corners, so that a change to the sail's mesh could not change the expected
        // values too.
        var before = sail.Positions.ToArray();

        twin.SetPositions([.. before.Select(corner => corner * 2)]);

        Assert.NotSame(sail, twin);
        Assert.Equal(before, sail.Positions.ToArray());
        Assert.Equal(sail.Triangles.ToArray(), twin.Triangles.ToArray());
    }

    [Fact]
    public void ASkinFollowsTheBonesOfItsOwnCopy()
    {
        var hero = Template.Parse("""<Object><Model source="Models/Heroes/Pip" /></Object>""")
            .Copy(new(5, 0, 0), Quaternion.Identity);
        var skin = hero.GetInChildren<SkinnedMeshRenderer>()!;
        var head = skin.Bones.IndexOf(hero.Descendant("Head")!);

        skin.Bones[head].Position += Vector3.UnitY;

        // The pose carries a corner from the model's rest position into the world: (1, 2, 3) plus
        // the copy's 5 along x and the head's 1 along y gives (6, 3, 3).
        AssertNear(new(6, 3, 3), Vector3.Transform(new(1, 2, 3), skin.PoseOf(head)));
        Assert.Equal(skin.Mesh!.Weights, skin.Mesh.Copy().Weights);
    }

    /// <summary>
    /// The shares give an empty file, one cut early and one that lacks only its end.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    [InlineData(0.95)]
    public void ACutFileIsNamed(double share)
    {
        var whole = Sail();
        WriteContent("Models/Sail.glb", whole[..(int)(whole.Length * share)]);

        Assert.Null(Model.Create("Models/Sail"));
        ExpectError("'Models/Sail' can't be read");
    }

    /// <summary>A triangle that faces +z, on a node that stands at x = 2 and is turned to face +x; and its far version.</summary>
    private static byte[] Sail()
    {
        Vector3[] corners = [Vector3.Zero, Vector3.UnitX, Vector3.UnitY];
        var file = ModelRoot.CreateModel();
        var positions = file.CreateAccessor();
        // Three corners of three floats give 36 bytes without gaps, as Float3 expects.
        var bytes = System.Runtime.InteropServices.MemoryMarshal.AsBytes(corners.AsSpan()).ToArray();
        positions.SetVertexData(file.UseBufferView(bytes), 0, corners.Length, SharpGLTF.Memory.AttributeFormat.Float3);
        var mesh = file.CreateMesh();
        mesh.CreatePrimitive().SetVertexAccessor("POSITION", positions);

        var node = file.UseScene(0).CreateNode("Sail");
        // The left matrix works first: the node turns, then moves. The other way round it would
        // land at z = -2.
        node.LocalMatrix = Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(2, 0, 0);
        // Both nodes show the same mesh; the inner one is what loading takes as the far version.
        node.Mesh = node.CreateNode("Far").Mesh = mesh;
        return [.. file.WriteGLB()];
    }
}
