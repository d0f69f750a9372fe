namespace Tumbleway.Game;

/// <summary>A label that shows one of the fans' cheers by chance, at its start and whenever it is asked.</summary>
public sealed class FlyLabel : Component
{
    private const int LineCount = 16;

    /// <summary>Keys of the language table.</summary>
    [Names<LangVersionItem>] public List<string> m_string = [.. Enumerable.Range(1, LineCount).Select(number => $"FanLine{number}")];

    public Label m_label = null!;

    /// <summary>Shows one of these, if there is one.</summary>
    public Image? speaker;
    [Names<Sprite>] public string[] speakers = [];

    public void playFly()
    {
        m_label.Text = Chance.Pick(m_string);
        if (speakers.Length > 0)
        {
            GameHelper.SetSpriteCustom(speaker, Chance.Pick(speakers));
        }
    }

    protected override void Started() => playFly();
}
