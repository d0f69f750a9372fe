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
    public void EveryRowHasAllSevenWordingsWithTheSamePlaceholders()
    {
        var rows = new SceneObject().Add<languageManager>().LanguageConfList;
        var faults =
            from row in rows
            from language in Written
            where row.Cell(language) == "" || Placeholders(row.Cell(language)) != Placeholders(row.EN)
            select $"{row.langKey} in {language}";

        Assert.Equal("", string.Join('\n', faults));
    }

    private static string Placeholders(string text) => string.Concat(Enumerable.Range(0, 10).Where(i => text.Contains("{" + i)));
}
