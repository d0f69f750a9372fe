using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>
/// Asks for the name that the leaderboard shows, and leads on to the leaderboard, with a name or without. A made-up name stands in
/// it already.
/// </summary>
public sealed class UIChangeNameP : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIChangeName";

    private const int DepthAboveTop = 100;
    private const string NamedKey = "isChangeName";

    public static bool m_isClose;

    public InputField inputText = null!;
    public HeroPortrait Hero = null!;

    /// <summary>The player has given a name.</summary>
    public static bool IsNamed => PlayerUtils.GetBool(NamedKey);

    /// <summary>What the player is called among others: by the given name, or else by a number.</summary>
    public static string ShownName => IsNamed
        ? DataController.instance.NickName
        : $"{GameHelper.GetStrByKey("KeyPlayer")} {Regex.Match(GameHelper.PKPlayerName, @"\d+$").Value}";

    /// <param name="isclose">What the leaderboard is told when it opens.</param>
    public static void Show(bool isclose)
    {
        m_isClose = isclose;
        var prompt = GameHelper.ShowPanelPoor<UIChangeNameP>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        prompt.inputText.Text = IsNamed ? DataController.instance.NickName : Chance.Pick(GameHelper.GetStrByKey("NameIdeas").Split(','));
        prompt.Hero.Show(RoleManager.instance.ICurrentID);
    }

    public void SetUsrName()
    {
        inputText.EndEditing();
        if (inputText.Text.Length == 0)
        {
            GameHelper.ShowRefusal("KeyIllegalName");
            return;
        }
        OnClose();
    }

    /// <summary>Whoever closes the prompt is happy with the name that stands there.</summary>
    public void OnClose()
    {
        if (inputText.Text.Length > 0)
        {
            using var together = Settings.Together();
            DataController.instance.NickName = inputText.Text;
            PlayerUtils.Save(NamedKey, true);
        }
        GameHelper.HidePanelPoor(c_name);
        UIRank.Show(m_isClose, false);
    }

    void IPreviewed.Preview() => Show(false);
}
