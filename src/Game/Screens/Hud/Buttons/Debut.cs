namespace Tumbleway.Game;

/// <summary>On a button of the run: the line that says what it does when it shows for the first time. See <see cref="Debuts"/>.</summary>
public sealed class Debut : Component
{
    private const string SavedKey = "RunButtonSeen";

    [Names<LangVersionItem>] public string Line = "";
    public string Picture = "";

    private bool? isOver;

    /// <summary>Who has played for long knows all the buttons, also from before there was such a count.</summary>
    public bool IsOver => isOver ??= Unfolding.IsComplete || PlayerUtils.GetBool(SavedKey + Owner.Name);

    public void End()
    {
        isOver = true;
        PlayerUtils.Save(SavedKey + Owner.Name, true);
    }

    public void Tell()
    {
        End();
        UIManager.instance.Tips.ShowNews(GameHelper.GetStrByCHS(Line), Picture);
    }

    protected override void Activated() => isOver = null;
}
