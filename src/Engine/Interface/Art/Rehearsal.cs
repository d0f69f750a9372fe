namespace Tumbleway.Engine;

/// <summary>
/// Panels and materials that will be shown later. The window rasterises their sprites and words and compiles their shaders,
/// a few each frame, so that their first showing doesn't stall.
/// </summary>
public static class Rehearsal
{
    private static readonly Queue<SceneObject> Panels = [];
    private static readonly Queue<Func<Material?>> Materials = [];
    private static readonly Painter Painter = new();
    private static int taken;

    static Rehearsal() => World.WasReset += End;

    /// <summary>The panel may be hidden, or the root of a template.</summary>
    public static void Add(SceneObject panel) => Panels.Enqueue(panel);

    /// <summary>All of content/Materials, and that of texts in the world.</summary>
    public static void AddMaterials()
    {
        foreach (var path in Content.List("Materials", ".xml"))
        {
            Materials.Enqueue(() => Content.Borrow<Material>(path));
        }

        Materials.Enqueue(() => WorldText.Printed(new Texture(3, 3)));
    }

    public static Material? TakeMaterial() => Materials.TryDequeue(out var read) ? read() : null;

    /// <summary>Leaves what is still waiting to its first use.</summary>
    public static void End()
    {
        Panels.Clear();
        Materials.Clear();
        taken = Painter.Quads.Length;
    }

    /// <summary>The next quad that one of the panels would draw.</summary>
    public static bool TryTake(out Quad quad)
    {
        while (taken == Painter.Quads.Length && Panels.TryDequeue(out var panel))
        {
            Painter.Rehearse(panel);
            taken = 0;
        }
        var isLeft = taken < Painter.Quads.Length;
        quad = isLeft ? Painter.Quads[taken++] : default;
        return isLeft;
    }
}
