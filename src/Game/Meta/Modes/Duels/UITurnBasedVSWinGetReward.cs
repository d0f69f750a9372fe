namespace Tumbleway.Game;

/// <summary>The bonus of a won duel, below a cover: for all duels to come, a little more strength or more hit points.</summary>
public sealed class UITurnBasedVSWinGetReward : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UITurnBasedVSWinGetReward";

    public SceneObject m_objectHP = null!;
    public SceneObject m_objectAttack = null!;
    public Label What = null!;
    public SceneObject Next = null!;
    public ScratchReveal Scratch = null!;

    /// <summary>Counts one bonus, while there is room for its kind.</summary>
    /// <returns>True for hit points.</returns>
    public static bool Draw()
    {
        var isHealth = TurnBasedData.s_addAttack >= TurnBasedData.MostBonuses
            || (TurnBasedData.s_addHP < TurnBasedData.MostBonuses && Chance.Happens(0.5f));
        (TurnBasedData.s_addHP, TurnBasedData.s_addAttack) = isHealth
            ? (TurnBasedData.s_addHP + 1, TurnBasedData.s_addAttack)
            : (TurnBasedData.s_addHP, TurnBasedData.s_addAttack + 1);
        return isHealth;
    }

    public static void Show(bool isHealth) => GameHelper.ShowPanelPoor<UITurnBasedVSWinGetReward>(c_name).init(isHealth);

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        GameOverTurnBased.GoHome();
    }

    void IPreviewed.Preview() => init(Draw());

    private void init(bool isHealth)
    {
        (m_objectHP.Active, m_objectAttack.Active) = (isHealth, !isHealth);
        What.Text = isHealth
            ? GameHelper.Format("ArenaMoreHealth", TurnBasedData.s_addHP)
            : GameHelper.Format("ArenaMoreAttack", TurnBasedData.s_addAttack);
        this.RestartRoutine(RefreshEraser1());
    }

    private IEnumerator<Wait> RefreshEraser1()
    {
        What.Owner.Active = Next.Active = false;
        Scratch.Close();
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.For(Scratch.Open());
        What.Owner.Active = Next.Active = true;
        MusicManager.PlayOneShotUI("upgradeChime");
    }
}
