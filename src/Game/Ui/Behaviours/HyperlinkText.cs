namespace Tumbleway.Game;

/// <summary>
/// The line of two links, to the user agreement and to the privacy policy. Each opens its text in the general dialog.
/// </summary>
public sealed class HyperlinkText : Component
{
    public void OnClickUserTerm() => Open("KeyUserTerms", "KeyUserTermsText");

    public void OnClickPrivacy() => Open("KeyPrivacyPolicy", "KeyPrivacyPolicyText");

    private static void Open(string title, string text) =>
        UIUniversalView.Show(title, text, "", "KeyOK", "KeyOK", _ => UIUniversalView.Hide());
}
