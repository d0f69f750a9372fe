namespace Tumbleway.Game;

/// <summary>
/// The words on a level result's way home and on its offer. Where a level pushes the offer the two trade words and deeds; the settings
/// that name such levels are empty.
/// </summary>
public sealed class UIGameResultButtonHelper : Component
{
    private const int FirstLevelWithOffer = 3;
    private const int SpecialLevel = 40;

    public Label m_textFirst = null!;
    public Label m_textSecond = null!;
    [Names<LangVersionItem>] public string m_stringFirst = "";
    [Names<LangVersionItem>] public string _stringSecond = "";
    [Names<LangVersionItem>] public string m_stringSpecial = "";

    public static bool s_isShowPackage => ButtonPayConfig.s_isGlobalOpen || GameHelper.GetIntParamNet("PackageGameShow", 0) == 1;

    public bool m_isPushButton => s_isShowPackage && Level >= FirstLevelWithOffer
        && GameHelper.GetStringParamNet("UIGameResultButtonPush", "").Split(',').Contains($"{Level}");

    /// <summary>On the result that is shown now.</summary>
    public bool HasTraded { get; private set; }

    public string m_stringSecond => Level == SpecialLevel ? m_stringSpecial : _stringSecond;

    private static int Level => ModelLevelManager.instance.CurLevelID;

    public void Refresh(bool isSuccess)
    {
        HasTraded = isSuccess && m_isPushButton;
        (m_textFirst.Text, m_textSecond.Text) = HasTraded ? (m_stringSecond, m_stringFirst) : (m_stringFirst, m_stringSecond);
    }
}
