namespace Tumbleway.Game.Tests;

public class WordTaskTests : GameTest
{
    private static WordTaskManger Words => WordTaskManger.instance;
    private static string Word => Words.GetCurrentWordConfig()!.wordValue;

    [Fact]
    public void AWordIsSpelledOverSeveralStartsAndPaidOnce()
    {
        StartServices();
        var (coins, word) = (GameHelper.s_itemCoin.Count, Word);
        Find(letters: 2);
        Assert.False(Words.ShowTip());

        Restart();
        StartServices();
        Assert.Equal((word, 2), (Word, Words.UnReleaseWordState(word.Length).Count(isFound => isFound)));
        Find(letters: word.Length);
        Assert.Equal((true, false, coins + 300), (Words.ShowTip(), Words.ShowTip(), GameHelper.s_itemCoin.Count));

        Now = Now.AddDays(-1);
        Restart();
        StartServices();
        Assert.NotEqual(word, Word);
        Assert.Equal((false, false), (Words.BoxState(), Words.IsComplete()));
    }

    [Fact]
    public void AFullWordIsPaidThoughItsRunNeverCameToAnEnd()
    {
        StartServices();
        var (coins, word) = (GameHelper.s_itemCoin.Count, Word);
        Find(letters: word.Length);

        Now = Now.AddDays(1);
        Restart();
        StartServices();
        Assert.NotEqual(word, Word);
        LeftPrizes.Pay(found: []);
        Assert.Equal((coins + 300, false), (GameHelper.s_itemCoin.Count, Words.ShowTip()));
    }

    [Fact]
    public void AFullWordIsPaidInWhateverLanguageTheGameOpens()
    {
        StartServices();
        var (coins, length) = (GameHelper.s_itemCoin.Count, Word.Length);
        Find(letters: length);

        Restart();
        Device.Language = "zh";
        StartServices();
        Assert.NotEqual(length, Words.GetCurrentWordConfig()!.wordlist.Count);
        Assert.Equal((true, coins + 300), (Words.ShowTip(), GameHelper.s_itemCoin.Count));
    }

    /// <summary>The show for a full word has five blocks.</summary>
    [Fact]
    public void EveryLanguageHasAWordOfItsOwnThatFits()
    {
        StartServices();
        var texts = languageManager.instance.LanguageConfList.ToDictionary(static row => row.langKey);
        foreach (var word in FileUtil.LoadRows<WordTaskConfig>(WordTaskManger.Table))
        {
            Language[] languages =
                [Language.English, Language.Chinese, Language.ChineseTraditional, Language.Japanese, Language.Russian, Language.Portuguese, Language.Indonesian];
            Assert.All(languages, language => Assert.InRange(texts[word.wordValue].Cell(language).Length, 2, 5));
        }
    }

    [Theory]
    [InlineData("MissionKey_1", "1_1_0_1")]
    [InlineData("MissionKey_1", "what?")]
    [InlineData("Current_Word_ID", "999")]
    public void DamagedProgressBeginsAfresh(string key, string damage)
    {
        StartServices();
        Find(letters: 1);
        Settings.SetString(key, damage);

        Assert.Equal("PIP", Word);
        Assert.Equal(key == "Current_Word_ID", Words.UnReleaseWordState(3).Contains(true));
    }

    private static void Find(int letters) => Words.UpdateTaskData([.. Enumerable.Range(0, Word.Length).Select(letter => letter < letters)]);
}
