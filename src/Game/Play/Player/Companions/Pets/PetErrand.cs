namespace Tumbleway.Game;

/// <summary>
/// The hero's pet away on an errand: the model in this object takes its dress, and the place beside the hero is empty meanwhile.
/// </summary>
public sealed class PetErrand : Component
{
    /// <summary>Shows where the pet leaves and where it comes back.</summary>
    public Template? Poof;

    public static bool IsPetAway => World.All<PetErrand>().Count > 0;

    private static ShipsControl? Rig => PlayerControl.Instance?.shipsContrl;

    protected override void Activated()
    {
        if (Rig is { petModelCtrl: { } pet })
        {
            var double_ = Owner.Require<PetModelController>();
            double_.petLevel = Math.Max(1, pet.petLevel);
            double_.init(pet.petId, PlayerControl.Instance);
            Leave(isAway: true);
        }
    }

    /// <summary>The pet of a hero who is down comes back when the hero gets up.</summary>
    protected override void Deactivated()
    {
        if (PlayerControl.Instance is { IfDie: false })
        {
            Leave(isAway: false);
        }
    }

    private void Leave(bool isAway)
    {
        if (Rig?.Pet is { } pet)
        {
            Poof?.Copy(pet.Position, Quaternion.Identity).Destroy(delay: 1);
            pet.Active = !isAway;
        }
    }
}
