namespace Tumbleway.Game;

/// <summary>One piece of a hero's gear.</summary>
[Inline]
public sealed class EquipInfo
{
    public SceneObject? equip;
    public int equipId;
}

/// <summary>The gear on a hero's model, as the menus show it and as the run does.</summary>
public sealed class EquipModeInfo : Component
{
    public EquipInfo[] equip_UI = [];
    public EquipInfo[] equip_Game = [];
}
