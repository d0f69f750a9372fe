namespace Tumbleway.Game;

/// <summary>What menus know of a family of collectables. <see cref="ModelFamily"/> has one for each.</summary>
/// <param name="Tag">Of its items.</param>
/// <param name="Models">The first item of those whose models are shown, which is the family's own, if nobody else wears them.</param>
/// <param name="RecordOf">The item's row in the family's registry.</param>
public sealed record CollectableFamily(string Tag, ItemIDCustom Models, Func<Item, IPayData?> RecordOf)
{
    /// <summary>The item whose model is shown.</summary>
    public Func<Item, int> Wearer { get; init; } = static item => item.itemId;

    /// <summary>Sounds: one stands on its stage, in that form.</summary>
    public Action<Item, int> Selected { get; init; } = static (_, _) => { };

    /// <summary>Sounds: it has gained its first level, or another.</summary>
    public Action<Item> Unlocked { get; init; } = static _ => { };
    public Action<Item> Upgraded { get; init; } = static _ => { };
}
