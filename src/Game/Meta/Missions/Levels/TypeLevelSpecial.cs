namespace Tumbleway.Game;

/// <summary>The levels that are no steps of the journey. Their names are part of saved keys.</summary>
public enum TypeLevelSpecial
{
    经典模式 = 501,
    Boss争霸 = 502,
    回合游戏503 = 503,
    回合游戏504 = 504,
    回合游戏505 = 505,
    回合游戏506 = 506,
    回合游戏507 = 507,
    回合游戏VS = 520,
    特殊关卡 = 600,
}
