namespace Tumbleway.Game;

/// <summary>
/// Places its shown children evenly round the hero: the first two right and left of the start button, the others down the
/// screen's edges in turn. When one column a side no longer holds them, they shrink and take a second.
/// </summary>
public sealed class ButtonRing : Component
{
    private const int Sides = 2;
    private const int RoomyRows = 4;
    private const int CrowdedRows = 5;
    private const float CrowdedScale = 0.78f;

    /// <summary>The middles of the right one beside the start button and of the top right one; the left ones mirror them.</summary>
    public Vector2 BesideStart;

    public Vector2 TopOfColumn;

    /// <summary>From one button to the next inwards and downwards, at full size.</summary>
    public Vector2 Spacing;

    public void Arrange()
    {
        var shown = Owner.Children.Where(button => button.Active).ToList();
        var isCrowded = shown.Count - Sides > Sides * RoomyRows;
        var (rows, scale) = isCrowded ? (CrowdedRows, CrowdedScale) : (RoomyRows, 1);
        foreach (var (index, button) in shown.Index())
        {
            var slot = index / Sides - 1;
            var place = slot < 0 ? BesideStart : TopOfColumn - Spacing * scale * new Vector2(slot / rows, slot % rows);
            button.Layout().At = index % Sides == 0 ? place : place with { X = -place.X };
            button.LocalScale = new Vector3(slot < 0 ? 1 : scale);
        }
    }
}
