namespace Tumbleway.Game;

/// <summary>The registry of one family of collectables.</summary>
public interface IManager
{
    const int NoneChosen = -1;

    IReadOnlyList<IPayData> IData { get; }

    /// <summary>The item id of the player's choice, or <see cref="NoneChosen"/>.</summary>
    int ICurrentID { get; set; }

    /// <summary>For families of which several can be chosen at once; the others list their one choice.</summary>
    IReadOnlyList<int> ICurrentIDs
    {
        get => ICurrentID == NoneChosen ? [] : [ICurrentID];
        set => ICurrentID = value is [var first, ..] ? first : NoneChosen;
    }
}
