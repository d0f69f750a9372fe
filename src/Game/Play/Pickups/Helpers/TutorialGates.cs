namespace Tumbleway.Game;

/// <summary>A trigger on the tutorial's road. It fires once each time it is shown.</summary>
public abstract class TutorialGate : Component
{
    private bool isTriggered;

    protected abstract void Fire(TutorialManager tutorial);

    protected override void Activated() => isTriggered = false;

    protected override void ContactBegan(Shape other)
    {
        if (!isTriggered && TutorialManager.instance is { } tutorial)
        {
            isTriggered = true;
            Fire(tutorial);
        }
    }
}

/// <summary>
/// Asks for a gesture, or ends the tutorial for good. What bars the road leaves the left lane free where left is asked for, and then the middle.
/// </summary>
public sealed class TutorialShow : TutorialGate
{
    private const string BegunKey = "LogTutorialId1";
    private const int TutorialLogId = 12001;
    private const int GuideLogId = 20013;

    public Gesture gesture = Gesture.Left;

    protected override void Fire(TutorialManager tutorial)
    {
        if (gesture == Gesture.End)
        {
            DataController.SendTutorialLog(TutorialLogId, 1);
            DataController.instance?.isForceTutorialEnd = true;
            tutorial.EndTutorial();
            DataController.SendGuideLog(GuideLogId);
            return;
        }
        if (gesture == Gesture.Up && PlayerUtils.GetInt(BegunKey) == 0)
        {
            PlayerUtils.Save(BegunKey, 1);
            DataController.SendTutorialLog(TutorialLogId, 0);
        }
        if (gesture is Gesture.Left or Gesture.Right)
        {
            tutorial.LeadTo(gesture == Gesture.Left ? -1 : 0);
        }
        else
        {
            tutorial.AskFor(gesture);
        }
    }
}

/// <summary>Shows a line of text.</summary>
public sealed class TutorialShowTip : TutorialGate
{
    private const float Seconds = 2;

    [Names<LangVersionItem>] public string textString = "";

    protected override void Fire(TutorialManager tutorial) => tutorial.ShowTutorialTip(textString, Seconds);
}

/// <summary>Ends the tutorial.</summary>
public sealed class TutorialEnd : TutorialGate
{
    protected override void Fire(TutorialManager tutorial) => tutorial.EndTutorial();
}

/// <summary>Hides the tutorial, which will come again.</summary>
public sealed class TutorialEndNotSave : TutorialGate
{
    protected override void Fire(TutorialManager tutorial) => tutorial.EndTutorialNotSave();
}
