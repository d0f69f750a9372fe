namespace Tumbleway.Game;

/// <summary>The menus' choices changed in the middle of a run: another weapon, a new skill, a stronger hero.</summary>
public sealed class GameDataChangeEventUI() : GameEvent(Evt_tag)
{
    public const string Evt_tag = "GameDataChangeEventUI";
}
