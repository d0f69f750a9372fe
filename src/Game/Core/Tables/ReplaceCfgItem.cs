namespace Tumbleway.Game;

/// <summary>A designer's wish to have one table loaded in place of another.</summary>
public sealed class ReplaceCfgItem
{
    public string oriFileName = "";
    public string replacedFileName = "";
    public bool enable = true;
    public List<string> channels = [];
}
