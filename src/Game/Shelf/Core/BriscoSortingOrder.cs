/*
 * Gives the renderers on its own object one sorting order, at the start if autoPlay is set or else
 * when SetSortingOrder is called, then switches itself off. An object without renderers is passed
 * over silently.
 */
namespace Tumbleway.Game;

/// <summary>Sets, once, the sorting order of the renderers of its object.</summary>
public sealed class BriscoSortingOrder : Component
{
    public int sortingOrder = 200;
    public bool autoPlay = true;

    public void SetSortingOrder()
    {
        foreach (var renderer in Owner.Components.OfType<Renderer>())
        {
            renderer.SortingOrder = sortingOrder;
        }
        IsOn = false;
    }

    public void GetOrder() =>
        BriscoLog.Log("当前序列", string.Join(", ", Owner.Components.OfType<Renderer>().Select(each => each.SortingOrder)));

    protected override void Started()
    {
        if (autoPlay)
        {
            SetSortingOrder();
        }
    }
}
