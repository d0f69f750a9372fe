namespace Tumbleway.Game;

/// <summary>Calls of the gameplay for which the overlay has no widget. At most they leave a line in the developer's log.</summary>
public static class OverlayHooks
{
    extension(GameRunUI overlay)
    {
        public static void SetMissionGroup() { }
        public static int getPassiveSkillID() => -1;

        /// <summary>The goal of a mission level, or the word whose letters lie on an endless road.</summary>
        public void ShowTargetPanel(bool isShow)
        {
            overlay.Target.Owner.Active = isShow;
            overlay.m_gameRunWordUI.Owner.Active = isShow && LevelModelManager.Instance is null && !DataController.isPkMode;
            if (isShow)
            {
                overlay.Target.init();
            }
            if (overlay.m_gameRunWordUI.Owner.Active)
            {
                overlay.m_gameRunWordUI.InitCloneWord();
            }
        }

        /// <summary>The hero has picked up a letter.</summary>
        public void SetWordMessage(string letter) => overlay.m_gameRunWordUI.SetWord(letter);

        public void ShowCombo(ComboType type, int comboTime, int score) { }
        public void refreshRedPaper() { }

        public void switchRole() => BriscoLog.Error("switchRole");
        public void ShowWaterAnima(float time) => BriscoLog.Error("ShowWaterAnima");
        public void ShowTargetEnemy(Vector3 position, int distance) => BriscoLog.Error($"ShowTargetEnemy: {position} {distance}");
        public void ShowTargetEnemy(int distance) => BriscoLog.Error("ShowTargetEnemy ");
        public void PlayBingGanAni(string temp) => Log.d("PlayBingGanAni");

        /// <summary>Food bursts into coins where it was picked up.</summary>
        public void ShowGold50(SceneObject food) => overlay.Numbers.ShowGold50(food);

        public void ShowRandomMissionAward(RandomMissionType type) => BriscoLog.Log("ShowRandomMissionAward ");
        public void ShowBlankView(float time) => BriscoLog.Log("ShowBlankView");
        public void ShowBlackView(float time) => BriscoLog.Error("ShowBlackView");
        public void SetTrail(Vector3 position, int trailId) => BriscoLog.Error("SetTrail");
        public void PlayBoxAni() => BriscoLog.Log("PlayBoxAni");
        public void HideCombo() => BriscoLog.Error("HideCombo");

        public void SetPropInfo(string spriteName) => overlay.RaceProp.Show(spriteName);
        public void SetEnemyShow(bool isShow) => BriscoLog.Log("SetEnemyShow");
        public void HideProp(bool hide) => BriscoLog.Log($"HideProp hide {hide}");
        public void CreateClick(Vector3 position, int id, float time) => BriscoLog.Log("CreateClick ");
        public void ClickTheItem(int id) => BriscoLog.Log("ClickTheItem");
        public void showEndlessTargetRed(int num) => BriscoLog.Log("showEndlessTargetRed");
        public void syncEndlessRed() => BriscoLog.Log("syncEndlessRed");
        public void ShowUsePetSkill() => BriscoLog.Log("ShowUsePetSkill");
        public void showUIPoint(int point) => BriscoLog.Log("showUIPoint");
        public void showEndlessTargetCalls(int num) => BriscoLog.Log($"showEndlessTargetCalls {num}");
        public void ShowEndlessTarget() => BriscoLog.Log("ShowEndlessTarget");
        public void ShowBrokenSmoke(Vector3 position) => BriscoLog.Log("ShowBrokenSmoke");
        public void SetSkillBtnvisiable(bool visible) => BriscoLog.Log("SetSkillBtnvisiable");
        public void SetBufferBtnVisiable(bool visible) => overlay.RaceProp.Button.Active = visible;
    }
}
