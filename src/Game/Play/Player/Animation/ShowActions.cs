namespace Tumbleway.Game;

/// <summary>
/// What a character does in the menus and at the end of a level, as the parameters and states that its machine is told.
/// </summary>
public static class ShowActions
{
    public const string SelectedState = "NoWeapon_Selected";

    extension(AnimatorControl control)
    {
        public void PlayRoleSelected() => control.Play(SelectedState);

        public void PlayRoleOpenStand(int weaponId) => control.Play($"OpenStand_{weaponId}");

        public void playOpenningShow() => control.Pulse("IsOpenningShow");

        public void playRoleIdle() => control.Pulse("IsRoleIdle");

        public void playIdle(int idleId)
        {
            control.SetInteger("Idle_Ani_Id", idleId);
            control.SetTrigger("IsPlayIdle");
        }

        public void playWinIdle(int idleId) => control.SetInteger("playerId", -1);

        public void playUpgradeAni() => control.SetTrigger("IsUpgrade");

        public void playWingShowAni()
        {
            control.SetTrigger("IsPlayWingShow");
            control.SetBool("isStand", true);
            control.SetBool("isPlaneToPersion", false);
        }

        public void playNeedPet() => control.SetTrigger("IsNeedPetAni");

        public void playOpenTresure() => control.SetTrigger("IsOpenTresure");

        public void playMissionSuccess(int aniId)
        {
            control.SetInteger("Run_Ani_Id", aniId);
            control.SetTrigger("IsMissionSuccess");
        }

        public void playMissionFailed(int aniId) => control.SetTrigger("IsMissionFailed");
    }
}
