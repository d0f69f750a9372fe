namespace Tumbleway.Game;

/// <summary>In English, shows words that promise something free in a label of their own.</summary>
public sealed class tempSwitchTex : Component
{
    /// <summary>The screen gets this long to set its words first.</summary>
    private const float SettleSeconds = 0.1f;

    public Label OriText = null!;
    public Label SpecialText = null!;

    public void Refresh()
    {
        if (GameHelper.judgeLanType(Language.English))
        {
            SpecialText.Text = OriText.Text;
            ShowSpecial(OriText.ShownText.Contains("Free"));
        }
    }

    protected override void Created() => ShowSpecial(false);

    protected override void Activated() => this.CallAfter(SettleSeconds, Refresh);

    private void ShowSpecial(bool isSpecial) => (SpecialText.IsOn, OriText.IsOn) = (isSpecial, !isSpecial);
}
