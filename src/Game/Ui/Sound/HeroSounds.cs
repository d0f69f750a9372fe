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

    private static readonly string[] RunningCalls = Enum.GetNames<RunType>();

    private static int Hero => GameDataManager.getCurrentRoleIndex();

    extension(MusicManager music)
    {
        public static void PlayHelpMusic(int index)
        {
            if (index == SpeakingHelper)
            {
                PlayOneShotUI("jumpSound", index: index);
            }
        }

        public void PlayHurt() => PlayOneShotUI("hurt", index: Hero);
        public void PlayFly() => PlayOneShotUI("fly", index: Hero);
        public void PlayLaught() => PlayOneShotUI("laught", index: Hero);
        public void PlayGameResult() => PlayOneShotUI("gameResult", isClear: true, Hero);
        public void PlayUIRoleEvolution() => PlayOneShotUI("roleEvolution", isClear: true, Hero);
        public void PlayRandominRuning() => PlayOneShotUI(Chance.Pick(RunningCalls), index: Hero);
        public void PlayRainbowEnter() => PlayOneShotGame("great", index: Hero);
        public void PlayHighScore() => PlayOneShotUI(languageManager.instance.IsChinese ? "great" : "speed", isClear: true, Hero);
        public void PlayRandomMenu() => PlayOneShotUI("randomMenu", index: Chance.Range(0, MenuCalls));

        public void PlaySpeak(int index) => PlayOneShotUI("speak", index: index);
        public void PlayerLockRoleSound(int index) => PlayOneShotUI("lockRoleSelect", index: index);
        public void PlayJump(int index) => PlayOneShotUI("jumpSound", index: index);
        public void PlayLaughtPuzzle(int index) => PlayOneShotUI("laught", index: index);
        public void PlayUpgradeRole(int index) => PlayOneShotUI("upgrade", isClear: true, index);

        public void PlayRoleEnter(int roleId) => PlayOneShotUI("roleEnter", index: IndexOf(roleId, ItemIDCustom.Role1));
        public void PlayRoleUnlock(int roleId) => PlayFor("unlock", roleId, ItemIDCustom.Role1);
        public void PlayPetUnlock(int petId) => PlayFor("petUnlock", petId, ItemIDCustom.Pet);
        public void PlayUpgradePet(int petId) => PlayFor("petUpgrade", petId, ItemIDCustom.Pet);
        public void PlaySelectPet(int petId) => PlayFor("petSelect", petId, ItemIDCustom.Pet);
        public void PlayEquipmentUnlock(int equipId) => PlayFor("equipmentUpgrade", equipId, ItemIDCustom.Equip_Start);
        public void PlayEquipmentUpgrade(int equipId) => PlayFor("equipmentUpgrade", equipId, ItemIDCustom.Equip_Start);
        public void PlaySkillSound(int skillId) => PlayFor("skillAudio", skillId, ItemIDCustom.Skill);

        public void PlayEquipmentSelect(int equipID, int rebornID) =>
            PlayOneShotUI("equipmentSelect", isClear: true, rebornID + EquipmentStages * equipID);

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
            PlayOneShotUI("resurrect", index: Hero);
            music.CallAfter(MusicAfterRevival, music.PlayBGM);
        }

        public void PlayerRoleSound(int roleId, int skinId = 0)
        {
            if (music.canPlayRoleSelect)
            {
                PlayOneShotUI("roleSelect", isClear: true, roleId);
                music.SetCanPlay(PlayCDType.RoleSelect);
            }
        }

        public void PlayRoleUpGradeSound(int roleIndex)
        {
            if (music.canPlayRoleUpGrade)
            {
                PlayOneShotUI("skilllevelup", isClear: true, roleIndex);
                music.SetCanPlay(PlayCDType.RoleUpGrade);
            }
        }
    }

    private static void PlayFor([Names<SoundTable>] string key, int id, ItemIDCustom first) => PlayOneShotUI(key, isClear: true, IndexOf(id, first));

    /// <summary>Callers pass an item id or an index.</summary>
    private static int IndexOf(int id, ItemIDCustom first) => id >= (int)first ? id - (int)first : id;
}
