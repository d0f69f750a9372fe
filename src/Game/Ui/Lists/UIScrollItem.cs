/*
 * Sizes a list cell from its top left corner and keeps the row object shown in it.
 */
namespace Tumbleway.Game;

/// <summary>A cell of a <see cref="UIScroll"/>; it holds one row object.</summary>
public sealed class UIScrollItem : Element
{
    private SceneObject? item;

    public void Init(float w, float h)
    {
        Layout.Anchor = Anchor.TopLeft;
        Layout.Pivot = Anchor.TopLeft.Share();
        Layout.Size = new Vector2(w, h);
    }

    public SceneObject? GetItem() => item;

    public void SetItem(SceneObject? row)
    {
        // A row already held is not placed again; null only forgets the row and leaves its object
        // alone.
        if (row is not null && row != item)
        {
            row.SetParent(Owner, keepWorldPose: false);
            row.LocalScale = Vector3.One;
            row.Layout().At = Vector2.Zero;
        }
        item = row;
    }
}
