namespace Tumbleway.Game;

/// <summary>A label that shows one of its lines by chance, at its start and whenever it is asked.</summary>
public sealed class FlyLabel : Component
{
    public List<string> m_string = [];
    public Label m_label = null!;

    public void playFly() => m_label.Text = m_string.Count > 0 ? Chance.Pick(m_string) : "";

    protected override void Started() => playFly();
}
