namespace Tumbleway.Game;

/// <summary>Names of panels that are opened from more than one module.</summary>
public static class PanelNames
{
    public const string MainPanel = "MainPanel";
    public const string ShopPanel = "ShopPanel";
    public const string UpgradeMaxPanel = "UpgradeMaxPanel";
    public const string UnlockRole = "UnlockRolePanel";
    public const string LoadGameScene = "LoadGameScenePanel";
    public const string ExitGame = "ExitGamePanel";
    public const string TutorialPanel = "TutorialPanel";
    public const string UseGamePropsPanel = "UseGamePropsPanel";
    public const string NoNetworkAlertView = "NoNetworkAlertView";
    public const string ExchangePanel = "ExchangePanel";
    public const string ActivityPanel = "ActivityPanel";
    public const string LotteryPanel = "LotteryPanel";
    public const string PopAdPanel = "PopAdPanel";
    public const string GifPanel = "GifPanel";
    public const string SkipCGPanel = "SkipCGPanel";
    public const string UpdateNicknamePanel = "UpdateNicknamePanel";
    public const string ToyExchangePanel = "ToyExchangePanel";
    public const string RideChoosePanel = "RideChoosePanel";
    public const string PetChoosePanel = "PetChoosePanel";
    public const string RoleChoosePanel = "RolesPanel";
    public const string LoadingAllPetAssetPanel = "LoadingAllPetAssetPanel";
    public const string TaskPanel = "HeroTaskPanel";
    public const string Name = "HeroPetAtlasPanel";
    public const string RetreatPanel = "GameRetreatPanel";
}
