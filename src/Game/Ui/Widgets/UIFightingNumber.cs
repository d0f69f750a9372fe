namespace Tumbleway.Game;

/// <summary>Shows a new fighting value counting up, for as long as its tween lasts.</summary>
public sealed class UIFightingNumber : Component
{
    public UITextAdd m_numberFighting = null!;
    public TweenPlayer m_animation = null!;

    public void init(int number)
    {
        Owner.Active = true;
        m_numberFighting.init(number);
        m_animation.Restart();
        TweenPlayer.RestartAll(m_numberFighting.Owner);
        this.CancelCall(nameof(invoke_hide));
        this.CallAfter(m_animation.Delay + m_animation.Duration, invoke_hide);
    }

    private void invoke_hide() => Owner.Active = false;
}
