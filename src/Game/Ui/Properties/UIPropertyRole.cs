namespace Tumbleway.Game;

/// <summary>The rows of a hero's four power-ups.</summary>
public sealed class UIPropertyRole : UIProperty
{
    public static readonly TypeProp[] Kinds = [TypeProp.Fly, TypeProp.Shield, TypeProp.DoubleCoin, TypeProp.Magnet];

    public List<UIRoleProperty> m_RoleProperty = [];

    public override void Refresh()
    {
        if (m_data is not RoleAttr role || m_RoleProperty.Count < Kinds.Length)
        {
            return;
        }
        foreach (var (row, kind) in m_RoleProperty.Zip(Kinds))
        {
            row.Refresh(role, kind);
        }
    }
}
