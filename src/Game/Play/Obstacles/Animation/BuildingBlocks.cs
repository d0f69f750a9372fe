namespace Tumbleway.Game;

/// <summary>
/// The seven sets of blocks that can tumble together into an obstacle. All are children of one clip player's object.
/// </summary>
public static class BuildingBlocks
{
    /// <summary>The set that gets an extra part when it stands.</summary>
    public const int CrownedSet = 7;

    // The clips are called "block animation one" to "six"; "jimu" is a building block.
    private static readonly (string Model, string Collider, string Clip)[] Sets =
    [
        ("jimu1", "Collider_1", "积木动画一"),
        ("jimu2", "Collider_2", "积木动画二"),
        ("jimu3-01", "Collider_3", "积木动画三"),
        ("jimu4-02", "Collider_4", "积木动画四"),
        ("jimu4-01", "Collider_5", "积木动画五"),
        ("jimu4-01", "Collider_6", "积木动画六"),
        ("jimu3-02", "Collider_7", "积木动画三"),
    ];

    /// <summary>Shows a set's blocks or hides all. The set's collider stands either way.</summary>
    public static void Show(SceneObject holder, int setId, bool isActive)
    {
        foreach (var child in holder.Children)
        {
            child.Active &= isActive;
        }
        if (Find(setId) is { } set)
        {
            holder.Child(set.Model)?.Active = isActive;
            holder.Child(set.Collider)?.Active = true;
        }
    }

    /// <summary>What will be built lies about as loose blocks, and what will fall apart stands: nothing comes from nowhere.</summary>
    public static void LayOut(ClipPlayer player, int setId, bool isAssembled)
    {
        if (Find(setId) is { } set && player[set.Clip] is not null)
        {
            Show(player.Owner, setId, true);
            player.Stop();
            player.Pose(set.Clip, isAssembled ? 1 : 0);
        }
    }

    public static void Assemble(ClipPlayer player, int setId, float speed)
    {
        Show(player.Owner, setId, true);
        if (Find(setId) is { } set && player[set.Clip] is { } state)
        {
            (state.Speed, state.Progress) = (speed, speed < 0 ? 1 : 0);
            player.Owner.Child(set.Collider)?.Active = speed > 0;
            player.DefaultClip = set.Clip;
            player.Play();
        }
    }

    private static (string Model, string Collider, string Clip)? Find(int setId) =>
        setId >= 1 && setId <= Sets.Length ? Sets[setId - 1] : null;
}
