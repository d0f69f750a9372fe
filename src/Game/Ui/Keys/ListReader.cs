namespace Tumbleway.Game;

/// <summary>A list goes along with the keys, and where there is nothing more to point at, they read on.</summary>
internal static class ListReader
{
    /// <summary>How much of a list's window one press of an arrow reads on.</summary>
    private const float PageShare = 0.5f;

    public static void Reveal(Button button, bool isLast, Vector2 arrow)
    {
        var list = button.Owner.GetInParents<ScrollView>();
        if (!isLast)
        {
            list?.Reveal(button.Layout.CanvasBounds.Grown(button.Layout.Height));
        }
        else if ((list ?? UIManager.instance.GetTopPanel()?.GetInChildren<ScrollView>()) is { } read)
        {
            read.GlideBy(PageShare * read.Layout.Size * arrow * new Vector2(1, -1));
        }
    }
}
