namespace Tumbleway.Game;

/// <summary>On a panel's root: plays a tween when the panel opens, and backwards before it is hidden.</summary>
public sealed class UITweenHelperClose : Component
{
    public TweenPlayer? m_animation;

    private string m_stringName = "";
    private bool m_isDestroy;

    private bool IsClosing => this.IsCallPending(nameof(invoke_close));

    /// <summary>Ignored while a close is under way.</summary>
    public void Close(string name, bool isDestroy)
    {
        if (IsClosing)
        {
            return;
        }
        (m_stringName, m_isDestroy) = (name, isDestroy);
        if (m_animation is null)
        {
            Log.Error($"name: {name} 关闭脚本异常 ");
            invoke_close();
            return;
        }
        m_animation.PlayBackwards();
        this.CallAfter(m_animation.Duration + m_animation.Delay, invoke_close);
    }

    /// <summary>A panel that is shown again while it closes stays open.</summary>
    public void CancelClose()
    {
        this.CancelCall(nameof(invoke_close));
        m_animation?.PlayForward();
    }

    protected override void Activated()
    {
        if (m_animation is null)
        {
            Log.Error($"name: {Owner.Name} 打开脚本异常 ");
        }
        CancelClose();
    }

    private void invoke_close() => UIManager.instance.HidePanel(m_stringName, m_isDestroy);
}
