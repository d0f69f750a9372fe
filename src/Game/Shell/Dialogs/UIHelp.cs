namespace Tumbleway.Game;

/// <summary>How to play: the gestures and their keys, in pictures.</summary>
public sealed class UIHelp : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIHelp";

    /// <summary>They show the moves.</summary>
    public HeroPortrait[] Heroes = [];

    public Label help = null!;

    public static void Show() => GameHelper.ShowPanelPoor<UIHelp>(c_name).Refresh();

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Refresh();

    private void Refresh()
    {
        help.Text = GameHelper.GetStrByKey("KeyHelp").Replace("\\n", "\n");
        foreach (var hero in Heroes)
        {
            hero.Show(RoleManager.instance.ICurrentID);
        }
    }
}
