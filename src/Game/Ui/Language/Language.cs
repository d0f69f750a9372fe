namespace Tumbleway.Game;

/// <summary>The languages that the game tells apart.</summary>
public enum Language
{
    English,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    Japanese,
    Russian,
    Portuguese,
    Indonesian,
    French,
    Turkish,
    Polish,
    Spanish,
}
