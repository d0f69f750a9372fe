/*
 * Searches the C# files under src/Game for string literals that a player could see and requires a
 * row in the language table for them. The patterns below sort the literals: developer messages
 * drop out first, then interpolated strings, and what remains counts if it looks like a text key
 * or a displayed Chinese text.
 */
using System.Text.RegularExpressions;

namespace Tumbleway.Game.Tests;

/// <summary>Reads the game's source for texts that a player could meet untranslated.</summary>
public class TextsInCodeTests : GameTest
{
    private static readonly Regex Literal = new(@"\$?""((?:[^""\\\n]|\\.)*)""");
    /// <summary>
    /// KeyTips matches, while Keyboard does not, since a capital must follow Key.
    /// </summary>
    private static readonly Regex Key = new(@"^(Key[A-Z]\w*|KEY\w+)$");
    private static readonly Regex ShowsText = new(@"ShowAlertTip|GetStrBy|GetValueBy|GameHelper\.Format|\.Text\b|UIUniversalView\.Show");
    private static readonly Regex ForDevelopers = new(@"Log\w*[.(]|throw ");

    [Fact]
    public void EveryKeyAndEverySourceTextThatIsShownHasARow()
    {
        var texts = new SceneObject().Add<languageManager>();
        var source = Path.Combine(Content.Folder, "..", "src", "Game");

        // Cutting at semicolons that end a line keeps a literal together with the call around it,
        // which ForDevelopers and ShowsText need to judge it.
        var found = (
            from file in Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
            from statement in File.ReadAllText(file).Split(";\n")
            where !ForDevelopers.IsMatch(statement)
            from Match literal in Literal.Matches(statement)
            where literal.Value[0] != '$'
            let text = literal.Groups[1].Value
            where Key.IsMatch(text) || IsShownSourceText(text, statement)
            select (File: Path.GetFileName(file), Text: text)).ToList();

        // These two known uses prove that the search still finds both kinds; with a wrong folder
        // or pattern, the list of lacking rows would be empty and pass.
        Assert.Contains(found, use => use.Text == "KeyTips");
        Assert.Contains(found, use => use.Text == WordConfigUI.FRAGMENT_NOT_ENOUGH);
        var lacking = found.Where(use => !texts.HasRow(use.Text)).Distinct().ToList();
        Assert.True(lacking.Count == 0, "These need a row in languageConfig:\n" + string.Join('\n', lacking));
    }

    /// <summary>Other Chinese texts name objects, clips and fields; those never end like a sentence.</summary>
    private static bool IsShownSourceText(string text, string statement) =>
        languageManager.HasChinese(text) && (text[^1] is '！' or '!' or '？' or '?' or '。' || ShowsText.IsMatch(statement));
}
