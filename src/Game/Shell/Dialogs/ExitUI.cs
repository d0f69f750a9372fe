namespace Tumbleway.Game;

/// <summary>Asks whether to leave the game, or a run that ends by it, while the chosen hero waves.</summary>
public sealed class ExitUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "ExitGamePanel";

    private const int DepthAboveTop = 100;

    public HeroPortrait Hero = null!;
    public Label Question = null!;
    public Label WayOut = null!;

    private Action leave = null!;
    private Action? stay;

    public static void Show() => Ask("ExitQuestion", "ExitLeave", RoleManager.instance.ICurrentID, World.Quit);

    /// <param name="wayOut">Where it leads to.</param>
    public static void Ask([Names<LangVersionItem>] string question, [Names<LangVersionItem>] string wayOut, int hero, Action leave, Action? stay = null)
    {
        var panel = GameHelper.ShowPanelPoor<ExitUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (panel.leave, panel.stay) = (leave, stay);
        (panel.Question.Text, panel.WayOut.Text) = (question, wayOut);
        panel.Hero.Show(hero);
        MusicManager.instance.PlayAudioNew("ExitGameUI");
    }

    public void OnSure()
    {
        GameHelper.HidePanelPoor(c_name);
        leave();
    }

    public void OnCancel()
    {
        GameHelper.HidePanelPoor(c_name);
        stay?.Invoke();
    }

    /// <summary>The back key.</summary>
    public void OnClose() => OnCancel();

    void IPreviewed.Preview() => Show();
}
