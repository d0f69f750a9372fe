namespace Tumbleway.Game;

/// <summary>The menus' answers to the mission levels.</summary>
public sealed class LevelModelInterface : ModelLevelInterface
{
    public void OnGameOver(int target)
    {
        RunSettlement.Settle();
        RoleManager.instance.curFreeRoleID = 0;
        PushUI.Hide(false);
        GameRunUI.Hide();
        LTUIInterface.instance.mInf.EndGame();
        LTUIInterface.instance.GotoMenuScene(target);
        GameRunUI.instance.OrNull()?.ResetHelpRoleData();
    }
}
