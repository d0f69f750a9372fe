namespace Tumbleway.Game;

/// <summary>Shows a collectable's model inside a panel.</summary>
public sealed class UIModelHelper : Component
{
    public Item? m_item { get; private set; }

    public void init(Item? item) => m_item = item;

    public void PlayRoleStandBy() { }
}
