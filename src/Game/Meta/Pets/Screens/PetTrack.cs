namespace Tumbleway.Game;

/// <summary>A track on which tokens improve a pet's skill: what it is now and next, and the step's price.</summary>
public sealed class PetTrack : Component
{
    public BenefitRow Row = null!;
    public ButtonPayConfig Buy = null!;

    /// <summary>Stands in the button's place at the end of the track.</summary>
    public SceneObject Complete = null!;

    /// <param name="price">Null when the track rests or has come to its end.</param>
    public void Show(Benefit benefit, string next, TokenPrice? price, bool isComplete)
    {
        Complete.Active = isComplete;
        Row.Show(benefit, isComplete ? null : next);
        Buy.OfferTokens(price, "CollectUpgrade");
    }
}
