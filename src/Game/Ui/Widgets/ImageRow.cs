namespace Tumbleway.Game;

/// <summary>Rows of like images, whose lists only grow: what is not needed is hidden and used again later.</summary>
public static class ImageRow
{
    /// <summary>More than any row has room for. Counts come from tables, where a slip could ask for millions.</summary>
    public const int MostImages = 50;

    /// <summary>Shows the first <paramref name="count"/> images, cells or cards, copying the first one where there are too few.</summary>
    public static void ShowFirst<T>(this List<T> images, int count) where T : Component
    {
        while (images.Count > 0 && images.Count < Math.Min(count, MostImages))
        {
            images.Add(images[0].Owner.Copy(images[0].Owner.Parent).Require<T>());
        }
        for (var i = 0; i < images.Count; i++)
        {
            images[i].Owner.Active = i < count;
        }
    }

    /// <summary>How many steps entry <paramref name="index"/> lies from the middle of its row.</summary>
    public static float FromMiddle(int index, int count) => index - (count - 1) / 2f;
}
