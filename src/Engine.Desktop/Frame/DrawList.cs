using System.Runtime.InteropServices;

namespace Tumbleway.Engine.Desktop;

/// <summary>Puts what one pass draws in order and joins it into as few draw calls as possible.</summary>
internal sealed class DrawList
{
    /// <summary>Solid things are sorted in steps of this many metres, near ones first, so that hidden pixels are skipped.</summary>
    private const float BatchDepthStep = 4;

    /// <summary>The ground comes last of the solid things, since they hide much of it.</summary>
    private const int GroundDepth = 1000;

    private static readonly Comparison<Entry> DrawingOrder = static (a, b) => a.Order.CompareTo(b.Order);
    private static readonly Comparison<(int Depth, Batch Batch)> NearFirst = static (a, b) => a.Depth.CompareTo(b.Depth);
    private static readonly Comparison<(int Depth, Batch Batch)> FarFirst = static (a, b) => b.Depth.CompareTo(a.Depth);

    private readonly List<Entry> solid = [];
    private readonly List<Entry> emerging = [];
    private readonly List<Entry> seeThrough = [];
    private readonly List<(int Depth, Batch Batch)> batches = [];
    private readonly List<Affine> placements = [];

    public QuadList Quads { get; } = new();

    /// <summary>The first is the identity, for quads and skins, which come in world space.</summary>
    public ReadOnlySpan<Affine> Placements => CollectionsMarshal.AsSpan(placements);

    /// <summary>The solid batches come first.</summary>
    public int SolidCount { get; private set; }

    /// <summary>Where the batches that come out of the fog end, which follow the solid ones.</summary>
    public int EmergingEnd { get; private set; }

    public int Count => batches.Count;

    public Batch this[int index] => batches[index].Batch;

    /// <param name="isEmerging">A solid thing comes out of the fog, and what lies behind it still shows through.</param>
    public void Add(Renderer renderer, Material material, float depth, bool isEmerging = false)
    {
        var meshNumber = (renderer as MeshRenderer)?.Mesh?.SortNumber ?? 0;
        if (material.IsSeeThrough)
        {
            seeThrough.Add(new(renderer, material, depth, (material.Queue, renderer.SortingOrder, -depth)));
        }
        else
        {
            (isEmerging ? emerging : solid).Add(new(renderer, material, depth, (material.SortNumber, meshNumber, depth)));
        }
    }

    /// <summary>Turns what was added into batches, and forgets it.</summary>
    public void Arrange(in CameraView view)
    {
        batches.Clear();
        Quads.Clear();
        placements.Clear();
        placements.Add(new(Matrix4x4.Identity));
        Join(solid, view);
        batches.Sort(NearFirst);
        SolidCount = batches.Count;
        Join(emerging, view);
        CollectionsMarshal.AsSpan(batches)[SolidCount..].Sort(FarFirst);
        EmergingEnd = batches.Count;
        Join(seeThrough, view);
    }

    private void Join(List<Entry> entries, in CameraView view)
    {
        entries.Sort(DrawingOrder);
        var firstBatch = batches.Count;
        foreach (var entry in entries)
        {
            var next = BatchOf(entry, view);
            var last = batches.Count > firstBatch ? batches[^1].Batch : default;
            if (next.Skin is null && last with { First = next.First, Count = next.Count } == next)
            {
                CollectionsMarshal.AsSpan(batches)[^1].Batch.Count += next.Count;
            }
            else
            {
                batches.Add(((int)(entry.Depth / BatchDepthStep) + (entry.Material.IsGround ? GroundDepth : 0), next));
            }
        }

        entries.Clear();
    }

    private Batch BatchOf(Entry entry, in CameraView view)
    {
        switch (entry.Renderer)
        {
            case SkinnedMeshRenderer { Bones.Count: > 0 } skin:
                return new(entry.Material, skin.Mesh, skin, new Affine(skin.PoseOf(0)).IsMirrored, 0, 1);
            case MeshRenderer rigid:
                placements.Add(new(rigid.Owner.ToWorld));
                return new(entry.Material, rigid.Mesh, null, placements[^1].IsMirrored, placements.Count - 1, 1);
            default:
                var first = Quads.Triangles.Length;
                ((QuadRenderer)entry.Renderer).AddQuads(Quads, view);
                return new(entry.Material, null, null, false, first, Quads.Triangles.Length - first);
        }
    }

    private readonly record struct Entry(Renderer Renderer, Material Material, float Depth, (int, int, float) Order);
}
