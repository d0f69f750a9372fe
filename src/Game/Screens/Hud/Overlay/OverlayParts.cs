namespace Tumbleway.Game;

/// <summary>What the gameplay asks of the overlay and one of the overlay's parts does.</summary>
public static class OverlayParts
{
    private const int DropSwaps = 5;
    private const int DropCallsIndex = 2;
    private const int MostDropCalls = 69;

    extension(GameRunUI overlay)
    {
        /// <summary>The index of the hero who was the first to help in this run; -1 if none did.</summary>
        public int curGameFirstHelpRoleIndex => overlay.Assist.testcurGameFirstHelpRoleIndex;

        public float flyTime => overlay.Skateboard.flyTime;
        public SceneObject missionTips => overlay.Delivery.Owner;

        /// <summary>Whether the mech may change its form now.</summary>
        public bool UseSkill() => overlay.m_skillUI.m_buttonSkillMech?.SliderUseSkill() ?? true;

        /// <summary>As if the player had pressed the mech's button, once it has rested.</summary>
        public void CallMech()
        {
            if (overlay.m_skillUI.m_buttonSkillMech is { m_time: <= 0 } button && button.isGet())
            {
                button.OnClickSkill();
            }
        }

        public void SetMechaEndCDTime(bool isSpent = true) => overlay.m_skillUI.m_buttonSkillMech?.SetMechaEndCDTime(isSpent);

        /// <param name="callBack">Runs if no other hero takes over.</param>
        public void ShowRelay(CallBack_Void callBack) => overlay.m_gameRunRelay.Show(callBack);

        public void RefreshBox() => overlay.Chests.RefreshBox();
        public void ShowBoxProgress(bool isshow) => overlay.Chests.ShowBoxProgress(isshow);
        public void ShowBoxFull() => overlay.Chests.ShowBoxFull();
        public void OnBoxStartFly() => overlay.Chests.OnBoxStartFly();
        public void OnShowChrisShoesFly(Vector3 screenPoint) => overlay.Chests.OnShowChrisShoesFly(screenPoint);

        public void objectShow(SceneObject part) => part.Active = true;
        public void objectHide(SceneObject part) => part.Active = false;

        public int GetHelpRoleIndex() => overlay.Assist.GetHelpRoleIndex();
        public void RandomHelpRole(Action<int>? callback) => overlay.Assist.RandomHelpRole(callback);
        public void ResetHelpRoleData() => overlay.Assist.ResetHelpRoleData();

        public void ShowSurplusDistance(bool isShow) => overlay.Delivery.ShowSurplusDistance(isShow);

        /// <summary>Nine small prizes, a little shuffled; null once the run has had enough of them.</summary>
        public int[]? fromUI_getDropCalls()
        {
            if (GameDataManager.getVali(G_DataType.RedEnvelope, DropCallsIndex) > MostDropCalls)
            {
                return null;
            }

            int[] drops = [3, 3, 2, 2, 1, 1, 1, 1, 1];
            for (var swap = 0; swap < DropSwaps; swap++)
            {
                var (one, other) = (Chance.Range(0, drops.Length), Chance.Range(0, drops.Length));
                (drops[one], drops[other]) = (drops[other], drops[one]);
            }
            return drops;
        }
    }
}
