namespace Tumbleway.Game;

/// <summary>What skills, triggers and the ways of moving ask of the hero's <see cref="MechaRide"/>.</summary>
public static class MechaForm
{
    extension(PlayerControl hero)
    {
        /// <summary>The walking form, which jumps and boxes.</summary>
        public bool IsMechaPerson => hero.character.isChangeToMecha && !hero.Mecha.IsCar;

        public bool IsMechaCar => hero.character.isChangeToMecha && hero.Mecha.IsCar;

        public bool ISMechaState => hero.character.isChangeToMecha;

        /// <returns>"OK", or why the mech can't come now.</returns>
        public string StartChangeToMecha(float duration) => hero.Mecha.Refusal ?? hero.Mecha.Start(duration);

        public void EndChangeToMecha() => hero.Mecha.End();

        /// <summary>Ends the ride on the spot, without a leap.</summary>
        public void ForceEndMecha() => hero.Mecha.Abandon();

        /// <returns>Whether the wish to jump was used up by it.</returns>
        public bool ChangeCarToMecha() => hero.Mecha.Change(toCar: false);

        /// <returns>Whether the wish to roll was used up by it.</returns>
        public bool ChangeMechaToCar() => hero.Mecha.Change(toCar: true);

        public void SetMechaSkillTutorialTime() => hero.Mecha.Lesson.Start();
    }
}
