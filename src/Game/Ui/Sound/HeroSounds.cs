using static Tumbleway.Game.MusicManager;

namespace Tumbleway.Game;

/// <summary>The voices of heroes, pets and gear, by name. Their keys list one clip for each.</summary>
public static class HeroSounds
{
    private const float MusicAfterRevival = 1.8f;
    private const int SpeakingHelper = 2;
    private const int MenuCalls = 2;
    private const int EquipmentStages = 2;
    private const float FunnyRestSeconds = 20;
    private const float VoiceRestSeconds = 3;
    private const char FirstSign = '\u2E80';
    private const int ShortText = 22;
    private const int MiddlingText = 45;

    private static readonly string[] RunningCalls = Enum.GetNames<RunType>();

    private static int Hero => GameDataManager.getCurrentRoleIndex();

    extension(MusicManager music)
    {
        public static void PlayHelpMusic(int index)
        {
            if (index == SpeakingHelper)
            {
                PlayVoice("jumpSound", index);
            }
        }

        public void PlayHurt() => PlayVoice("hurt", Hero);
        public void PlayFly() => PlayVoice("fly", Hero);
        public void PlayLaught() => PlayVoice("laught", Hero);
        public void PlayGameResult() => PlayVoice("gameResult", Hero, isClear: true);
        public void PlayUIRoleEvolution() => PlayVoice("roleEvolution", Hero, isClear: true);
        public void PlayRandominRuning() => PlayVoice(Chance.Pick(RunningCalls), Hero);
        public void PlayRainbowEnter() => PlayVoice("great", Hero);
        public void PlayHighScore() => PlayVoice(languageManager.instance.IsChinese ? "great" : "speed", Hero, isClear: true);
        public void PlayRandomMenu() => PlayOneShotUI("randomMenu", index: Chance.Range(0, MenuCalls));

        /// <param name="text">What stands in the bubble: the longer it is, the more there is to say.</param>
        public void PlaySpeak(int index, string text = "") =>
            PlayVoice(SizeOf(text) switch { <= ShortText => "speak", <= MiddlingText => "speakMore", _ => "speakLong" }, index, isClear: true);

        public void PlayerLockRoleSound(int index) => PlayVoice("lockRoleSelect", index);
        public void PlayJump(int index) => PlayVoice("jumpSound", index);
        public void PlayLaughtPuzzle(int index) => PlayVoice("laught", index);
        public void PlayUpgradeRole(int index) => PlayVoice("upgrade", index, isClear: true);

        public void PlayRoleEnter(int roleId) => PlayVoice("roleEnter", IndexOf(roleId, ItemIDCustom.Role1));
        public void PlayRoleUnlock(int roleId) => PlayFor("unlock", roleId, ItemIDCustom.Role1);
        public void PlayPetUnlock(int petId) => PlayFor("petUnlock", petId, ItemIDCustom.Pet);
        public void PlayUpgradePet(int petId) => PlayFor("petUpgrade", petId, ItemIDCustom.Pet);
        public void PlaySelectPet(int petId) => PlayFor("petSelect", petId, ItemIDCustom.Pet);
        public void PlayEquipmentUnlock(int equipId) => PlayOneShotUI("equipmentUpgrade", IndexOf(equipId, ItemIDCustom.Equip_Start));
        public void PlayEquipmentUpgrade(int equipId) => PlayOneShotUI("equipmentUpgrade", IndexOf(equipId, ItemIDCustom.Equip_Start));
        public void PlaySkillSound(int skillId) => PlayOneShotUI("skillAudio", IndexOf(skillId, ItemIDCustom.Skill));

        public void PlayEquipmentSelect(int equipID, int rebornID) =>
            PlayOneShotUI("equipmentSelect", rebornID + EquipmentStages * equipID);

        /// <summary>Takes the place of the last hero's, however fast the carousel turns.</summary>
        public void PlayMotif(int index) => music.PlayAudioNew("roleMotif", index: index);

        public void PlayFanfare(int index) => music.PlayAudioNew("roleFanfare", index: index);

        /// <summary>A hero clowns about more often than anybody wants to hear it.</summary>
        public void PlayFunny(int index)
        {
            if (!music.IsResting(nameof(PlayFunny)))
            {
                music.PlayAudioNew("roleFunny", index: index);
                music.Rest(nameof(PlayFunny), FunnyRestSeconds);
            }
        }

        public void PlayResurrect()
        {
            PlayVoice("resurrect", Hero);
            music.Run.PlayAfter(MusicAfterRevival);
        }

        public bool canPlayRoleSelect => !music.IsResting(nameof(PlayCDType.RoleSelect));
        public bool canPlayRoleUpGrade => !music.IsResting(nameof(PlayCDType.RoleUpGrade));

        /// <summary>Lets a voice rest, so that quick presses don't make it stutter.</summary>
        public void SetCanPlay(PlayCDType voice) => music.Rest(voice.ToString(), VoiceRestSeconds);

        public void PlayerRoleSound(int roleId, int skinId = 0)
        {
            if (music.canPlayRoleSelect)
            {
                PlayVoice("roleSelect", roleId, isClear: true);
                music.SetCanPlay(PlayCDType.RoleSelect);
            }
        }

        public void PlayRoleUpGradeSound(int roleIndex)
        {
            if (music.canPlayRoleUpGrade)
            {
                PlayVoice("skilllevelup", roleIndex, isClear: true);
                music.SetCanPlay(PlayCDType.RoleUpGrade);
            }
        }
    }

    /// <summary>In letters; a Chinese or Japanese sign says as much as three.</summary>
    private static int SizeOf(string text) => text.Sum(static letter => letter >= FirstSign ? 3 : 1);

    private static void PlayFor([Names<SoundTable>] string key, int id, ItemIDCustom first) =>
        PlayVoice(key, IndexOf(id, first), isClear: true);

    /// <summary>Callers pass an item id or an index.</summary>
    private static int IndexOf(int id, ItemIDCustom first) => id >= (int)first ? id - (int)first : id;
}
