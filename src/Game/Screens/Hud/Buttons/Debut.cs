namespace Tumbleway.Game;

/// <summary>On a button of the run: the line that says what it does when it shows for the first time. See <see cref="Debuts"/>.</summary>
public sealed class Debut : Component
{
    private const string SavedKey = "RunButtonSeen";
    private const string LessonsKey = "RunButtonLessons";

    /// <summary>Who has let so many lessons pass doesn't want to use it.</summary>
    private const int MostLessons = 3;

    [Names<LangVersionItem>] public string Line = "";
    public string Picture = "";

    /// <summary>The hero has it on the back already, and the player wonders what it is. So its line doesn't wait for its turn.</summary>
    public bool IsCarried;

    /// <summary>It takes obstacles out of the way, and would seem to do nothing where there are none.</summary>
    public bool ClearsWay;

    private bool? isOver;
    private float treatedUntil;

    public Sprite? Sign => field ??= Sprite.Find(Picture);

    /// <summary>Who has played for long knows all the buttons, also from before there was such a count.</summary>
    public bool IsOver => isOver ??= Unfolding.IsComplete || PlayerUtils.GetBool(SavedKey + Owner.Name) || Lessons >= MostLessons;

    private int Lessons
    {
        get => PlayerUtils.GetInt(LessonsKey + Owner.Name);
        set => PlayerUtils.Save(LessonsKey + Owner.Name, value);
    }

    public void End()
    {
        isOver = true;
        PlayerUtils.Save(SavedKey + Owner.Name, true);
    }

    /// <summary>A lesson begins. Until the button was pressed once, there is another in a later run.</summary>
    public void NoteLesson()
    {
        isOver = true;
        Lessons++;
    }

    /// <summary>Who tries out at once what they are shown spends nothing.</summary>
    public void Treat(float seconds) => treatedUntil = Clock.Time + seconds;

    public bool TakeTreat()
    {
        var isTreated = Clock.Time < treatedUntil;
        treatedUntil = 0;
        return isTreated;
    }

    public void Tell()
    {
        End();
        UIManager.instance.Tips.ShowNews(GameHelper.GetStrByCHS(Line), Picture);
    }

    protected override void Created() => Owner.GetAllInChildren<Button>(includeInactive: true).ForEach(button => button.Clicked.Add(NoteUse));

    protected override void Activated() => isOver = null;

    /// <summary>Nobody is told any longer to do what they have just done. But who is quicker than the line reads now what that was.</summary>
    private void NoteUse()
    {
        UIManager.instance.Tips.EndNews();
        if (Lessons is > 0 and < MostLessons)
        {
            Lessons = MostLessons;
        }
        else if (!IsOver)
        {
            Tell();
        }
    }
}
