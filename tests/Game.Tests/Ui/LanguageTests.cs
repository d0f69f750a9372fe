namespace Tumbleway.Game.Tests;

public class LanguageTests : GameTest
{
    private static readonly Language[] Written =
    [
        Language.Chinese, Language.ChineseTraditional, Language.English, Language.Japanese,
        Language.Russian, Language.Portuguese, Language.Indonesian,
    ];

    [Theory]
    [InlineData("zh-CN", Language.Chinese)]
    [InlineData("zh-Hant-HK", Language.ChineseTraditional)]
    [InlineData("zh-TW", Language.ChineseTraditional)]
    [InlineData("pt-BR", Language.Portuguese)]
    [InlineData("pl", Language.Polish)]
    [InlineData("el-GR", Language.English)]
    [InlineData("de", Language.English)]
    public void TheLanguageFollowsTheSystem(string tag, Language expected) => Assert.Equal(expected, languageManager.Choose(tag));

    [Fact]
    public void ASourceTextNamesItsFirstRowButReadsItsLastAndEmptyCellsAreEnglish()
    {
        WriteContent("data/languageConfig.xml", """
            <ArrayOfLangVersionItem>
              <LangVersionItem><langKey>One</langKey><CHS>好</CHS><EN>Good</EN></LangVersionItem>
              <LangVersionItem><langKey>Two</langKey><CHS>好</CHS><EN>Fine</EN><RUSSI>Ладно</RUSSI></LangVersionItem>
            </ArrayOfLangVersionItem>
            """);
        Device.Language = "ru";
        var texts = new SceneObject().Add<languageManager>();

        Assert.Equal(("One", "Good", "Ладно"), (texts.GetKeyByCHS("好"), GameHelper.GetStrByCHS("好"), texts.GetLanguageStrByCHS("好")));
        Assert.Equal("坏", texts.GetLanguageStrByCHS("坏"));
        ExpectError("The Key坏");
    }

    [Fact]
    public void EveryRowHasItsOwnKeyAndAllSevenWordingsWithTheSamePlaceholders()
    {
        var rows = new SceneObject().Add<languageManager>().LanguageConfList;
        var faults =
            from row in rows
            from language in Written
            where row.Cell(language) == "" || Placeholders(row.Cell(language)) != Placeholders(row.EN)
            select $"{row.langKey} in {language}";
        var doubled = rows.CountBy(row => row.langKey).Where(key => key.Value > 1).Select(key => $"{key.Key} twice");

        Assert.Equal("", string.Join('\n', faults.Concat(doubled)));
    }

    [Fact]
    public void EveryTextOfATemplateOrAStoryLineHasARow()
    {
        StartServices();
        var labels =
            from path in TemplateCheck.AllPaths()
            where path != "UI/Kit/Sheet"
            from label in Template.Require(path).Root.GetAllInChildren<Label>(includeInactive: true)
            where !label.Verbatim && (label.Text.StartsWith("Key") || languageManager.HasChinese(label.Text))
            select label.Text;
        var story = SpeakSystem.instance.Dialogues.SelectMany(SpeakSystem.instance.LinesOf)
            .SelectMany(line => new[] { line.name, line.messeage });

        Assert.Equal(
            "",
            string.Join('\n', labels.Concat(story).Where(text => text != "" && !languageManager.instance.HasRow(text)).Distinct()));
    }

    private static string Placeholders(string text) => string.Concat(Enumerable.Range(0, 10).Where(i => text.Contains("{" + i)));
}
