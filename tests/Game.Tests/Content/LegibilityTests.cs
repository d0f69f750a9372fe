namespace Tumbleway.Game.Tests;

public class LegibilityTests : GameTest
{
    public static TheoryData<string> Languages => ["en", "zh-CN", "zh-TW", "ja", "ru", "pt", "id"];

    [Theory]
    [MemberData(nameof(Languages))]
    public void NoTextOfAnyPanelOverflowsItsBox(string language)
    {
        Speak(language);

        var overflowing =
            from path in TemplateCheck.AllPaths()
            where path.StartsWith("UI/")
            from label in Template.Require(path).Root.GetAllInChildren<Label>(includeInactive: true)
            where label.Overflows
            select $"{label.Owner.Path}: \"{label.ShownText}\" in {label.Layout.Size}";

        Assert.True(!overflowing.Any(), string.Join('\n', overflowing));
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void NoTextThatAPanelFillsInOverflowsItsBox(string language)
    {
        Device.Language = language;
        var overflowing = new List<string>();
        foreach (var path in TemplateCheck.AllPaths().Where(path => Template.Require(path).Root.Get<IPreviewed>() is not null))
        {
            Restart();
            var labels = GameSetup.PreviewPanel(path).GetAllInChildren<Label>();
            overflowing.AddRange(labels.Where(label => label.Overflows).Select(label => $"{label.Owner.Path}: \"{label.ShownText}\""));
        }

        Assert.True(overflowing.Count == 0, string.Join('\n', overflowing));
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void TheFontsHaveEveryCharacterOfTheTexts(string language)
    {
        var table = Speak(language);

        var lacking =
            from row in table.LanguageConfList
            from character in Lettering.Missing(row.In(table.curLanguageType))
            select $"{row.langKey}: {character} (U+{character.Value:X4})";

        Assert.True(!lacking.Any(), "Reword these, or add them to RARE in art/fonts/cut_fonts.py:\n" + string.Join('\n', lacking));
    }

    private static languageManager Speak(string language)
    {
        Device.Language = language;
        return new SceneObject().Add<languageManager>();
    }
}
