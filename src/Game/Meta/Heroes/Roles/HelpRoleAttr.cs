namespace Tumbleway.Game;

/// <summary>A hero who may come to help in a run: a row of the table "helpRoleAttrs".</summary>
public sealed class HelpRoleAttr
{
    [RowId]
    [Names<Item>] public int roleId;

    /// <summary>Only rows with 1 are drawn.</summary>
    public int isRandom;
}
