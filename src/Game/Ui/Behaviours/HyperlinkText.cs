namespace Tumbleway.Game;

/// <summary>
/// The line of two links, to the user agreement and to the privacy policy. Each opens its text in the general dialog.
/// </summary>
public sealed class HyperlinkText : Component
{
    public static void OpenUserTerms() => Open("KeyUserTerms", "KeyUserTermsText");

    public static void OpenPrivacyPolicy() => Open("KeyPrivacyPolicy", "KeyPrivacyPolicyText");

    public void OnClickUserTerm() => OpenUserTerms();

    public void OnClickPrivacy() => OpenPrivacyPolicy();

    private static void Open(string title, string text) =>
        UIUniversalView.Show(title, text, "", "KeyOK", "KeyOK", _ => UIUniversalView.Hide());
}
