namespace Tumbleway.Game;

/// <summary>The hero's own thrower on a stand, which fights back.</summary>
public sealed class EnemyTurnBasedEquipment : EnemyTurnBased
{
    public UIModelHelper m_modelHelper = null!;

    protected override void initDataForNext()
    {
        base.initDataForNext();
        if (GameHelper.isFromLoading && GameRunUI.instance.OrNull() is not null
            && GameHelper.getDataCurrent(RoleManager.instance) is RoleAttr { equipmentConfig: { } thrower })
        {
            m_modelHelper.init(thrower.Iitem.itemId);
        }
    }
}
