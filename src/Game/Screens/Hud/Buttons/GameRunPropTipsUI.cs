namespace Tumbleway.Game;

/// <summary>Names a prop and the seconds it has left.</summary>
public sealed class GameRunPropTipsUI : Component
{
    public Label m_textName = null!;
    public Label m_textTime = null!;
    [Names<LangVersionItem>] public string m_stringTipsFormat = "{0}倒计时:";

    private Item? m_item;

    /// <param name="prop">None keeps the last one.</param>
    public void Show(Item? prop)
    {
        Owner.Active = false;
        m_item = prop ?? m_item;
        RefreshName();
    }

    public void RefreshName()
    {
        if (m_item is not null)
        {
            m_textName.Text = GameHelper.Format(m_stringTipsFormat, GameHelper.GetStrByCHS(m_item.name));
        }
    }

    public void Hide()
    {
        Owner.Active = false;
        TweenPlayer.RewindAll(Owner);
    }

    public void RefreshTime(float seconds)
    {
        Owner.Active = seconds > 0;
        m_textTime.SetNumber((int)seconds);
    }
}
