namespace Tumbleway.Engine;

/// <summary>
/// One line of typed text. A press starts the editing; Enter, an arrow, a press elsewhere or hiding the field ends it, and Escape takes back
/// what was typed.
/// </summary>
public sealed class InputField : Button
{
    private const int BlinkSteps = 30;
    private const float CaretGap = 3;

    // A held backspace erases again after these steps, and from then on at this interval.
    private const int RepeatDelay = 24;
    private const int RepeatInterval = 3;

    private static readonly Key[] Leading = [Key.Enter, Key.Tab, Key.Up, Key.Down, Key.Left, Key.Right];

    private static InputField? latest;

    /// <summary>The editing began or ended then. The key that did it does nothing else.</summary>
    private long changedIn = -1;

    private string textBefore = "";
    private int steps;
    private int stepsErasing;

    /// <summary>Raised for every typed or erased character.</summary>
    public Signal Changed { get; set; } = new();

    /// <summary>Raised when the editing ends.</summary>
    public Signal Edited { get; set; } = new();

    /// <summary>Shows the text; it should be aligned to the left.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown while the field is empty.</summary>
    public SceneObject? Placeholder { get; set; }

    /// <summary>A child of the label, anchored at its left.</summary>
    public LayoutRect? Caret { get; set; }

    public int MostCharacters { get; set; } = 24;

    [Authored]
    public string Text
    {
        get;
        set
        {
            field = value;
            if (IsCreated)
            {
                Show();
            }
        }
    } = "";

    /// <summary>The only field of its screen: a letter typed there is meant for it, and takes the place of what was suggested.</summary>
    public bool HearsLetters { get; set; }

    /// <summary>The keys of this step are meant for a field.</summary>
    public static bool HasKeys => latest is { Exists: true } && (latest.IsEditing || latest.changedIn == Clock.StepCount);

    public bool IsEditing { get; private set; }

    public void BeginEditing()
    {
        latest = this;
        (IsEditing, changedIn, textBefore, steps) = (true, Clock.StepCount, Text, 0);
    }

    public void EndEditing()
    {
        if (IsEditing)
        {
            (IsEditing, changedIn) = (false, Clock.StepCount);
            Edited.Raise(Owner);
        }
    }

    protected override void Act() => BeginEditing();

    protected override void Activated() => Show();

    protected override void Deactivated()
    {
        base.Deactivated();
        EndEditing();
    }

    protected internal override void Step()
    {
        base.Step();
        if (HearsLetters && !IsEditing && Input.TypedText.Any(char.IsLetterOrDigit))
        {
            BeginEditing();
            Text = "";
        }
        if (IsEditing)
        {
            ReadKeys();
        }
        Caret?.Owner.Active = IsEditing && steps++ / BlinkSteps % 2 == 0;
    }

    private void ReadKeys()
    {
        stepsErasing = Input.IsDown(Key.Backspace) ? stepsErasing + 1 : 0;
        var erases = Input.WasPressed(Key.Backspace) || (stepsErasing >= RepeatDelay && stepsErasing % RepeatInterval == 0);
        var typed = erases && Text.Length > 0 ? Text[..^1] : Text;
        foreach (var character in Input.TypedText)
        {
            if (typed.Length < MostCharacters && !char.IsControl(character) && !char.IsSurrogate(character))
            {
                typed += character;
            }
        }
        if (typed != Text)
        {
            (Text, steps) = (typed, 0);
            Changed.Raise(Owner);
        }
        if (Input.WasPressed(Key.Escape))
        {
            (Text, IsEditing, changedIn) = (textBefore, false, Clock.StepCount);
        }
        else if ((changedIn != Clock.StepCount && Array.Exists(Leading, Input.WasPressed))
            || (Input.WasPointerPressed && !Layout.CanvasBounds.Contains(PointerRouter.Position)))
        {
            EndEditing();
        }
    }

    private void Show()
    {
        Placeholder?.Active = Text.Length == 0;
        if (Label is not null)
        {
            Label.Verbatim = true;
            Label.Text = Text;
            Caret?.At = new Vector2(MathF.Min(Label.PreferredSize.X, Label.Layout.Width) + CaretGap, 0);
        }
    }
}
