using static Tumbleway.Game.MusicManager;

namespace Tumbleway.Game;

/// <summary>The sounds of a run, by name.</summary>
public static class RunSounds
{
    extension(MusicManager music)
    {
        public void PlayerScrollLeft() => PlayOneShotUI("scrollLeft");
        public void PlayerScrollRight() => PlayOneShotUI("scrollRight");
        public void PlayerScrollUp() => PlayOneShotUI("scrollUp");
        public void PlayerScrollDown() => PlayOneShotUI("scrollDown");
        public void PlaySlide() => PlayOneShotUI("slideSound");
        public void PlayBomb() => PlayOneShotUI("bomb");
        public void PlayEnger() => PlayOneShotUI("enger");
        public void PlayEnergy() => PlayOneShotUI("skateboardenergy");
        public void PlaySpecialRight() => PlayOneShotUI("specialRight");
        public void PlayOneKeyKill() => PlayOneShotUI("oneKeyKill");
        public void PlayDropCalls() => PlayOneShotUI("clipDropCalls");
        public void PlayEndTutorial() => PlayOneShotUI("startGame2");
        public void PlayRaceStart() => PlayOneShotUI("raceStart");
        public void PlayBossTips() => PlayOneShotUI("bossTips");

        public void PlayKillEnemy(int index) => PlayOneShotUI("killEnemy", index: index);
        public void PlayTouchEnemy(int index) => PlayOneShotUI("listTouchEnemy", index: index);
        public void PlayTouchEnemyDie(int index) => PlayOneShotUI("m_listTouchDie", index: index);
        public void PlayGameRunUIBtn(int index) => PlayOneShotUI("GameRunUIPetBtn", index: index);

        public void PlayerFlySpeed(int index) => PlayOneShotUI("roleFly", isClear: true, index);
        public void PlayerRiderByMecha(int index) => PlayOneShotUI("riderMecha", isClear: true, index);
        public void PlayerBaseTimeSound(int index) => PlayOneShotUI("timeSound", isClear: true, index);
        public void PlayRoleSKill(int index) => PlayOneShotUI("roleSkill", isClear: true, index);

        /// <param name="index">Whose mech it is; each has sounds of its own.</param>
        public void PlayerTransformToMecha(bool isClear, int index = 0) => PlayOneShotUI("playerTransformToMecha", isClear, index);
        public void PlayMechaTransformToCar(bool isClear, int index = 0) => PlayOneShotUI("mechaTransformToCar", isClear, index);
        public void PlayMechaBlow(int index) => PlayOneShotUI("mechBlow", index: index);

        public void PlayShift() => PlayOneShotGame("shiftSound");
        public void PlayShaozi() => PlayOneShotGame("StartWhistle");
        public void PlayOpenning(int index) => PlayOneShotGame("opennings", index: index);

        public void PlayerSound(MusicType type)
        {
            var key = type switch
            {
                MusicType.StartGame => "startGame1",
                MusicType.ScrollLeft => "scrollLeft",
                MusicType.ScrollRight => "scrollRight",
                MusicType.ScrollUp => "scrollUp",
                MusicType.ScrollDown => "scrollDown",
                MusicType.Hurt => "hurt",
                MusicType.GiftBag => "giftBag",
                MusicType.Resurrect => "resurrect",
                MusicType.Die => "die",
                MusicType.EnterRainbow => "enterRainbow",
                _ => "",
            };
            var isVoice = type is MusicType.Hurt or MusicType.Resurrect or MusicType.Die;
            PlayOneShotUI(key, index: isVoice ? GameDataManager.getCurrentRoleIndex() : 0);
        }
    }
}
