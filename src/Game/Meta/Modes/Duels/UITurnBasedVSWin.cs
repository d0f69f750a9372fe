namespace Tumbleway.Game;

/// <summary>A won duel in the arena: the tier's bar grows, and then comes the bonus. Both are counted before it shows.</summary>
public sealed class UITurnBasedVSWin : Panel<UITurnBasedVSWin>, IPreviewed
{
    public const string c_name = "UITurnBasedVSWin";

    public Image m_imageLevel = null!;
    public Label TierName = null!;
    public Label m_textLevel = null!;
    public Slider m_sliderLevel = null!;
    public HeroPortrait Hero = null!;

    /// <summary>The player has come to a new tier.</summary>
    public SceneObject NewTier = null!;

    public static void Show()
    {
        RunSettlement.Settle();
        GameHelper.ShowPanelPoor<UITurnBasedVSWin>(c_name).Refresh(DuelPrize.IsNewTier);
        Readiness.Show();
    }

    public void Refresh(bool isNewTier)
    {
        var info = TurnBasedData.s_levelInfo;
        GameHelper.SetSpriteCustom(m_imageLevel, info[1]);
        TierName.Text = GameHelper.GetStrByCHS(info[1]);
        UITurnBasedArena.ShowProgress(m_sliderLevel, m_textLevel);
        NewTier.Active = isNewTier;
        Hero.Show(GameDataManager.getCurrentRoleId());
    }

    public void OnClickGetReward()
    {
        GameHelper.HidePanelPoor(c_name);
        if (DuelPrize.Drops is [])
        {
            UITurnBasedVSWinGetReward.Show(DuelPrize.IsHealth);
        }
        else
        {
            GameOverTurnBased.OpenChest();
        }
    }

    public void OnClose() => OnClickGetReward();

    void IPreviewed.Preview() => Refresh(isNewTier: true);
}
