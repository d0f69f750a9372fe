namespace Tumbleway.Game;

/// <summary>Locks a group of price buttons for a moment after any of them was pressed, so that a double click buys once.</summary>
public sealed class ButtonClick : Component
{
    private const float LockSeconds = 0.5f;

    /// <summary>Left empty, the buttons of all price buttons below.</summary>
    public List<Button> m_buttonClick = [];

    private bool[] m_isEnable = [];
    private bool isLocked;

    protected override void Created()
    {
        if (m_buttonClick.Count == 0)
        {
            m_buttonClick = [.. Owner.GetAllInChildren<ButtonPayConfig>(includeInactive: true)
                .Select(price => price.Owner.GetInChildren<Button>(includeInactive: true) ?? price.Owner.GetInParents<Button>())
                .OfType<Button>()];
        }
        m_isEnable = [.. m_buttonClick.Select(button => button.IsOn)];
        m_buttonClick.ForEach(button => button.Clicked.Add(Lock));
    }

    protected override void Activated() => Release();

    protected override void Deactivated() => Release();

    private void Lock()
    {
        isLocked = true;
        m_buttonClick.ForEach(button => button.IsOn = false);
        this.RestartRoutine(ReleaseLater());
    }

    private IEnumerator<Wait> ReleaseLater()
    {
        yield return Wait.RealSeconds(LockSeconds);
        Release();
    }

    private void Release()
    {
        for (var i = 0; isLocked && i < m_buttonClick.Count; i++)
        {
            m_buttonClick[i].IsOn = m_isEnable[i];
        }
        isLocked = false;
    }
}
