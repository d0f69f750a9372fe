namespace Tumbleway.Game;

/// <summary>The hero's changes between car and mech. Nobody owns a mech yet, so none of them happens.</summary>
public static class MechaForm
{
    extension(PlayerControl hero)
    {
        public bool IsMechaPerson => false;

        public string StartChangeToMecha(float duration) => IRunPowers.NotNow;

        public void EndChangeToMecha() { }

        public bool ChangeCarToMecha() => false;

        public bool ChangeMechaToCar() => false;

        public void ForceEndMecha() { }

        public void SetMechaSkillTutorialTime() { }
    }
}
