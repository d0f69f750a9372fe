namespace Tumbleway.Game;

/// <summary>
/// The way to the special level, which is no step of the journey. After each play one has to wait, or it costs something.
/// </summary>
public sealed class MapItemUISpecial : Component
{
    private const string NextPlayKey = "Map_special_Time";

    /// <summary>The levels that have to be passed before it shows.</summary>
    public int m_levelID;

    public TypeSpecial m_type;

    /// <summary>The wait between two plays.</summary>
    public int m_minute;

    public UITimer m_timer = null!;

    /// <summary>What a play costs, if it costs something.</summary>
    public int m_itemID;

    public int m_itemConsumeCount;

    /// <summary>Parts the saved values of several such buttons.</summary>
    public int key;

    private bool m_isOpen;

    public enum TypeSpecial
    {
        Time = 0,
        ItemConsume = 1,
    }

    public static int m_level => (int)TypeLevelSpecial.特殊关卡;

    private string FirstPlayKey => $"Map_Special{key}";

    /// <summary>It stays away as long as the level has no road.</summary>
    public void init()
    {
        Owner.Active = ModelLevelCompleteManager.LevelsPassed >= m_levelID && ModelLevelManager.instance.FaultOf(m_level) is null;
        if (Owner.Active)
        {
            m_isOpen = PlayerUtils.GetBool(FirstPlayKey, defaultValue: true);
            Refresh();
        }
    }

    public void Refresh()
    {
        var waits = m_type == TypeSpecial.Time && m_minute >= 1 && !m_isOpen;
        m_timer.Owner.Active = waits;
        if (waits)
        {
            // A clock that was set back makes the wait no longer than it is.
            var longest = Clock.Now.AddMinutes(m_minute);
            var end = GameHelper.getTimeByKey(NextPlayKey, longest);
            m_timer.init(Open, null, end < longest ? end : longest);
        }
    }

    public void OnClickStartGame()
    {
        if (m_type == TypeSpecial.ItemConsume && ItemManager.instance.GetItem(m_itemID) is var item && item.Count < m_itemConsumeCount)
        {
            UIManager.instance.Tips.ShowRefusal(item.LocalName() + GameHelper.GetStrByCHS("数量不足"));
        }
        else if (m_type == TypeSpecial.ItemConsume || m_minute <= 0 || m_isOpen)
        {
            UI_ModelLevelShowPanel.Show(m_level, callback_startGame);
        }
        else
        {
            GameHelper.ShowRefusal("EchoRests");
        }
    }

    /// <summary>The same where the button sits on the hub.</summary>
    public void OnClickStartGameMain()
    {
        ModelLevelUIController.ModelLevelImpl.SaveDataMain();
        OnClickStartGame();
    }

    private void Open()
    {
        m_isOpen = true;
        Refresh();
    }

    private void callback_startGame()
    {
        LevelMapUI.Hide();
        using (Settings.Together())
        {
            if (m_type == TypeSpecial.ItemConsume)
            {
                ItemManager.instance.UseItemWithoutLog(m_itemID, m_itemConsumeCount);
            }
            else
            {
                PlayerUtils.Save(FirstPlayKey, false);
                GameHelper.setTimeByKey(NextPlayKey, Clock.Now.AddMinutes(m_minute));
            }
        }
        ModelLevelUIController.ModelLevelImpl.HideMain();
        ModelLevelManager.instance.CurLevelID = m_level;
        GameDataManager.setVal(G_DataType.Game_Level, m_level);
        GameDataManager.SetGameMode((int)GameModel.Boss);
        ModelLevelUIController.ModelLevelImpl.EnterModelLevel();
    }
}
