namespace Tumbleway.Game.Tests;

public class StoryTests : GameTest
{
    private readonly List<bool> answers = [];

    public StoryTests()
    {
        WriteContent("data/speaksItemsAttrs.xml", """
            <ArrayOfSpeakItem>
              <SpeakItem><ID>3</ID><messeage>three</messeage></SpeakItem>
              <SpeakItem><ID>5</ID><messeage>five</messeage><time>2</time><headItemID>100</headItemID></SpeakItem>
              <SpeakItem><ID>6</ID><name>HeroLuma</name><headItemID>101</headItemID><soundID>1</soundID></SpeakItem>
              <SpeakItem><ID>7</ID><name>HeroLuma</name><headIcon>Heads/Luma</headIcon><soundID>1</soundID></SpeakItem>
              <SpeakItem><ID>8</ID><name>HeroPip</name><headIcon>Heads/Pip</headIcon><soundID>0</soundID></SpeakItem>
            </ArrayOfSpeakItem>
            """);
        WriteContent("data/speakModelLevels.xml", """
            <ArrayOfSpeakModelLevel>
              <SpeakModelLevel><ID>1</ID><speaks>3,x,5</speaks><Background>true</Background></SpeakModelLevel>
              <SpeakModelLevel><ID>2</ID><speaks>4,5</speaks><Break>false</Break></SpeakModelLevel>
              <SpeakModelLevel><ID>3</ID><speaks>6,5</speaks></SpeakModelLevel>
              <SpeakModelLevel><ID>4</ID><speaks>7,8</speaks></SpeakModelLevel>
            </ArrayOfSpeakModelLevel>
            """);
        StartServices();
    }

    [Fact]
    public void ADialogueGoesOnByTapsAndCountsAsSeenOnlyAfterItsLastLine()
    {
        UISpeak.Show(1, answers.Add);
        UISpeak.Hide();
        UISpeak.Show(1, answers.Add);
        Run(1);
        Assert.Equal(("three", true), (UISpeak.instance!.m_labelMessage.Text, UISpeak.instance.m_objectPoint.Active));

        PointerRouter.Tap(Vector2.Zero);
        Assert.Equal(("five", "Pip"), (UISpeak.instance.m_labelMessage.Text, UISpeak.instance.m_textHeadName.ShownText));
        PointerRouter.Tap(Vector2.Zero);
        UISpeak.Show(1, answers.Add);
        UISpeak.Show(77, answers.Add);
        Run(3);
        Assert.Equal([true, false, false], answers);
    }

    [Fact]
    public void WhoStillPlaysWhenATalkStopsThemTurnsNoLine()
    {
        UISpeak.Show(1, answers.Add, isAboveHero: true);
        Run(0.5f);
        PointerRouter.Tap(Vector2.Zero);
        Assert.Equal("three", UISpeak.instance!.m_labelMessage.Text);

        Run(1);
        PointerRouter.Tap(Vector2.Zero);
        Assert.Equal("five", UISpeak.instance.m_labelMessage.Text);
    }

    /// <summary>It would lie on the words.</summary>
    [Fact]
    public void WhatIsWonIsToldOnceNobodySpeaks()
    {
        var tips = UIManager.instance.Tips;
        tips.ShowGain("before", "gift");
        UISpeak.Show(1);
        tips.ShowGain("meanwhile", "gift");
        Run(1);
        Assert.Empty(tips.Owner.Children);

        UISpeak.Hide();
        Run(0.5f);
        Assert.Equal(["before", "meanwhile"], tips.Owner.Children.Select(static tip => tip.Require<UIAlertItem>().Words));
    }

    /// <summary>Luma asks and the hero answers; when Luma runs, Pip asks.</summary>
    [Theory]
    [InlineData(0, "Luma", "Pip")]
    [InlineData(1, "Pip", "Luma")]
    [InlineData(2, "Luma", "Bo")]
    public void NobodyAnswersThemselves(int hero, string asks, string answer)
    {
        GameDataManager.setVal(G_DataType.Role_Id, hero);
        foreach (var talk in new[] { 3, 4 })
        {
            UISpeak.Show(talk, answers.Add);
            Assert.Equal((asks, talk == 3 ? "" : $"Heads/{asks}"), (UISpeak.instance!.m_textHeadName.ShownText, Head()));
            UISpeak.instance.OnClickNextStep();
            Assert.Equal((answer, talk == 3 ? "" : $"Heads/{answer}"), (UISpeak.instance.m_textHeadName.ShownText, Head()));
            UISpeak.instance.OnClickNextStep();
        }

        static string Head() => UISpeak.instance!.m_imageIcon.IsLive ? UISpeak.instance.m_imageIcon.Sprite?.Name ?? "" : "";
    }

    [Fact]
    public void ATimedDialogueIgnoresTapsAndSkipsALineThatIsMissing()
    {
        UISpeak.Show(2, answers.Add);
        ExpectError("line 4");
        UISpeak.instance!.OnClose();
        Run(1.9f);
        Assert.Empty(answers);
        Run(0.2f);
        Assert.Equal([true], answers);
    }
}
