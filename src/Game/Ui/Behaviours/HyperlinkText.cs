using System.Text;
using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>
/// A text with links, written as <c>&lt;a href=target&gt;words&lt;/a&gt;</c>. Their words are blue, and can be pressed in each row that
/// they stand in. Without a text of its own it leads to the user agreement and to the privacy policy.
/// </summary>
public sealed partial class HyperlinkText : Component
{
    private const string Blue = "<color=#1656BE>";
    private const string EndOfBlue = "</color>";

    /// <summary>Units that a finger needs.</summary>
    private const float LeastHeight = 76;

    /// <summary>Where the words go.</summary>
    public Label Words = null!;

    /// <summary>The key of a text with links.</summary>
    [Names<LangVersionItem>] public string Content = "";

    public string mLink1 = "terms";
    public string mLink2 = "privacy";

    private readonly List<(string Target, int Start, int End)> m_HrefInfos = [];
    private (string Language, Vector2 Size) shown;

    /// <summary>Raised by the first link, with its target.</summary>
    public event Action<string>? onHrefClick;

    /// <summary>Raised by every later link.</summary>
    public event Action<string>? onHrefClick2;

    public static void OpenUserTerms() => Open("KeyUserTerms", "KeyUserTermsText");

    public static void OpenPrivacyPolicy() => Open("KeyPrivacyPolicy", "KeyPrivacyPolicyText");

    /// <summary>Two links between a child and the grown-ups' texts.</summary>
    public string GetHyperlinkInfo() =>
        $"<a href={mLink1}>{GameHelper.GetStrByKey("KeyUserTerms")}</a>     <a href={mLink2}>{GameHelper.GetStrByKey("KeyPrivacyPolicy")}</a>";

    /// <summary>The text with its links in blue. Where they stand is noted.</summary>
    public string GetOutputText(string text)
    {
        m_HrefInfos.Clear();
        var (output, letters, copied) = (new StringBuilder(), 0, 0);
        foreach (Match link in Links().Matches(text))
        {
            var (before, words) = (text[copied..link.Index], link.Groups[2].Value);
            letters += CountLetters(before);
            m_HrefInfos.Add((link.Groups[1].Value, letters, letters += CountLetters(words)));
            output.Append(before).Append(Blue).Append(words).Append(EndOfBlue);
            copied = link.Index + link.Length;
        }
        return output.Append(text, copied, text.Length - copied).ToString();
    }

    protected override void Activated()
    {
        if (Content == "")
        {
            onHrefClick += OnClickUserTerm;
            onHrefClick2 += OnClickPrivacy;
        }
        Refresh();
    }

    protected override void Step()
    {
        if (shown != (Lettering.Language, Words.Layout.Size))
        {
            Refresh();
        }
    }

    protected override void Deactivated()
    {
        onHrefClick -= OnClickUserTerm;
        onHrefClick2 -= OnClickPrivacy;
    }

    [GeneratedRegex(@"<a href=([^>\s]+)>(.*?)</a>")]
    private static partial Regex Links();

    private static int CountLetters(string text) => text.EnumerateRunes().Count();

    private static void OnClickUserTerm(string target) => OpenUserTerms();

    private static void OnClickPrivacy(string target) => OpenPrivacyPolicy();

    private static void Open(string title, string text) =>
        UIUniversalView.Ask(title, text, "", "KeyOK", "KeyOK", _ => UIUniversalView.Hide());

    private void Refresh()
    {
        shown = (Lettering.Language, Words.Layout.Size);
        Words.Verbatim = true;
        Words.Text = GetOutputText(
            Content == "" ? $"{GameHelper.GetStrByKey("KeyLinksLead")}\n{GetHyperlinkInfo()}" : GameHelper.GetStrByKey(Content));

        Words.Owner.Children.ToList().ForEach(old => old.DestroyNow());
        foreach (var (index, (target, start, end)) in m_HrefInfos.Index())
        {
            Words.BoxesOf(start, end).ForEach(box => Cover(box, target, isFirst: index == 0));
        }
    }

    private void Cover(Rect words, string target, bool isFirst)
    {
        var place = new SceneObject(target, Words.Owner);
        (place.Layout().Size, place.Layout().At) = (words.Size, words.Centre);
        var reach = new SceneObject("Reach", place);
        reach.Layout().Size = Vector2.Max(words.Size, new(0, LeastHeight));
        reach.Add<TouchArea>();
        var link = place.Add<Button>();
        link.Tell(Toll.Wish);
        link.Clicked.Add(() => (isFirst ? onHrefClick : onHrefClick2)?.Invoke(target));
    }
}
