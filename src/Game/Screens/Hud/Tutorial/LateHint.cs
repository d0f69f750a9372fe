namespace Tumbleway.Game;

/// <summary>
/// On a gesture for which the road waits: whoever hasn't found it after a while is told how their hand does it, and where the key lies.
/// </summary>
public sealed class LateHint : Component
{
    private const float Enlarged = 1.4f;

    /// <summary>Large as it is then, it has no room at the screen's edge.</summary>
    private static readonly Vector3 Inwards = new(0.7f, 1, 1);

    public float Seconds = 6;
    public Label Words = null!;
    [Names<LangVersionItem>] public string ForKeys = "LessonPressKey";
    [Names<LangVersionItem>] public string ForPointer = "LessonDrag";
    public SceneObject? Keys;

    /// <summary>What shows the gesture.</summary>
    public SceneObject? Picture;

    private string first = "";
    private Vector3 seat;
    private float dueAt;

    /// <summary>Says at once how it is done.</summary>
    public void Tell() => dueAt = 0;

    /// <summary>Somebody has tried something else while the road waits: they are told at once, and see the gesture large.</summary>
    public void Insist()
    {
        Tell();
        Picture!.Active = false;
        (Picture.LocalPosition, Picture.LocalScale) = (seat * Inwards, new Vector3(Enlarged));
        Picture.Active = true;
    }

    protected override void Created()
    {
        first = Words.Text;
        seat = Picture?.LocalPosition ?? default;
    }

    protected override void Activated()
    {
        dueAt = Clock.RealTime + Seconds;
        Words.Text = first;
        Keys?.Active = false;
        Picture?.LocalPosition = seat;
        Picture?.LocalScale = Vector3.One;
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
