using static Tumbleway.Game.MusicManager;

namespace Tumbleway.Game;

/// <summary>The sounds of a run, by name.</summary>
public static class RunSounds
{
    private const string Wanted = "wanted";

    /// <summary>The notes of a phrase that comes home: d, a, e, and d above.</summary>
    private static readonly int[] Cadence = [4, 6, 5, 8];

    /// <summary>By then the sigh has died away, and the run's tune comes back softly.</summary>
    private const float MusicAfterSigh = 1;

    private const int TickingSeconds = 3;

    extension(MusicManager music)
    {
        public void PlayerScrollLeft() => PlayVaried("scrollLeft");
        public void PlayerScrollRight() => PlayVaried("scrollRight");
        public void PlayerScrollUp() => PlayVaried("scrollUp");
        public void PlayerScrollDown() => PlayVaried("scrollDown");
        public void PlaySlide() => PlayVaried("slideSound");
        public void PlayBomb() => PlayOneShotUI("bomb");
        public void PlayEnger() => PlayOneShotUI("enger");
        public void PlayEnergy() => PlayVaried("skateboardenergy");

        /// <summary>One more of what the level asks for.</summary>
        /// <param name="way">
        /// To the next star, from 0 to 1: the notes climb with it. With all stars earned it goes on by 1 each time.
        /// </param>
        public void PlayWanted(float way) => music.PlayNote(
            Wanted, way < 1 ? (int)(way * music.Table.CountOf(Wanted)) : Cadence[((int)way - 1) % Cadence.Length]);

        public void PlaySpecialRight() => PlayOneShotUI("specialRight");
        public void PlayOneKeyKill() => PlayOneShotUI("oneKeyKill");
        public void PlayDropCalls() => PlayOneShotUI("clipDropCalls");
        public void PlayEndTutorial() => PlayOneShotUI("startGame2");

        /// <summary>The hero has fallen, and the player is asked whether to run on.</summary>
        public void PlayRunOn()
        {
            music.PlayAudioNew("UIResurrection");
            music.Run.PlaySoftlyAfter(MusicAfterSigh);
        }

        /// <summary>The end of a countdown ticks.</summary>
        /// <param name="shown">The whole seconds that stood there until now.</param>
        public void PlayLastSeconds(int shown, int left)
        {
            if (left < shown && left is > 0 and <= TickingSeconds)
            {
                PlayOneShotUI("tick");
            }
        }

        public void PlayRaceStart() => PlayOneShotUI("raceStart");
        public void PlayBossTips() => PlayOneShotUI("bossTips");

        public void PlayKillEnemy(int index) => music.PlayNote("killEnemy", index);
        public void PlayTouchEnemy(int index, float volume = 1, float pitch = 1) => PlayVaried("listTouchEnemy", index, volume, pitch);
        public void PlayTouchEnemyDie(int index) => PlayVaried("m_listTouchDie", index);

        /// <summary>Whoever is about to strike says so.</summary>
        public void PlayEnemyBlow(int index) => PlayVaried("enemyBlow", index);

        public void PlayGameRunUIBtn(int index) => PlayVoice("GameRunUIPetBtn", index);

        /// <summary>The hero's own notes on the rushing air, beneath what the hero calls out.</summary>
        public void PlayerFlySpeed(int index) => PlayOneShotUI("roleFly", index);

        public void PlayerRiderByMecha(int index) => PlayVoice("riderMecha", index, isClear: true);
        public void PlayerBaseTimeSound(int index) => PlayVoice("timeSound", index, isClear: true);
        public void PlayRoleSKill(int index) => PlayVoice("roleSkill", index, isClear: true);

        /// <param name="index">Whose mech it is; each has sounds of its own.</param>
        public void PlayerTransformToMecha(int index = 0) => PlayOneShotUI("playerTransformToMecha", index);
        public void PlayMechaTransformToCar(int index = 0) => PlayOneShotUI("mechaTransformToCar", index);
        public void PlayMechaBlow(int index) => PlayVaried("mechBlow", index);

        public void PlayShift(bool isRight = false) => PlayVaried("shiftSound", isRight ? 1 : 0);
        public void PlayShaozi() => PlayOneShotUI("StartWhistle");
        public void PlayOpenning(int index) => PlayOneShotUI("opennings", index: index);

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
            if (type is MusicType.Hurt or MusicType.Resurrect or MusicType.Die)
            {
                PlayVoice(key, GameDataManager.getCurrentRoleIndex());
            }
            else
            {
                PlayOneShotUI(key);
            }
        }
    }
}
