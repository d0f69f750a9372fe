namespace Tumbleway.Game;

/// <summary>Asks for consent before the first game, where that is needed. The game sends nothing, so nothing opens it.</summary>
public sealed class UserPrivacyUI : Component
{
    public const string Name = "UIUserPrivacy";

    private const string AgreedKey = "isAgreePrivacy";

    public static void Show() => GameHelper.ShowPanelPoor(Name);

    public void OnclickAgreement()
    {
        PlayerUtils.Save(AgreedKey, true);
        GameHelper.HidePanelPoor(Name);
    }

    public void OnclickExit() => World.Quit();

    /// <summary>The back key: no answer is a no.</summary>
    public void OnClose() => OnclickExit();
}
