namespace Tumbleway.Engine;

/// <summary>
/// What stands over a card in a narrow window has a place beside it in a wide one, so that both can be larger there: see <see cref="CardLayer"/>.
/// </summary>
public sealed class Beside : Element
{
    private (Vector2 At, Vector3 Scale) stood;
    private (Vector2 At, Vector3 Scale)? home;

    /// <summary>
    /// Left: it fills that side. BottomRight: it joins the column of all such at the card's right. TopLeft and TopRight: it hangs in the
    /// window's corner, as it also does above a card that has opened.
    /// </summary>
    public Anchor Place { get; set; } = Anchor.Left;

    /// <summary>How much of its box, from side to side, isn't air.</summary>
    public float Fills { get; set; } = 0.6f;

    public bool IsInCorner => Place is Anchor.TopLeft or Anchor.TopRight;

    private (Vector2 At, Vector3 Scale) Now => (Layout.At, Owner.LocalScale);

    internal void Fill(Rect room) =>
        Stand(room.Centre, MathF.Min(room.Height / Layout.Height, room.Width / Layout.Width / Fills));

    internal void Stand(Vector2 centre, float scale = 1)
    {
        if (home is null || stood != Now)
        {
            home = Now; // whoever has moved it meanwhile means its place over the card
        }
        Owner.LocalScale = new(scale);
        Owner.LocalPosition = new(centre + (Layout.Pivot - new Vector2(0.5f)) * Layout.Size * scale, Owner.LocalPosition.Z);
        stood = Now;
    }

    internal void Return()
    {
        if (home is { } former)
        {
            (Layout.At, Owner.LocalScale, home) = (former.At, former.Scale, null);
        }
    }
}
