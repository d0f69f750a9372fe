namespace Tumbleway.Game;

/// <summary>The row of one of a hero's power-ups.</summary>
public sealed class UIRoleProperty : Component
{
    public RoleAttr? Role { get; private set; }
    public TypeProp Kind { get; private set; }

    public void Refresh(RoleAttr role, TypeProp typeProp) => (Role, Kind) = (role, typeProp);
}
