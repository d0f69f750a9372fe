using static Tumbleway.Game.MusicManager;

namespace Tumbleway.Game;

/// <summary>The sounds of the menus, by name.</summary>
public static class InterfaceSounds
{
    private const int CoinShowerCount = 15;
    private const float CoinShowerInterval = 0.05f;

    extension(MusicManager music)
    {
        public void PlayButtonClick() => PlayOneShotUI("buttonClick");
        public void PlayAlert() => PlayOneShotUI("Alert");
        public void PlayUniversalView() => PlayOneShotUI("m_universalViewClip");
        public void PlayStore() => PlayOneShotUI("store");
        public void PlayCollection() => PlayOneShotUI("collection");
        public void PlayLoadingEnd() => PlayOneShotUI("loadingEnd");
        public void PlayEquipmentAnimation() => PlayOneShotUI("m_equipmentanimation");
        public void PlayBoxDropSound() => PlayOneShotUI("boxDropSound");
        public void PlayBoxopenSoundmoney() => PlayOneShotUI("boxOpenSound1");
        public void PlayBoxopenSoundrole() => PlayOneShotUI("boxOpenSound2");
        public void PlayShipUpgrade() => PlayOneShotUI("shipUpgradeButton");
        public void PlayFishCoin() => PlayOneShotUI("fishCoin");

        public void PlayUpgradeMenu() => PlayOneShotUI("upgradeMenu", isClear: true);
        public void PlayTreasureBoxEffect() => PlayOneShotUI("treasureBox", isClear: true);
        public void PlayFishSuccess() => PlayOneShotUI("fishSuccess", isClear: true);
        public void PlayGameOver() => PlayOneShotUI("gameoverClip", isClear: true);
        public void PlayGetReward() => PlayOneShotUI("getRewardClip", isClear: true);
        public void PlaySevendayReward() => PlayOneShotUI("DailySignIn", isClear: true);
        public void PlayPackageOpen(int index) => PlayOneShotUI("packageAudio", isClear: true, index);

        public void PlayOpenLuckWheel() => PlayOneShotGame("LightPuzzleUI");
        public void PlayLuckWheelRotate() => PlayOneShotGame("luckWheelRotate");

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
