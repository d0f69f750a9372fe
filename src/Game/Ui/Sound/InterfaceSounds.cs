using static Tumbleway.Game.MusicManager;

namespace Tumbleway.Game;

/// <summary>The sounds of the menus, by name.</summary>
public static class InterfaceSounds
{
    /// <summary>With every tip that rises. It rests while something better is heard.</summary>
    public const string Hint = "hint";

    internal const string Click = "buttonClick";

    private const int CoinShowerCount = 15;
    private const float CoinShowerInterval = 0.05f;

    extension(MusicManager music)
    {
        public void PlayButtonClick() => PlayVaried(Click);
        public void PlayAlert() => PlayOneShotUI("Alert");
        public void PlayUniversalView() => PlayOneShotUI("m_universalViewClip");
        public void PlayStore() => PlayOneShotUI("store");
        public void PlayCollection() => PlayVaried("collection");
        public void PlayLoadingEnd() => PlayOneShotUI("loadingEnd");
        public void PlayEquipmentAnimation() => PlayOneShotUI("m_equipmentanimation");
        public void PlayBoxDropSound() => PlayVaried("boxDropSound");
        public void PlayBoxopenSoundmoney() => PlayOneShotUI("boxOpenSound1");
        public void PlayBoxopenSoundrole() => PlayOneShotUI("boxOpenSound2");
        public void PlayShipUpgrade() => PlayOneShotUI("shipUpgradeButton");
        public void PlayFishCoin() => PlayOneShotUI("fishCoin");

        public void PlayUpgradeMenu() => PlayOneShotUI("upgradeMenu");
        public void PlayTreasureBoxEffect() => PlayOneShotUI("treasureBox");
        public void PlayFishSuccess() => PlayOneShotUI("fishSuccess");
        public void PlayGameOver() => PlayOneShotUI("gameoverClip");
        public void PlayGetReward() => PlayOneShotUI("getRewardClip");
        public void PlaySevendayReward() => PlayOneShotUI("DailySignIn");
        public void PlayPackageOpen(int index) => PlayOneShotUI("packageAudio", index);

        public void PlayOpenLuckWheel() => PlayOneShotUI("LightPuzzleUI");
        public void PlayLuckWheelRotate() => PlayOneShotUI("luckWheelRotate");

        public IEnumerator<Wait> playCoinDingDingDing()
        {
            for (var i = 0; i < CoinShowerCount; i++)
            {
                music.PlayCoin();
                yield return Wait.Seconds(CoinShowerInterval);
            }
        }
    }
}
