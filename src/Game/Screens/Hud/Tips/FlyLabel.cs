namespace Tumbleway.Game;

/// <summary>A label that shows one of the fans' cheers by chance, at its start and whenever it is asked.</summary>
public sealed class FlyLabel : Component
{
    private const int LineCount = 16;

    /// <summary>Keys of the language table.</summary>
    [Names<LangVersionItem>] public List<string> m_string = [.. Enumerable.Range(1, LineCount).Select(number => $"FanLine{number}")];

    public Label m_label = null!;

    public void playFly() => m_label.Text = Chance.Pick(m_string);

    protected override void Started() => playFly();
}
