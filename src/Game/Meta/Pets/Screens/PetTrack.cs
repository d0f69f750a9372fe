namespace Tumbleway.Game;

/// <summary>A track on which tokens improve a pet's skill: what it is now, and the step's price. What comes next is told beside the skill.</summary>
public sealed class PetTrack : Component
{
    public SceneObject Icon = null!;
    public Label Title = null!;
    public Label Amount = null!;
    public ButtonPayConfig Buy = null!;

    /// <summary>Stands in the button's place at the end of the track.</summary>
    public SceneObject Complete = null!;

    /// <param name="title">Its name, a key of the language table.</param>
    /// <param name="price">Null when the track rests or has come to its end.</param>
    public void Show(string title, string amount, TokenPrice? price, bool isComplete)
    {
        (Title.Text, Amount.Text) = (title, amount);
        Complete.Active = isComplete;
        Buy.OfferTokens(price, "CollectUpgrade");
    }
}
