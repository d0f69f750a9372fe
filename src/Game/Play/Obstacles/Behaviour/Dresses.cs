namespace Tumbleway.Game;

/// <summary>Looks another way each time it comes. All dresses are as tall and as wide, so that one passes them alike.</summary>
public sealed class Dresses : Component
{
    /// <summary>Worn one after the other; what is named more often is worn more often.</summary>
    public SceneObject[] Order = [];

    /// <summary>All copies take turns, so that neighbours differ.</summary>
    private static int turn;

    protected override void Activated()
    {
        var worn = Order[turn++ % Order.Length];
        foreach (var dress in Order)
        {
            dress.Active = dress == worn;
        }
    }
}
