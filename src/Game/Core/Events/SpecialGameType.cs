namespace Tumbleway.Game;

/// <summary>The mini-games that interrupt a run.</summary>
public enum SpecialGameType
{
    CUT_MELON = 1,
}
