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
            </ArrayOfSpeakItem>
            """);
        WriteContent("data/speakModelLevels.xml", """
            <ArrayOfSpeakModelLevel>
              <SpeakModelLevel><ID>1</ID><speaks>3,x,5</speaks></SpeakModelLevel>
              <SpeakModelLevel><ID>2</ID><speaks>4,5</speaks><Break>false</Break></SpeakModelLevel>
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
