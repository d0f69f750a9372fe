namespace Tumbleway.Game;

/// <summary>The arena's rival, with the strength that the arena has drawn.</summary>
public sealed class EnemyTurnBasedVS : EnemyTurnBased
{
    public UIModelHelper m_modelHelper = null!;

    public override void initData(EnemyTurnBasedControlData data)
    {
        base.initData(data);
        (m_attack, m_damageAdd) = (TurnBasedData.s_attack, TurnBasedData.s_defense / 100f);
        initHP(TurnBasedData.s_enmeyHP);
    }

    protected override void initDataForNext()
    {
        base.initDataForNext();
        if (GameHelper.isFromLoading)
        {
            m_modelHelper.init(TurnBasedData.s_itemIDVS);
        }
    }
}
