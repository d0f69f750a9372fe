namespace Tumbleway.Game;

/// <summary>
/// The hero's pet away on an errand: the model in this object takes its dress, and the place beside the hero is empty meanwhile.
/// </summary>
public sealed class PetErrand : Component
{
    /// <summary>Shows where the pet leaves and where it comes back.</summary>
    public Template? Poof;

    private SceneObject? left;

    protected override void Activated()
    {
        if (PlayerControl.Instance?.shipsContrl is { petModelCtrl: { } pet })
        {
            left = pet.Owner;
            var double_ = Owner.Require<PetModelController>();
            double_.petLevel = Math.Max(1, pet.petLevel);
            double_.init(pet.petId, PlayerControl.Instance);
            Leave(isAway: true);
        }
    }

    protected override void Deactivated()
    {
        Leave(isAway: false);
        left = null;
    }

    private void Leave(bool isAway)
    {
        if (left is { Exists: true } place)
        {
            Poof?.Copy(place.Position, Quaternion.Identity).Destroy(delay: 1);
            place.Active = !isAway;
        }
    }
}
