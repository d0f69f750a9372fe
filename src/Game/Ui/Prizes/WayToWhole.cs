namespace Tumbleway.Game;

/// <summary>Below the counter of pieces: the bar that fills as they come in, until they make a whole.</summary>
public sealed class WayToWhole : Component
{
    /// <summary>How many pieces of an item make what the player still lacks; 0 for what is no piece. The game sets it.</summary>
    public static Func<int, int>? PiecesFor { get; set; }

    public ItemListener Counter = null!;
    public Slider Bar = null!;

    protected override void Step()
    {
        var item = (int)Counter.m_itmeID;
        var pieces = PiecesFor?.Invoke(item) ?? 0;
        Bar.Owner.Active = pieces > 0;
        if (pieces > 0)
        {
            (Bar.Max, Bar.Value) = (pieces, Counter.m_labelNumber!.PassingNumber ?? ItemManager.instance.GetItem(item).Count);
        }
    }
}
