namespace Tumbleway.Game;

/// <summary>How the authoring tools show a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UniName(string name, bool showSaveLoadBtn = false) : Attribute
{
    public string cnName = name;
    public bool showSaveLoadBtn = showSaveLoadBtn;
    public bool enable = true;
    public bool visible = true;
}
