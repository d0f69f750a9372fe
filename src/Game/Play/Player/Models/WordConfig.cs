namespace Tumbleway.Game;

/// <summary>Texts that the loading of hero models shares.</summary>
public static class WordConfig
{
    public const string PLAYER_MODEL_RESOURCE_PATH = "Players/Model/Player_";
    public const string MODEL_LOAD_FAIL = "当前选择角色发生错误，使用默认角色进行游戏！";
}
