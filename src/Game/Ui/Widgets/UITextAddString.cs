namespace Tumbleway.Game;

/// <summary>Types a text into a label, one character after the other.</summary>
public sealed class UITextAddString : Component
{
    public Label m_text = null!;

    /// <summary>Seconds for each character.</summary>
    public float m_Ftime = 0.05f;

    private string m_stringContent = "";

    public void init(string content)
    {
        m_stringContent = GameHelper.GetStrByCHS(content);
        (m_text.Text, m_text.Verbatim) = ("", true);
        RefreshText();
    }

    public void RefreshText() => this.RestartRoutine(Type());

    private IEnumerator<Wait> Type()
    {
        for (var length = 1; length <= m_stringContent.Length; length++)
        {
            m_text.Text = m_stringContent[..length];
            yield return Wait.Seconds(m_Ftime);
        }
    }
}
