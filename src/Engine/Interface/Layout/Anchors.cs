namespace Tumbleway.Engine;

public static class Anchors
{
    /// <summary>The point as shares of the width and height, from the bottom left.</summary>
    public static Vector2 Share(this Anchor anchor) => new((int)anchor % 3 / 2f, 1 - (int)anchor / 3 / 2f);

    public static Anchor Nearest(Vector2 share) =>
        (Anchor)(int)Vector2.Dot(Vector2.Round(2 * new Vector2(share.X, 1 - share.Y)), new Vector2(1, 3));
}
