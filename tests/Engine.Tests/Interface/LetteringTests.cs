namespace Tumbleway.Engine.Tests;

public class LetteringTests : InterfaceTest
{
    [Theory]
    [InlineData("button", "Play", 1, 38, 38)]
    [InlineData("button", "Watch and win", 1, 30, 38)]
    [InlineData("button", "Улучшить за просмотр", 2, 22, 32)]
    [InlineData("body", "Collect stars to open the next street.", 2, 24, 25)]
    [InlineData("body", "收集星星，打开下一条街道。", 2, 25, 25)]
    [InlineData("body", "One\nTwo", 2, 25, 25)]
    public void WordsSqueezeShrinkAndBreakToStayInTheirBox(string style, string text, int rows, float least, float most)
    {
        var block = Set(style, text);

        Assert.Equal(rows, block.RowCount);
        Assert.InRange(block.FontSize, least, most);
        Assert.True(block.Size.X <= 244 && block.Size.Y <= 66 && !block.Overflows);
    }

    [Fact]
    public void WordsThatFitOnlyUnreadablySmallAreReportedAndStillStayInside()
    {
        var block = Set("button", new string('W', 60));

        Assert.True(block.Overflows);
        Assert.True(block.Size.X <= 244);
    }

    [Fact]
    public void ColourTagsTakeNoRoom() =>
        Assert.Equal(Set("body", "red and").Size, Set("body", "<color=#FF0000>red</color> and").Size);

    [Fact]
    public void ALabelIsTranslatedAgainWhenTheLanguageChanges()
    {
        Label.Translate = text => $"{text} {Lettering.Language}";
        var label = Show("<Label text='Key' />").Require<Label>();
        Assert.Equal("Key en", label.ShownText);

        Lettering.Language = "ja";
        Assert.Equal("Key ja", label.ShownText);
        Assert.Equal("Key", label.Text);
    }

    [Fact]
    public void OnlyCharactersWithoutAFontAreMissing() =>
        Assert.Equal(["☃"], Lettering.Missing("Ação Ёж 奖獎昵 働く\n☃").Select(character => character.ToString()));

    private static TextBlock Set(string styleName, string text)
    {
        var style = Theme.Current.FindStyle(styleName)!;
        var pen = new Pen(style, style.Size, default, null);
        return Lettering.Set(new TextOrder(text, pen, new(244, 66), TextAlign.Centre, 2, "en"));
    }
}
