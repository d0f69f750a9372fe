/*
 * Turns each pet power into a UsePetSkillEvent, called as if it were a method of SkillManager. The
 * powers differ only in the SkillType they pass; nothing here carries out the effect itself, so
 * that rests with the listeners.
 */
namespace Tumbleway.Game;

/// <summary>Tells whoever listens that a pet has used one of its powers.</summary>
public static class PetSkillEvents
{
    extension(SkillManager manager)
    {
        public void SpeedUp(SkillV2 skill) => Raise(manager, SkillType.SPEEDUP, skill);
        public void RideDriver(SkillV2 skill) => Raise(manager, SkillType.RIDE_DRIVER, skill);
        public void FlyByPet(SkillV2 skill) => Raise(manager, SkillType.FLY_BY_PET, skill);
        public void GrowUp(SkillV2 skill) => Raise(manager, SkillType.GrowUp, skill);
        public void UseMagnet(SkillV2 skill) => Raise(manager, SkillType.MAGNET, skill);
        public void ClearObstacle(SkillV2 skill) => Raise(manager, SkillType.CLEANOBSTACLE, skill);
        public void ObstacleToGold(SkillV2 skill) => Raise(manager, SkillType.OBSTACLE_TO_GOLD, skill);
        public void EquipShield(SkillV2 skill) => Raise(manager, SkillType.SHIELD, skill);
    }

    /// <summary>
    /// Of the skill only its duration goes into the event; a listener that needs more can't get it
    /// from there.
    /// </summary>
    private static void Raise(SkillManager manager, SkillType type, SkillV2 skill) =>
        GameEventDispatcher.dispatcherEvent(manager, new UsePetSkillEvent(type, skill.duration));
}
