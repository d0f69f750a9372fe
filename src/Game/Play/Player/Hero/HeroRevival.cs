namespace Tumbleway.Game;

/// <summary>How a fallen hero gets up again, and how another takes over.</summary>
public static class HeroRevival
{
    private const string RisingState = "Resurrection";

    extension(PlayerControl hero)
    {
        /// <param name="isPlayer">False gives one heart and a shorter grace, as when a helper does it.</param>
        public void Resurrection(bool isAddResurrectCount, bool isPlayer) => hero.Fate.Revive(isAddResurrectCount, isPlayer);

        public void SetResurrectDistance(DeadTrigger trigger) => hero.Fate.RevivalPoint = trigger.GetResurrectPosition();

        public void SetResurrectDistance(SceneObject? trans) => hero.Fate.RevivalPoint = trans?.Position ?? hero.Fate.RevivalPoint;

        /// <summary>Whether another hero can take over now; with <paramref name="flag"/> the chosen one does.</summary>
        public bool PlayerRelay(bool flag)
        {
            if (!hero.running.canJump() || hero.HeroAnimation?.IsInState(RisingState) == true)
            {
                return false;
            }
            if (flag)
            {
                hero.shipsContrl.Relay(GameDataManager.getCurrentRoleIndex());
            }
            return true;
        }

        public bool isCanGoOn() => hero.characterData.isCanGoOnWhenDied();

        public void StartDieCamera() => hero.Fate.StartDieCamera();

        public void ResumeDieCamera() => hero.Fate.ResumeDieCamera();
    }
}
