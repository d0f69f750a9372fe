namespace Tumbleway.Game;

/// <summary>
/// On a gesture for which the road waits: whoever hasn't found it after a while is told how their hand does it, and where the key lies.
/// </summary>
public sealed class LateHint : Component
{
    public float Seconds = 6;
    public Label Words = null!;
    [Names<LangVersionItem>] public string ForKeys = "LessonPressKey";
    [Names<LangVersionItem>] public string ForPointer = "LessonDrag";
    public SceneObject? Keys;

    private string first = "";
    private float dueAt;

    protected override void Created() => first = Words.Text;

    protected override void Activated()
    {
        dueAt = Clock.RealTime + Seconds;
        Words.Text = first;
        Keys?.Active = false;
    }

    protected override void Step()
    {
        if (Clock.RealTime >= dueAt)
        {
            Words.Text = KeyboardControl.IsInUse ? ForKeys : ForPointer;
            Keys?.Active = true;
        }
    }
}
