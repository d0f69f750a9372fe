/*
 * Runs down a single lane on the ground beneath itself, shows the one dress that matches the pet's
 * level, and reports its end once.
 */
namespace Tumbleway.Game;

/// <summary>The pet itself, running ahead in one lane in the dress of its level.</summary>
public sealed class SkillPet : SkillBase
{
    public delegate void RemoveSkillPet(SceneObject skillObject);

    private RemoveSkillPet? removeEvent;

    protected override bool KeepsToOwnGround => true;

    public void SetTrackID(int lane, RemoveSkillPet? ended)
    {
        (trackId, removeEvent) = (lane, ended);
        // Activation may have placed it by the former trackId, so the run and its time start over
        // in the new lane.
        Initalization();
    }

    protected override void Activated()
    {
        base.Activated();
        if (PlayerControl.Instance?.shipsContrl.petModelCtrl is { } pet && Owner.Children is [var dresses, ..])
        {
            // The upper bound is included: a maxSkinCount of 3 covers Level0 to Level3.
            for (var level = 0; level <= pet.maxSkinCount; level++)
            {
                dresses.Child("Level" + level)?.Active = level == pet.petLevel;
            }
        }
    }

    protected override void OnSkillDestroy()
    {
        removeEvent?.Invoke(Owner);
        removeEvent = null;
        base.OnSkillDestroy();
    }
}
