namespace Tumbleway.Game;

/// <summary>The menus' answers to the mission levels.</summary>
public sealed class LevelModelInterface : ModelLevelInterface
{
    private static LTUIInterface Shell => LTUIInterface.instance;

    public void EnterModelLevel()
    {
        FishManager.instance.clearFishData();
        Shell.GoToLevelModelScene();
    }

    public void EndEndless() => Shell.GotoGameScene();

    public void OnGameOver(int target)
    {
        RunSettlement.Settle();
        RoleManager.instance.curFreeRoleID = 0;
        PushUI.Hide(false);
        GameRunUI.Hide();
        Shell.mInf?.EndGame();
        Shell.GotoMenuScene(target);
        GameRunUI.instance.OrNull()?.ResetHelpRoleData();
    }

    public void ShowTurnBased(Action callback) => UITurnBased.Show(callback);

    public void BackToMenu() => UIMain.ShowAgain();

    public void ShowUpgradeAll() => GrowthOffer.Open();

    public bool DropBox() => DataController.instance.ShowDropBox(false);

    public string GetDropBoxRate() => DataController.instance.GetDropBoxRate();

    public void startSpeak(int speakId, CallBack_Void_B? callback) => UISpeak.Show(speakId, callback);

    public void HideSpeak() => UISpeak.Hide();

    public void ShowVIP(PayPosCustom payPos, int level, int depth) => UIVIP.Show(level, depth);

    public void ShowPackageRole() => UIPackageBasic.Show(OfferPanel.UIPackageRole);

    public void ShowRandomPackage() => UIHelper.OnClickRandomPackageOnline();

    public float CalcRewardResult(float reward) => AdditionManager.instance.CalcRewardResult(reward);

    public float CalcDropPrababityResult(float percent) => AdditionManager.instance.CalcDropPrababityResult(percent);

    public int CalcDropAddResult(int count) => AdditionManager.instance.CalcDropResult(count);

    public bool isGuiding(SceneObject guided) => guided.Require<GuidManager>().isGuiding();

    public void ShowGuidNextStep(SceneObject guided) => guided.Require<GuidManager>().ShowNextStep();

    public bool isShoot(int levelType) => Shell.mInf?.isShoot(levelType) ?? false;

    public bool isTouchEnmey() => Shell.mInf?.isTouchEnemyUI() ?? false;

    public bool isRun() => Shell.mInf?.isRun() ?? true;

    public void initModel(SceneObject slot, Item item) => slot.Require<UIModelHelper>().init(item);

    public void setParticle(SceneObject slot, int layer) => slot.Require<UIModelHelper>().SetParticalSystem(layer);

    public void modelLevelPushHlper(SceneObject block, bool isRole, string start, CallBack_Void callback) =>
        block.Require<ModelLevelPushHelper>().init(isRole, start, callback);

    /// <summary>The hub and all that is open over it, as any screen that stayed behind the run would lead back to the hub.</summary>
    public void HideMain()
    {
        GameHelper.s_listPanel.ToList().ForEach(static panel => GameHelper.HidePanelPoor(panel));
        UIMain.Hide();
    }

    public void StopUIAudio() => MusicManager.StopUI();

    public void SaveDataMain()
    {
        if (RoleManager.instance.getRoleAttr(UIMain.s_roleItemID) is { } hero && hero.isGet())
        {
            RoleManager.instance.curRoleID = hero.itemID;
        }
        DataController.instance.SaveGameData();
    }
}
