/*
 * Writes one queue number into the materials of the renderers on its own object, at the start if
 * autoPlay is set or else when SetRenderQueue is called, then switches itself off.
 */
namespace Tumbleway.Game;

/// <summary>Sets, once, when the shared materials of its object are drawn.</summary>
public sealed class BriscoRenderQueue : Component
{
    public int renderQueueBase = 3000;
    public bool autoPlay = true;

    public void SetRenderQueue()
    {
        var renderers = Owner.Components.OfType<Renderer>().ToList();
        // The materials are shared, so other objects drawn with them change too.
        renderers.ForEach(renderer => renderer.Material.Queue = renderQueueBase);
        if (renderers.Count == 0)
        {
            Log.Error("当前对象找不到 渲染对象");
        }
        IsOn = false;
    }

    public void GetQueue() =>
        BriscoLog.Log("当前序列", string.Join(", ", Owner.Components.OfType<Renderer>().Select(each => each.Material.Queue)));

    protected override void Started()
    {
        if (autoPlay)
        {
            SetRenderQueue();
        }
    }
}
